/* eslint-disable @typescript-eslint/no-require-imports */
/* global require */
// Runs before there are packages, as readSettings.cjs does.
const { once } = require('node:events');
const { createServer } = require('node:http');
const { SetupFault } = require('./readSettings.cjs');

/** Before a feature touches the data, this shows that the school can open. Nobody is heard until it does. */
async function takePort({ port, host }) {
  const http = createServer();
  try {
    await once(http.listen(port, host), 'listening');
    return http;
  } catch ({ code, message }) {
    const reason =
      code === 'EADDRINUSE'
        ? `Port ${port} is taken; perhaps the school is open already, or about to be. If not,`
        : `The school can't open (${message});`;
    throw new SetupFault(`${reason} choose another address in SCHOOL_PORT or SCHOOL_HOST.`);
  }
}

module.exports = { takePort };
