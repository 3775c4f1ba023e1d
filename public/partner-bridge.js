// Lets a partner's page talk with Zef, which shows it in a frame. The page loads this file before its own scripts:
//   ZefBridge.postMessage(text)      tells the app something
//   ZefBridge.onMessage = (…) => {}  is called by the app
(() => {
  const app = new URL(document.currentScript.src).origin;
  const tell = (message) => parent.postMessage(message, app);
  const bridge = { postMessage: (text) => tell(String(text)), onMessage: undefined };
  window.ZefBridge = bridge;

  addEventListener('message', ({ source, origin, data }) => {
    if (source !== parent || origin !== app) return;
    // The app closes a page that doesn't hear Back: nobody could leave it otherwise.
    if (!bridge.onMessage) return;
    const { call, values } = JSON.parse(data);
    tell({ type: 'heard', call });
    bridge.onMessage(...values);
  });

  const reportIn = () => tell({ type: 'ready' });
  if (document.readyState === 'complete') reportIn();
  else addEventListener('load', reportIn);

  addEventListener('keydown', ({ key, defaultPrevented }) => {
    if (key === 'Escape' && !defaultPrevented) tell({ type: 'escape' });
  });

  addEventListener('click', (event) => {
    tell({ type: 'touched' });
    // A link that is followed as usual joins the browser's history. Back would then lead through the frame.
    const link = event.target.closest?.('a[href]');
    const opensHere = link && (!link.target || link.target === '_self') && !link.hasAttribute('download');
    if (!opensHere || event.defaultPrevented || !/^https?:$/.test(link.protocol)) return;
    event.preventDefault();
    location.replace(link.href);
  });
})();
