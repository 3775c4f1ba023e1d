// A bank's or gateway's page ends here: the app gets the whole address, and this window goes.
// A phone may have ended the app behind a bank's page: it finds the address when it is opened again.
if (new URLSearchParams(location.search).has('bankId')) localStorage.setItem('zef:link', location.href);
new BroadcastChannel('zef-links').postMessage(location.href);
window.close();
