// Ends this process when its parent process has ended. npm starts commands through a shell, and a signal ends that
// shell without reaching the command.
const parent = process.ppid;

// Watches the parent only for commands of this project's npm scripts. Other processes may be meant to outlive their
// shell. Not needed on Windows, where no signal ends only the shell and `ppid` never changes.
const isNpmCommand = process.env.npm_lifecycle_script?.startsWith('node tools/run.mjs');
if (isNpmCommand && process.platform !== 'win32') {
  const watch = setInterval(() => {
    if (process.ppid === parent) return;
    clearInterval(watch);
    process.kill(process.pid, 'SIGTERM');
  }, 200).unref();
}
