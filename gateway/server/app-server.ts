import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createGateway, type Gateway, gatewayPaths } from '../app.ts';
import { nodeListener } from './node-listener.ts';
import { staticFiles } from './static-files.ts';

export interface AppServer {
  url: string;
  gateway: Gateway;
  close: () => Promise<void>;
}

/** Serves the built app and the gateway on one port; port 0 takes any free one. */
export async function startAppServer({ port, dist }: { port: number; dist: string }): Promise<AppServer> {
  const gateway = createGateway();
  const files = staticFiles(dist);
  const server = createServer(
    nodeListener((request) => {
      return gatewayPaths.test(new URL(request.url).pathname) ? gateway.fetch(request) : files.fetch(request);
    }),
  );
  server.listen(port);
  await once(server, 'listening');

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    gateway,
    close: async () => {
      server.close();
      server.closeAllConnections();
      await once(server, 'close');
    },
  };
}
