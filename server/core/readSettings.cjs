/* eslint-disable @typescript-eslint/no-require-imports */
/* global require, __dirname */
// Runs before there are packages, so it is plain JavaScript, and of the kind that every tool here can load.
const { existsSync, readFileSync, statSync } = require('node:fs');
const { join, resolve } = require('node:path');

const root = join(__dirname, '..', '..');
const builtHere = join(root, 'dist');

/** What whoever starts the school can mend; the message is all that they need to read. */
class SetupFault extends Error {}

const alreadyOpen = (data) =>
  new SetupFault(`A school is open on ${data} already; stop it first, or name another file in SCHOOL_DATA.`);

/** The text of a file that a person has written: some editors put a mark before it. */
const readText = (file) => readFileSync(file, 'utf8').replace(/^\ufeff/, '');

/** What is wrong with a setting that has been made, as the words behind its name; nothing when it will do. */
const faults = {
  TZ: (zone) => !isZone(zone) && `must be a time zone like "Asia/Shanghai"; there is no "${zone}".`,
  SCHOOL_PORT: (port) => !isPort(Number(port)) && `must be a number below 65536, not "${port}".`,
  SCHOOL_DATA: (name) => name !== ':memory:' && whyNoData(resolve(name)),
  SCHOOL_WEB: (name) => !isWebFolder(resolve(name)) && `must name a folder, and ${resolve(name)} is none.`,
  SCHOOL_APPCFG: (name) => whyNotJson(name),
  SCHOOL_TEACHERS: (ids) => !/^[\d\s,]*$/.test(ids) && `must be ids with commas between them, not "${ids}".`,
  SCHOOL_OWL_WAIT: (wait) => !(Number(wait) >= 0) && `must be a number of seconds, not "${wait}".`,
};

/** The settings as `Settings` in settings.ts describes them, or all that is wrong with them. */
function readSettings(env = process.env) {
  const wrong = Object.entries(faults).flatMap(([name, faultOf]) => {
    const fault = env[name] && faultOf(env[name]);
    return fault ? `${name} ${fault}` : [];
  });
  if (wrong.length) throw new SetupFault(wrong.join('\n'));
  const data = env.SCHOOL_DATA || join(root, '.data', 'school.sqlite');
  return {
    host: env.SCHOOL_HOST || '127.0.0.1',
    port: Number(env.SCHOOL_PORT || 4002),
    data: data === ':memory:' ? data : resolve(data),
    web: env.SCHOOL_WEB || builtHere,
    packages: env.SCHOOL_PACKAGES || join(root, '.data', 'packages'),
    reviews: env.SCHOOL_REVIEWS || join(root, '.data', 'reviews'),
    qr: env.SCHOOL_QR || join(root, '.data', 'qr'),
    appcfg: env.SCHOOL_APPCFG ? JSON.parse(readText(env.SCHOOL_APPCFG)) : {},
    teachers: (env.SCHOOL_TEACHERS?.match(/\d+/g) ?? []).map(Number),
    engine: env.SCHOOL_ENGINE?.trim() || undefined,
    owlWait: Number(env.SCHOOL_OWL_WAIT || 15),
    playedSignIns: env.SCHOOL_PLAYED_SIGN_INS === '1',
    kept: 2000,
    print: (line) => console.log(line),
  };
}

/** Of a zone that it doesn't know, Node makes London's without a word. A text may also name a file, or give the hours. */
function isZone(zone) {
  try {
    return !/^[A-Za-z][A-Za-z_/-]*$/.test(zone) || !!new Intl.DateTimeFormat('en', { timeZone: zone });
  } catch {
    return false;
  }
}

const isPort = (port) => Number.isInteger(port) && port >= 0 && port < 65536;

/** The start makes the usual one. */
const isWebFolder = (folder) => folder === builtHere || !!statSync(folder, { throwIfNoEntry: false })?.isDirectory();

/** A mistyped name must not open an empty school: every device would forget its ticket, which nobody knows there. */
function whyNoData(file) {
  if (!existsSync(file))
    return `names ${file}, but no file is there. To begin a new school there, make an empty one: touch '${file}'`;
  return !statSync(file).isFile() && `must name a file, and ${file} is something else.`;
}

function whyNotJson(file) {
  try {
    return void JSON.parse(readText(file));
  } catch (error) {
    return `must name a JSON file (${error.message}).`;
  }
}

module.exports = { alreadyOpen, readSettings, readText, SetupFault };
