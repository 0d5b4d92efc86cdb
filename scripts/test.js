import { findChromium, findLightChromium } from './chromium.js';
import { installPackages, run } from './prepare.js';

const browserTests = process.argv.slice(2);

installPackages();
const browsers = { CHROMIUM: await findChromium(), LIGHT_CHROMIUM: findLightChromium() };
// Whoever names browser tests wants to see those, and not wait for all others.
if (browserTests.length === 0) {
  run('tsc', []);
  run('biome', ['ci', '--error-on-warnings']);
  run('vitest', ['run']);
}
run('vite', ['build', '--logLevel', 'warn']);
run('vite', ['build', '--logLevel', 'warn', '--config', 'src/gallery/vite.config.ts']);
run('playwright', ['test', ...browserTests], browsers);
