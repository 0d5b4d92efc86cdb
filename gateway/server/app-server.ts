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

interface Options {
  /** 0 takes any free one. */
  port: number;
  /** The folder of the built app. */
  dist: string;
  /** Whether the app's files are compressed, which takes longer than it saves where they don't travel. */
  isCompressed?: boolean;
}

/** Serves the built app and the gateway on one port. */
export async function startAppServer({ port, dist, ...options }: Options): Promise<AppServer> {
  const gateway = createGateway();
  const files = staticFiles(dist, options);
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
