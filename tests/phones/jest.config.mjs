// The editions for Android and iOS, as far as Node can play a phone: its native services are stand-ins.
import { join } from 'node:path';
import android from 'jest-expo/android/jest-preset.js';
import ios from 'jest-expo/ios/jest-preset.js';

const rootDir = join(import.meta.dirname, '../..');

function edition(platform, { transform, moduleNameMapper, setupFiles, haste }) {
  // All modules run at once, unlike on a phone: what is left to do after a test can't load any more.
  const scripts = {
    presets: ['babel-preset-expo'],
    configFile: false,
    caller: { name: 'metro', bundler: 'metro', platform, supportsReactCompiler: true },
  };
  return {
    displayName: platform,
    rootDir,
    haste,
    testMatch: ['<rootDir>/tests/phones/firstSteps.tsx'],
    testEnvironment: '<rootDir>/tests/phones/phone.mjs',
    setupFiles: [...setupFiles, '<rootDir>/tests/phones/services.ts'],
    transform: { ...transform, '\\.[jt]sx?$': ['babel-jest', scripts] },
    // The packages for phones come as they were written.
    transformIgnorePatterns: ['/node_modules/(ws|@babel|jest-[^/]*|@jest|react|react-test-renderer|scheduler)/'],
    moduleNameMapper: { ...moduleNameMapper, '^@/(.*)$': '<rootDir>/src/$1', '^@assets/(.*)$': '<rootDir>/assets/$1' },
  };
}

export default {
  rootDir,
  projects: [edition('android', android), edition('ios', ios)],
  globalSetup: '<rootDir>/tests/phones/school.mjs',
  globalTeardown: '<rootDir>/tests/phones/closeSchool.mjs',
  testTimeout: 600_000,
};
