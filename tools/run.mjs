// Runs a command of the project: checks the version of Node.js, installs packages that are missing or old, then runs
// the command's TypeScript file.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import './endWithParent.mjs';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const command = process.argv[2];

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`This project needs Node.js 20.19 or newer; this is ${process.versions.node}.`);
  process.exit(1);
}

/** The list of installed packages. npm writes it when it has finished. */
const installedList = join(root, 'node_modules/.package-lock.json');

/**
 * Whether npm has installed the packages of `package-lock.json`. Only tests and checks need the packages for
 * development.
 */
function isInstalled() {
  if (!existsSync(installedList)) return false;
  const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
  const installed = packagesIn(installedList);
  const { '': _project, ...wanted } = packagesIn(join(root, 'package-lock.json'));
  return Object.entries(wanted).every(([path, { version, optional, dev }]) =>
    installed[path] ? installed[path].version === version : optional || (dev && command === 'start'),
  );
}

if (!isInstalled()) {
  console.log('Installing packages …');
  // With NODE_ENV=production, npm leaves out the packages for development.
  const include = command === 'start' ? '' : '--include=dev';
  // A shell is needed on Windows, where npm is no program but a script.
  const install = spawnSync(`npm ci ${include} --no-audit --no-fund --loglevel=error`, {
    cwd: root,
    stdio: 'inherit',
    shell: true,
  });
  // Sometimes npm stops early and still reports success.
  if (install.status !== 0 || !existsSync(installedList)) {
    console.error('The packages could not be installed: see the lines above.');
    process.exit(1);
  }
}

// The command runs in this process, because signals to end it arrive here.
const file = join(root, 'tools', `${command}.ts`);
process.chdir(root);
process.argv.splice(1, 2, file);
// Child processes of the command need `tsx` as well.
process.execArgv.push('--import', 'tsx');
await import('tsx');
await import(pathToFileURL(file).href);
