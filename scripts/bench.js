import { findChromium } from './chromium.js';
import { installPackages, run } from './prepare.js';

installPackages();
const browser = { CHROMIUM: await findChromium() };
run('vite', ['build', '--logLevel', 'warn', '--manifest']);
run('tsx', ['bench/start.ts'], browser);
run('tsx', ['bench/store.ts'], browser);
run('tsx', ['bench/search.ts'], browser);
run('tsx', ['bench/cheap-tickets.ts'], browser);
run('tsx', ['bench/seat-map.ts'], browser);
run('tsx', ['bench/wallet.ts'], browser);
run('tsx', ['bench/chosen-train.ts'], browser);
run('tsx', ['bench/meal-menu.ts'], browser);
