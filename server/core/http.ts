import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { DataObject, ErrorCode, getErrorCodeDesc, TICKET_HEADER, WISH_HEADER } from '@/protocol';
import { readBody } from './body';
import { byTurns } from './byTurns';
import type { ApiAnswer, ApiCall, Route } from './calls';
import { sendBytes, sendFile } from './files';
import { whoseTurn } from './network';
import { loginExpired, misfit, Refusal } from './refusal';
import type { School } from './school';
import { bytesOf } from './session';
import { Uploads } from './uploads';

const API_BASE = '/wqhttps/';

export function createHttpHandler(school: School, ticketOwner: (sid: string) => number) {
  const ownerOf = (sid: unknown) => (typeof sid === 'string' ? ticketOwner(sid) : 0);
  const uploads = new Uploads();
  const inTurn = byTurns();

  return async (request: IncomingMessage, response: ServerResponse) => {
    const url = `http://school${request.url}`;
    if (!URL.canParse(url)) return void response.writeHead(400).end();
    const address = new URL(url);
    try {
      // A call behind others on its connection waits for its turn: it would never learn that the caller has hung up.
      if (!response.socket) await once(response, 'socket');
      allowOtherOrigins(request, response);
      if (request.method === 'OPTIONS') return void response.writeHead(204).end();
      const isApi = address.pathname.startsWith(API_BASE);
      const path = isApi ? address.pathname.slice(API_BASE.length).replace(/^\/+/, '') : address.pathname;
      const route = isApi ? school.apis.get(path) : findPage(school, path);
      if (!isApi && !route) return serveWebBuild(school, path, request, response);
      const query = Object.fromEntries(address.searchParams);
      const ticket = request.headers[TICKET_HEADER] ?? query.sid;
      const reply = async (bytes: Buffer) => {
        const body = readBody(request, bytes);
        const sid = (body as { sid?: unknown }).sid ?? ticket;
        const uid = ownerOf(sid);
        const call = { method: request.method ?? 'GET', path, body, query, uid, request, response };
        try {
          if (isApi) await admit(school, call, route);
          return await inTurn(whoseTurn(call), route, async () => answer(school, call, route!));
        } catch (error) {
          // Slow work may outlive its account, and then has nothing left to change.
          throw ownerOf(sid) === uid ? error : loginExpired();
        }
      };
      send(response, await uploads.take(request, route?.largest, () => ownerOf(ticket), reply));
    } catch (error) {
      // Who is still sending reads no answer, so the rest is taken and thrown away.
      request.resume();
      if (error instanceof Refusal) return send(response, refusal(error));
      if (response.destroyed || request.errored) return;
      console.error(`${address.pathname} failed`, error);
      if (!response.headersSent) response.writeHead(500);
      response.end();
    }
  };
}

const refusal = ({ code, message }: Refusal) => ({ errcode: code, errmsg: message || getErrorCodeDesc(code) });

async function admit(school: School, call: ApiCall, route?: Route) {
  school.note(call.path, call.uid, call.method === 'GET' ? call.query : call.body);
  if (!route) {
    school.countUnanswered(call.path);
    throw new Refusal(ErrorCode.error_fail);
  }
  if (!route.open && !call.uid) throw loginExpired();
  await school.faults.meet(call.path);
}

/** A handler sees only what its call has declared. */
function answer(school: School, call: ApiCall, route: Route) {
  // Whoever only asked, and has hung up before the turn came, needs no answer.
  if (route.reads && call.response.destroyed) return;
  // What strangers may call too costs nobody anything: a script would leave its ticket out.
  if (!route.open) school.budget.spend('other', call);
  const body = route.body?.safeParse(call.body);
  const query = route.query?.safeParse(call.query);
  if (body?.error || query?.error) return route.misfit ?? refusal(misfit());
  if (call.uid && !route.reads) school.deeds.tell(call.uid);
  const number = call.request.headers[WISH_HEADER] ?? '';
  const wish = { uid: call.uid, call: call.path, number: String(number), once: route.once };
  const act = () => route.handler({ ...call, body: body?.data, query: query?.data });
  return school.atOnce(() => school.wishes.fulfil(wish, act), route.reads);
}

/** The page of that address, or else the innermost folder that holds it, whichever room was furnished first. */
function findPage({ pages }: School, path: string) {
  const folders = [...pages.keys()].filter((start) => start.endsWith('/') && path.startsWith(start));
  const [innermost] = folders.sort((a, b) => b.length - a.length);
  return pages.get(path) ?? pages.get(innermost);
}

/** The app's development server and packaged apps call from elsewhere; no call relies on a cookie. */
function allowOtherOrigins(request: IncomingMessage, response: ServerResponse) {
  if (!request.headers.origin) return;
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Allow-Headers', '*');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE');
}

function send(response: ServerResponse, answer: ApiAnswer) {
  if (answer === undefined || response.writableEnded) return;
  if (Buffer.isBuffer(answer)) return respond(response, 'application/octet-stream', answer);
  if (typeof answer === 'string') return respond(response, 'text/html; charset=utf-8', answer);
  if (answer instanceof DataObject) return send(response, bytesOf(answer));
  respond(response, 'application/json; charset=utf-8', JSON.stringify(answer));
}

function respond(response: ServerResponse, type: string, content: Buffer | string) {
  if (!response.hasHeader('Content-Type')) response.setHeader('Content-Type', type);
  response.setHeader('Cache-Control', 'no-store');
  response.end(content);
}

/** Every address that is no file opens the app, which has a router of its own. */
function serveWebBuild(school: School, path: string, request: IncomingMessage, response: ServerResponse) {
  const { web } = school.settings;
  if (extname(path) && !path.endsWith('.html')) {
    if (!sendFile(web, path, request, response)) response.writeHead(404).end();
    return;
  }
  const page = join(web, 'index.html');
  if (!existsSync(page)) {
    response.writeHead(503, { 'Content-Type': 'text/plain; charset=utf-8' }).end('The web app has not been built yet.');
    return;
  }
  response.setHeader('Cache-Control', 'no-cache');
  // At once, since a newer build may take its place at any moment.
  sendBytes(readFileSync(page), 'text/html; charset=utf-8', request, response);
}
