import { installPackages, run } from './prepare.js';

installPackages();
console.log('Building the app …');
run('vite', ['build', '--logLevel', 'warn']);
run('tsx', ['gateway/serve.ts']);
