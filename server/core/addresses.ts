import { networkInterfaces } from 'node:os';

/** What can be typed into a browser. A school that listens everywhere is called by the addresses of its machine. */
export function addressesOf(host: string, port: number): string[] {
  const isEverywhere = host === '0.0.0.0' || host === '::';
  const outer = Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal);
  const names = isEverywhere && outer.length ? outer.map(({ address }) => address) : [host];
  return names.map((name) => `http://${name.includes(':') ? `[${name}]` : name}:${port}/`);
}
