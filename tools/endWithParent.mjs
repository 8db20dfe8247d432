// Tells this process to end once the one that started it has gone. npm puts a shell in between, and a signal ends that
// without being passed on.
const parent = process.ppid;

// What was started without npm may well outlive its shell. Windows has no such signals, and never names another parent.
if (process.env.npm_lifecycle_event && process.platform !== 'win32') {
  const watch = setInterval(() => {
    if (process.ppid === parent) return;
    clearInterval(watch);
    process.kill(process.pid, 'SIGTERM');
  }, 200).unref();
}
