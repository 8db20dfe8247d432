import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { fileURLToPath } from 'node:url';

const SERVER = fileURLToPath(new URL('../tools/bareServer.ts', import.meta.url));

/** The game server as a separate process, started from the command line. */
export class ServerProcess {
  private constructor(
    private readonly child: ChildProcess,
    readonly port: number,
  ) {}

  /**
   * Starts a server. If that fails, throws its error output. `mostBlocks` limits the size of files, to test a full
   * disk.
   */
  static start(args: readonly string[], mostBlocks?: number): Promise<ServerProcess> {
    const node = [process.execPath, '--import', 'tsx', SERVER, '--port', '0', ...args];
    const [command, ...rest] = mostBlocks
      ? ['sh', '-c', `ulimit -f ${mostBlocks}; exec "$@"`, 'sh', ...node]
      : node;
    const child = spawn(command, rest);
    let said = '';
    return new Promise((resolve, reject) => {
      child.stderr.on('data', (text) => {
        said += text;
      });
      child.stdout.on('data', (text) => {
        const port = /:(\d+)\//.exec(String(text))?.[1];
        if (port) resolve(new ServerProcess(child, Number(port)));
      });
      child.on('close', () => reject(new Error(said)));
    });
  }

  get pid(): number {
    return this.child.pid!;
  }

  async post(path: string, fields: Record<string, string>): Promise<any> {
    const body = new URLSearchParams(fields);
    return (await fetch(`http://127.0.0.1:${this.port}${path}`, { method: 'POST', body })).json();
  }

  /** Kills the process, so that the server cannot save or close anything. */
  async kill(): Promise<void> {
    if (this.child.kill('SIGKILL')) await once(this.child, 'exit');
  }
}
