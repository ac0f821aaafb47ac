import type { ExtraData } from '@/school';
import eventBus, { type EventName } from '@/utils/event';

export const event_task_badge = 'event_task_badge';
/** Follows every badge event: the home screen counts anew. */
export const event_home_badge = 'event_home_badge';
export const event_daytask_time_change = 'event_daytask_time_change';
export const event_activity_info = 'event_activity_info';
export const event_task_info = 'event_task_info';
export const event_badge_change = 'event_badge_change';
/** A binding, the name or the picture has changed, and with it perhaps a task. */
export const event_profile_change = 'event_profile_change';
/** Asks for the daily sign-in page. */
export const event_sign = 'event_show_sign_page';

declare module '@/utils/event' {
  interface AppEvents {
    [event_task_badge]: undefined;
    [event_home_badge]: undefined;
    [event_daytask_time_change]: undefined;
    [event_activity_info]: ExtraData['activityInfo'];
    [event_task_info]: ExtraData['taskInfo'];
    [event_badge_change]: undefined;
    [event_profile_change]: undefined;
    [event_sign]: undefined;
  }
}

export function eventBadge(name: EventName): void {
  void eventBus.emit(name);
  void eventBus.emit(event_home_badge);
}
