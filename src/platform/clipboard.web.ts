/** Browsers lend their clipboard to secure pages only; elsewhere the app still has one of its own. */
let own = '';

export async function copyToClipboard(value: unknown): Promise<void> {
  own = String(value);
  const { clipboard } = globalThis.navigator ?? {};
  if (clipboard) await clipboard.writeText(own);
  else copyBySelection(own);
}

/**
 * The empty text when there is none, and nothing when the browser doesn't let us look. It may ask the user first; a look
 * that nobody asked for passes `mayAsk` false and sees the clipboard only where the page has leave already.
 */
export async function getFromClipboard(mayAsk = true): Promise<string | undefined> {
  const { clipboard } = globalThis.navigator ?? {};
  const unseen = own || undefined;
  if (!clipboard?.readText || !(mayAsk || (await hasLeave()))) return unseen;
  return clipboard.readText().catch(() => unseen);
}

async function hasLeave(): Promise<boolean> {
  try {
    return (await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })).state === 'granted';
  } catch {
    return false;
  }
}

function copyBySelection(text: string) {
  if (!globalThis.document) return;
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  document.execCommand('copy');
  field.remove();
}
