import { installPackages, run } from './prepare.js';

installPackages();
run('vite', []);
