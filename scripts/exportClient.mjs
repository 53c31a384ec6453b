import { spawn } from 'node:child_process'
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

/** Builds the client of one platform; `project` names another folder with an app of its own. */
export async function exportClient(platform, output, { project = '.', settings = {}, flags = [] } = {}) {
  const isWeb = platform === 'web'
  const code = await new Promise(done => {
    spawn('npx', ['expo', 'export', '-p', platform, '--output-dir', output, ...flags], {
      cwd: project,
      stdio: 'inherit',
      env: {
        ...process.env,
        ...settings,
        CI: '1',
        EXPO_OFFLINE: '1',
        EXPO_NO_TELEMETRY: '1',
        // Leaves out of the web bundles what nothing uses.
        ...(isWeb && { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' }),
      },
    }).on('exit', done)
  })
  if (code !== 0) throw new Error(`The ${platform} client could not be built`)
  if (isWeb) postponeSharedBundle(join(output, 'index.html'))
}

/** What only later pages need is loaded with the first of them: see `asyncRequire.js`. */
function postponeSharedBundle(file) {
  const page = readFileSync(file, 'utf8')
  writeFileSync(
    file,
    page.replace(/<script src="([^"]*\/__common-[^"]*)" defer><\/script>/, '<meta name="shared-bundle" content="$1">'),
  )
}
