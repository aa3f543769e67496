// Turns the icon package into what engine/text/IconSet reads: one icon a line, its name and its path.
// usage: node icon-paths.js PACKAGE_FOLDER TARGET_FOLDER
const fs = require('fs');

const [source, target] = process.argv.slice(2);
const read = name => JSON.parse(fs.readFileSync(`${source}/${name}`, 'utf8'));

// A short name means the filled icon. These are strokes by nature: filled, they would stand in a box.
const strokes = new Set(['plus', 'minus', 'check', 'x']);

function shortName(name) {
    const [, stem, weight] = name.match(/^(.*)-(fill|bold)$/);
    return weight === (strokes.has(stem) ? 'bold' : 'fill') ? stem : name;
}

// Each path begins at the origin, also where its first move is relative.
const joinPaths = body => [...body.matchAll(/ d="([^"]*)"/g)].map(match => match[1]).join('M0 0');

const lines = Object.entries(read('icons.json').icons)
    .filter(([name]) => /-(fill|bold)$/.test(name))
    .map(([name, icon]) => `${shortName(name)} ${joinPaths(icon.body)}\n`);
fs.writeFileSync(`${target}/paths.txt`, lines.join(''));

// The package names its licence but doesn't carry the text.
fs.writeFileSync(`${target}/LICENCE.txt`, `MIT License

Copyright (c) ${read('info.json').author.name}

Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated documentation
files (the "Software"), to deal in the Software without restriction, including without limitation the rights to use, copy,
modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit persons to whom the Software
is furnished to do so, subject to the following conditions:

The above copyright notice and this permission notice shall be included in all copies or substantial portions of the Software.

THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE
WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT
HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM,
OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.
`);
