import { execFileSync } from 'node:child_process'
import { test } from '@playwright/test'
import { install } from '../scripts/install.mjs'

/** All projects that test a built client depend on this one. */
test('the client is built', ({}, { project }) => {
  test.setTimeout(600_000)
  install()
  execFileSync('node', ['scripts/buildForTests.mjs', project.name], { stdio: 'pipe' })
})
