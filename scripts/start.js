import { installPackages, run } from './prepare.js';

installPackages();
run('vite', ['build', '--logLevel', 'warn']);
run('tsx', ['gateway/serve.ts']);
