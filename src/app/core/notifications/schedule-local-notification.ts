import type { LocalNotificationsPlugin } from '@capacitor/local-notifications';

const MAX_ID = 2 ** 31 - 1;

/** Shows a notification of the device now; a tap on it hands `data` back. */
export function scheduleLocalNotification(
  plugin: Pick<LocalNotificationsPlugin, 'schedule'>,
  { title, body, data }: { title: string; body: string; data?: unknown },
): void {
  const id = Math.floor(Math.random() * MAX_ID);
  void plugin.schedule({ notifications: [{ id, title, body, extra: data }] });
}
