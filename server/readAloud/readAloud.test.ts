import { chmodSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { myBase64Decode } from '@/cipher';
import { openTestSchool, TestDevice, type TestSchool } from '../testing';

let open: TestSchool;
let folder: string;
beforeEach(async () => {
  open = await openTestSchool();
  folder = mkdtempSync(join(tmpdir(), 'speakers-'));
});
afterEach(async () => {
  vi.unstubAllEnvs();
  await open.stop();
  rmSync(folder, { recursive: true });
});

const install = (name: string, script: string) => {
  writeFileSync(join(folder, name), `#!/bin/sh\n${script}\n`);
  chmodSync(join(folder, name), 0o755);
};

/** Their "audio" is the voice and the text. */
function installSpeaker() {
  install('espeak-ng', `for file; do :; done\necho "$*" >> ${folder}/calls\n{ echo "$2"; cat; } > "$file"`);
  install('ffmpeg', 'cat "$4"');
  vi.stubEnv('PATH', `${folder}:/usr/bin:/bin`);
}

const appcfg = async () => (await fetch(`${open.url}wqhttps/appcfg`)).json();

const address = (txt: string, sex: number) =>
  `${open.url}wqhttps/txt2mp3?${new URLSearchParams({ txt, sex: `${sex}` })}`;

test('a text is spoken once for each voice, for devices and browsers, and never reaches a command', async () => {
  installSpeaker();
  const device = await TestDevice.connect(open.url);
  const text = '黑先，$(reboot) "; ls -w /etc';
  const spoken = async (sex: string) => {
    const { errcode, data } = await device.call('txt2mp3', { txt: text, sex });
    return [errcode, Buffer.from(myBase64Decode(data, true), 'latin1').toString()];
  };
  expect(await Promise.all([spoken('1'), spoken('1'), spoken('0')])).toEqual([
    [0, `cmn+f3\n${text}`],
    [0, `cmn+f3\n${text}`],
    [0, `cmn+m3\n${text}`],
  ]);
  const part = await fetch(address(text, 1), { headers: { Range: 'bytes=0-5' } });
  expect([part.status, part.headers.get('content-type'), await part.text()]).toEqual([206, 'audio/mpeg', 'cmn+f3']);

  const calls = readFileSync(join(folder, 'calls'), 'utf8');
  expect(calls.match(/cmn/g)).toHaveLength(2);
  expect(calls).not.toContain('黑先');
  expect(await appcfg()).toMatchObject({ has_voice: true });
  await device.call('txt2mp3', { txt: '长'.repeat(5000) });
  expect((await (await fetch(address('长'.repeat(300), 1))).text()).length).toBe('cmn+f3\n'.length + 300);
});

test('without a program there is no sound, until one is installed', async () => {
  vi.stubEnv('PATH', folder);
  const device = await TestDevice.connect(open.url);
  expect(await device.call('txt2mp3', { txt: '黑先', sex: '1' })).toEqual({ errcode: 15, errmsg: '暂时不能朗读' });
  expect((await fetch(address('黑先', 1))).status).toBe(503);
  expect(await appcfg()).toMatchObject({ has_voice: false });
  installSpeaker();
  expect((await fetch(address('黑先', 1))).status).toBe(200);
});
