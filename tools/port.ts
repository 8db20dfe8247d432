import { type AddressInfo, createServer } from 'node:net';

/**
 * Checks that a port is free and returns it. For 0, returns any free port. Throws if the port is in use. By default, it
 * listens only to this machine, because the firewall of Windows asks the player about any other address.
 */
export async function freePort(wanted = 0, host?: string): Promise<number> {
  const server = createServer();
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(wanted, host || '127.0.0.1', resolve);
  });
  const { port } = server.address() as AddressInfo;
  await new Promise((resolve) => server.close(resolve));
  return port;
}
