/** A page of a bank or a gateway beside the app: one column to read and answer. */
export const letterPage = (title: string, content: string) => `<!doctype html>
<html lang="fa" dir="rtl">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${title}</title>
    <link rel="stylesheet" href="/sandbox/pages/style.css" />
  </head>
  <body class="letter">
    <main>${content}</main>
  </body>
</html>`;
