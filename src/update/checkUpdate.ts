import { log } from '@/api/log';
import { Buffer } from '@/platform/buffer';
import { initChannel, version as scriptVersion } from '@/platform/config';
import { showAskBoxTs } from '@/utils/feedback';
import { dateFormat } from '@/utils/time';
import { startTimer } from '@/utils/timers';
import { BuildFailure, buildPackage } from './buildPackage';
import type { UpdateDevice } from './device';
import { downloadFile } from './download';
import { LIST_NAME, parseFileList } from './fileList';
import { formerFolder, liveFolder, packageAddresses, pkg_ver2str } from './folders';
import { installedPackage } from './installed';
import { operations } from './promises';
import { compareVer } from './versions';

/** Gets "progress" and two numbers while a package is built, and nothing at all, once, when the start may go on. */
export type UpdateCallback = (kind?: 'progress', done?: number, total?: number) => void;

/** After an error it depends on the network whether the start goes on with the present package. */
type Outcome = 'goOn' | 'reload' | { error: unknown };

/** Seconds until the app starts anew. */
const BEFORE_RELOAD = 0.3;

/**
 * The script package is brought up to date at every start. Until a new package is complete and checked, nothing touches
 * the live one, and whatever fails afterwards puts it back.
 */
export function makeCheckUpdate(device: UpdateDevice): (callback: UpdateCallback) => Promise<void> {
  const { files, nativeVersion } = device;
  const { write, remove, rename, list, isFileExists } = operations(files);
  const installed = installedPackage(device.os);
  const live = liveFolder(device);
  const former = formerFolder(device);
  let isBusy = false;

  const netlog = (text: string) => log('updatejs', `ver=${nativeVersion}_${scriptVersion}|t=${dateFormat()}|${text}`);

  async function checkUpdate(callback: UpdateCallback): Promise<void> {
    initChannel(await files.readChannel());
    if (!files.supportFile || !device.reloadApp || isBusy) {
      startTimer(0, callback);
      return;
    }
    isBusy = true;
    const outcome = await check(callback).catch((error): Outcome => ({ error }));
    isBusy = false;
    if (outcome === 'goOn') callback();
    else if (outcome === 'reload') startTimer(BEFORE_RELOAD, () => device.reloadApp?.());
    else await isNetworkError(outcome.error, callback);
  }

  async function check(callback: UpdateCallback): Promise<Outcome> {
    await updateRTVersionFile();
    netlog(`progress=start|func=${Boolean(callback)}`);

    const builtFor = await installed.nativeVersion.read();
    if (builtFor && builtFor !== nativeVersion) {
      netlog(`progress=cover_install|old_rtver=${builtFor}|new_rtver=${nativeVersion}|resetUpdate`);
      return resetUpdate();
    }

    const published = await fetchText(packageAddresses(device).version, 3);
    if (published.status === 404) return 'goOn';
    if (published.status) {
      netlog(`progress=download_ver_file|error=${published.status}`);
      return { error: published.status };
    }

    const newVer = published.text.replace(/\s/g, '');
    let oldVer: string | number = '';
    try {
      oldVer = await installed.version.read();
      await clearLeftovers(oldVer, newVer);
    } catch (error) {
      netlog(`progress=download_ver_done|error=${error}|oldVer=${oldVer}|newVer=${newVer}`);
      console.warn('getVersion fail:', error);
      return 'goOn';
    }

    netlog(`progress=compareVerRes2|newVer=${newVer}|oldVer=${oldVer}`);
    if (isVersion(newVer) && compareVer(Number(newVer), parseInt(String(oldVer), 10)) > 0) {
      return doUpdate(newVer, callback);
    }
    console.log('current version', oldVer, 'is latest.');
    netlog(`progress=done|newVer=${newVer}|status=dont_need_update`);
    return 'goOn';
  }

  /** Removes what is left of updates that did not come to their end. */
  async function clearLeftovers(oldVer: string | number, newVer: string) {
    if (!(await installed.isUpdating.read())) return;
    netlog(`progress=transaction_reset|oldVer=${oldVer}|newVer=${newVer}`);
    const unfinished = pkg_ver2str(device, '');
    for (const name of await list(files.documentPath)) {
      const path = files.documentPath + name;
      if (path.startsWith(unfinished) && isVersion(path.slice(unfinished.length))) await removePath(path);
    }
    await installed.isUpdating.write(false);
  }

  /** Tells the native side which app wrote the documents, and forgets a package that isn't there. */
  async function updateRTVersionFile() {
    await write(`${files.documentPath}rtver`, nativeVersion).catch((error) =>
      netlog(`updateRTVersionFile fail:${error}`),
    );
    if (await isFileExists(live)) return;
    // The app may have been killed between the two steps that exchange the packages.
    if ((await isFileExists(former)) && (await putBack())) return;
    await forgetPackage();
  }

  async function forgetPackage() {
    await installed.nativeVersion.write('');
    await installed.version.write(0);
  }

  async function doUpdate(version: string, callback: UpdateCallback): Promise<Outcome> {
    const folder = pkg_ver2str(device, version);
    await installed.isUpdating.write(true);
    const { status, text } = await fetchText(packageAddresses(device).file(LIST_NAME), 5);
    const list = parseFileList(text);
    if (!list) {
      netlog(`progress=download_filelist_json|error=${status || 'no file list'}`);
      return { error: status || 'no file list' };
    }

    let report: () => void;
    try {
      report = await buildPackage(device, { folder, list, listText: text, onProgress: callback, netlog });
    } catch (failure) {
      return onBuildFailure(failure as BuildFailure);
    }
    if (!(await activate(folder, report))) return { error: 'rename failed' };
    await installed.isUpdating.write(false);
    await installed.nativeVersion.write(nativeVersion);
    await installed.version.write(version);
    return 'reload';
  }

  async function onBuildFailure({ message, taskCur, taskTotal, lastStep }: BuildFailure): Promise<Outcome> {
    const tasks = `taskCur=${taskCur}|taskTotal=${taskTotal}`;
    // A broken live package would stand in the way of every later one. What was shipped can't be mended from here.
    if (!lastStep && (await isFileExists(live))) {
      netlog(`progress=copy_file_failed|${tasks}|resetUpdate`);
      return resetUpdate();
    }
    netlog(`progress=copy_file_failed|error=${message}|${tasks}|lastStatus=${lastStep}`);
    return { error: 1 };
  }

  /** Exchanges the packages; the former one goes only when the new one has its place. */
  async function activate(folder: string, report: () => void): Promise<boolean> {
    if (await isFileExists(former)) await removePath(former);
    const hadPackage = await isFileExists(live);
    const movedAside = !hadPackage || (await moved(live, former));
    report();
    const isLive = movedAside && (await moved(folder, live));
    netlog(`progress=update_done|succ=${isLive}|err=${isLive ? '' : 'rename failed'}`);
    if (!hadPackage) return isLive;
    if (isLive) await removePath(former);
    else if (movedAside) await putBack();
    return isLive;
  }

  const putBack = () => moved(former, live);

  const moved = (path: string, target: string) =>
    rename(path, target).catch((error) => {
      console.warn('rename', path, 'fail:', error);
      return false;
    });

  const removePath = (path: string) =>
    remove(path).catch((reason) => {
      netlog(`progress=remove_path|path=${path}|reason=${reason}`);
      return false;
    });

  /** Back to the shipped package. */
  async function resetUpdate(): Promise<Outcome> {
    await removePath(live);
    await forgetPackage();
    await installed.isUpdating.write(false);
    return 'reload';
  }

  /** With the network up, the fault is on the other side, and the present package will do. */
  async function isNetworkError(error: unknown, callback: UpdateCallback) {
    if (await device.isConnected().catch(() => false)) {
      netlog(`progress=done|error=${error}|status=network_is_ok_but_something_is_wrong`);
      callback();
    } else {
      errorCallback(callback);
    }
  }

  function errorCallback(callback: UpdateCallback) {
    const retry = () => {
      netlog('progress=retry|error=-1|status=network_is_broken');
      void checkUpdate(callback);
    };
    showAskBoxTs({
      content: '网络连接失败,请检查网络,是否重试?',
      callback: (again) => {
        if (again) retry();
        // Some hosts can't be left: there the start goes on and waits for the network.
        else if (device.exitApp) device.exitApp();
        else callback();
      },
      onDismiss: retry,
    });
  }

  return checkUpdate;
}

const isVersion = (text: string) => /^\d+$/.test(text);

/** A small text file of the server's; without one, the status says why. */
const fetchText = (address: string, tries: number) =>
  new Promise<{ status: number; text: string }>((resolve) => {
    void downloadFile(
      address,
      (status, bytes) => resolve({ status, text: bytes ? Buffer.toString(bytes) : '' }),
      tries,
    );
  });
