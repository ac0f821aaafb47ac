import { join } from 'node:path';
import { getDefaultConfig } from 'expo/metro-config.js';

const config = getDefaultConfig(import.meta.dirname);

// A module runs when something of it is first used, not when it is imported: the first screen needs half of them.
// One that must listen from the start is imported for its effect in pages/shell/RootLayout.tsx.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

config.transformer.minifierPath = join(import.meta.dirname, 'scripts/minify.cjs');

// The settings are written into the modules, so what the bundler has kept of these counts for the same settings only.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

export default config;
