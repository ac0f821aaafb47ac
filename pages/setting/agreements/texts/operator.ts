import { appName } from '@/platform/device';

/** Who runs the school, as the agreements name it. */
export const operator = {
  app: appName,
  company: '青檀围棋学校',
  email: 'kefu@qingtan.example',
};
