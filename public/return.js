// A bank's or gateway's page ends here: the app gets the whole address, and this window goes.
new BroadcastChannel('zef-links').postMessage(location.href);
window.close();
