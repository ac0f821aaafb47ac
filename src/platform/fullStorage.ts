import { showToast } from '@/utils/feedback';
import { singleClick } from '@/utils/guards';
import type { DeviceStore } from './deviceStore.types';

/** Each answer is written at once, and says so only once in these seconds. */
const PAUSE = 60;
const tell = singleClick(() => showToast('这台设备存满了,新的记录可能留不住!'), PAUSE);

/** What a device has no room for is not lost without a word. */
export const tellingWhenFull = (store: DeviceStore): DeviceStore => ({
  ...store,
  async setItem(key, value) {
    try {
      await store.setItem(key, value);
    } catch (error) {
      tell();
      throw error;
    }
  },
});
