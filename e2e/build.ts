import { execFileSync } from 'node:child_process'
import { test } from '@playwright/test'

/** Each project that drives a built client comes after this one. */
test('the client is built', ({}, { project }) => {
  test.setTimeout(600_000)
  execFileSync('node', ['scripts/buildForTests.mjs', project.name], { stdio: 'pipe' })
})
