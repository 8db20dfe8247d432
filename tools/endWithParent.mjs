// Tells this process to end once the one that started it has gone. npm puts a shell in between, and a signal ends that
// without being passed on.
const parent = process.ppid;

// What anything else has started may well outlive its shell, also where another project's npm began it all. Windows has
// no such signals, and never names another parent.
const isNpmCommand = process.env.npm_lifecycle_script?.startsWith('node tools/run.mjs');
if (isNpmCommand && process.platform !== 'win32') {
  const watch = setInterval(() => {
    if (process.ppid === parent) return;
    clearInterval(watch);
    process.kill(process.pid, 'SIGTERM');
  }, 200).unref();
}
