/** `*.web.test.tsx` run with the web preset, all other tests with the Android preset. */
const common = {
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  setupFilesAfterEnv: ['<rootDir>/test/setup.ts'],
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@react-navigation/.*|hono|@hono/.*))',
  ],
}

module.exports = {
  // Long enough for a busy machine that still has to compile the code.
  testTimeout: 60_000,
  projects: [
    {
      ...common,
      preset: 'jest-expo/android',
      displayName: 'phone',
      testMatch: ['<rootDir>/{src,backend,test,scripts}/**/*.test.ts?(x)'],
      testPathIgnorePatterns: ['\\.web\\.test\\.tsx?$'],
    },
    { ...common, preset: 'jest-expo/web', displayName: 'web', testMatch: ['<rootDir>/src/**/*.web.test.ts?(x)'] },
  ],
}
