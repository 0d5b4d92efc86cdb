import { findChromium, findLightChromium } from './chromium.js';
import { installPackages, run } from './prepare.js';

installPackages();
run('tsc', []);
run('biome', ['ci', '--error-on-warnings']);
run('vitest', ['run']);
run('vite', ['build', '--logLevel', 'warn']);
run('vite', ['build', '--logLevel', 'warn', '--config', 'src/gallery/vite.config.ts']);
run('playwright', ['test', ...process.argv.slice(2)], {
  CHROMIUM: findChromium(),
  LIGHT_CHROMIUM: findLightChromium(),
});
