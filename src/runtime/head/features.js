/**
 * First script of the page: a web view that lacks what the game needs is sent away before it can touch a save.
 * It is written in the JavaScript of 1999, since it has to run where nothing else does.
 */
var features = {
  Promise: window.Promise,
  Map: window.Map,
  Set: window.Set,
  WeakSet: window.WeakSet,
  URL: window.URL,
  requestAnimationFrame: window.requestAnimationFrame,
  cancelAnimationFrame: window.cancelAnimationFrame,
  'Object.fromEntries': Object.fromEntries,
  'String.replaceAll': String.prototype.replaceAll,
  'Array.flat': Array.prototype.flat
}

var missing = []
var feature
for (feature in features) if (typeof features[feature] !== 'function') missing.push(feature)

if (missing.length > 0) {
  window.stop()
  location.replace('compatibility.html?missing=' + encodeURIComponent(missing.join(', ')))
}
