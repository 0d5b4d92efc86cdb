import { findChromium } from './chromium.js';
import { installPackages, run } from './prepare.js';

installPackages();
run('vite', ['build', '--logLevel', 'warn', '--manifest']);
run('tsx', ['bench/start.ts'], { CHROMIUM: findChromium() });
run('tsx', ['bench/store.ts'], { CHROMIUM: findChromium() });
run('tsx', ['bench/search.ts'], { CHROMIUM: findChromium() });
run('tsx', ['bench/cheap-tickets.ts'], { CHROMIUM: findChromium() });
run('tsx', ['bench/seat-map.ts'], { CHROMIUM: findChromium() });
run('tsx', ['bench/wallet.ts'], { CHROMIUM: findChromium() });
run('tsx', ['bench/chosen-train.ts'], { CHROMIUM: findChromium() });
run('tsx', ['bench/meal-menu.ts'], { CHROMIUM: findChromium() });
