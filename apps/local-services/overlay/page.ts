/** The page of every widget. */
export function overlayPage(): string {
  return `<!doctype html>
<html>
  <head><meta charset="utf-8"><title>Overlay</title></head>
  <body style="margin:0;background:transparent;color:#fff;font:600 24px system-ui"></body>
</html>`;
}
