// Runs before everything else and in any Node, so it is written as in the old days.
var parts = process.versions.node.split('.').map(Number);
var least = { 20: [19, 4], 22: [13, 0], 24: [3, 0] }[parts[0]];
var fits = least ? parts[1] > least[0] || (parts[1] === least[0] && parts[2] >= least[1]) : parts[0] > 24;
if (!fits) {
  console.error('This school needs Node 20.19.4, 22.13, 24.3 or later; this is Node ' + process.versions.node + '.');
  console.error('You get it at https://nodejs.org/en/download');
  process.exit(1);
}
