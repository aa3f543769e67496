// The backend as other people's clients see it: Node's TLS, HTTP, cipher and gzip, and the hub protocol's official client.
// ProgramTests.cpp starts the backend and runs one scenario.
const assert = require('node:assert/strict');
const { execFileSync } = require('node:child_process');
const crypto = require('node:crypto');
const fs = require('node:fs');
const https = require('node:https');
const { createRequire } = require('node:module');
const net = require('node:net');
const tls = require('node:tls');
const zlib = require('node:zlib');

const { VALDOR_BASE_URL: base, VALDOR_HOME: home, VALDOR_BACKEND_FOLDER: folder, VALDOR_PROGRAMS: programs } = process.env;
const hubUrl = `https://${new URL(base).hostname}:15000/front`;
const fetched = createRequire(`${home}/build/packages/hub-client/`); // by tools/setup/hub-client

const control = line => execFileSync(`${programs}/valdor-backend`, ['--folder', folder, line]).toString().trim();

async function until(holds) {
    while (!holds())
        await new Promise(resume => setTimeout(resume, 10));
}

function post(url, fields, options = {}) {
    return new Promise((resolve, reject) => {
        https.request(url, { method: 'POST', agent: false, ...options }, response => {
            const pieces = [];
            response.on('data', piece => pieces.push(piece)).on('error', reject);
            response.on('end', () => resolve({ status: response.statusCode, headers: response.headers, body: Buffer.concat(pieces) }));
        }).on('error', reject).end(JSON.stringify(fields));
    });
}

async function register() {
    return JSON.parse((await post(`${base}/api/player/register`, { deviceId: crypto.randomUUID() })).body).Record;
}

function decrypt(bytes) {
    const key = fs.readFileSync(`${home}/content/backend/settings.json`, 'utf8').match(/"ResponseKey": "(.*)"/)[1].replaceAll('-', '');
    let derived = key + key.slice(-8);
    for (let round = 0; round < 4096; ++round)
        derived = crypto.createHash('sha1').update(derived).digest();
    const cipher = crypto.createDecipheriv('aes-128-cbc', derived.subarray(0, 16), key.slice(0, 16));
    return Buffer.concat([cipher.update(bytes), cipher.final()]);
}

async function hub() {
    const { HubConnectionBuilder, LogLevel } = fetched('@microsoft/signalr');
    const player = await register();
    const connection = new HubConnectionBuilder()
        .withUrl(hubUrl, { headers: { Token: player.Token, Lang: 'en', appVersion: '1.0.0' } })
        .withAutomaticReconnect([0, 0, 0])
        .configureLogging(LogLevel.None)
        .build();
    const heard = { PlayerInfoNotification: [], PartyUpdate: [], EchoResponse: [], FrontUpdateRequest: [], reconnected: [], closed: [] };
    for (const name of ['PlayerInfoNotification', 'PartyUpdate', 'EchoResponse', 'FrontUpdateRequest'])
        connection.on(name, message => void heard[name].push(message));
    connection.onreconnected(id => heard.reconnected.push(id));
    connection.onclose(error => heard.closed.push(error));

    control('hub-refuse 1');
    await assert.rejects(connection.start(), /503/);
    await connection.start();
    assert.deepEqual(await connection.invoke('EchoRequest', { message: 'olá "😀"' }), { message: 'olá "😀"' });
    assert.deepEqual(heard.EchoResponse, [{ message: 'olá "😀"' }]);
    assert.equal(heard.PlayerInfoNotification[0].profile.friendCode, control('player last FriendCode'));
    await assert.rejects(connection.invoke('Nothing', {}), /no such hub method/);
    await connection.send('PartyUpdateRequest', { appVersion: '1.0.0', region: 'sa', lang: 'en', country: '' });
    await until(() => heard.PartyUpdate.length > 0);
    assert.equal(heard.PartyUpdate[0].slots[0].playerId, player.Id);

    for (const line of ['hub-double on', 'hub-delay 30', 'push last FrontUpdateRequest', 'clear'])
        control(line);
    await until(() => heard.FrontUpdateRequest.length === 2);

    for (const [count, line] of [[1, 'hub-drop'], [2, 'hub-close']]) {
        control(line);
        await until(() => heard.reconnected.length === count);
        await connection.invoke('PartyUpdateRequest', {});
        assert.equal(heard.PartyUpdate.at(-1).code, heard.PartyUpdate[0].code);
        assert.equal(heard.PlayerInfoNotification.filter(push => push.stats).length, count + 1);
    }

    control('elsewhere last');
    await until(() => heard.closed.length > 0);
    assert.match(heard.closed[0].message, /another device/);
    await until(() => control('hub-count') === '0');
}

async function negotiation() {
    const WebSocket = fetched('ws');
    const [ada, bob] = [await register(), await register()];
    const negotiate = (token, query = '') => post(`${hubUrl}/negotiate${query}`, {}, { headers: { Token: token } });
    const firstFrame = (id, token, protocol = 'json') => new Promise(resolve => {
        const socket = new WebSocket(`${hubUrl.replace('https', 'wss')}?id=${id}`, { headers: { Token: token } });
        socket.on('upgrade', response => assert.equal(response.headers['sec-websocket-extensions'], undefined));
        socket.on('open', () => socket.send(`{"protocol":"${protocol}","version":1}\x1e`));
        socket.once('message', text => (resolve(String(text)), socket.close()));
        socket.on('error', error => resolve(error.message));
    });

    assert.equal((await negotiate(crypto.randomUUID())).status, 401);
    const old = JSON.parse((await negotiate(ada.Token)).body);
    assert.equal(old.connectionToken, undefined);
    assert.equal(await firstFrame(old.connectionId, ada.Token), '{}\x1e');
    assert.match(await firstFrame(old.connectionId, ada.Token), /404/);
    const current = JSON.parse((await negotiate(ada.Token, '?negotiateVersion=1')).body);
    assert.match(await firstFrame(current.connectionToken, ''), /401/);
    assert.match(await firstFrame(current.connectionToken, bob.Token), /404/);
    assert.match(await firstFrame(current.connectionId, ada.Token, 'messagepack'), /"error"/);

    const port = fs.readFileSync(`${folder}/addresses`, 'utf8').match(/CONTROL_PORT=(\d+)/)[1];
    const answer = await new Promise(resolve => net.connect(port, '127.0.0.1').on('data', resolve).write(`${'0'.repeat(32)} players\n`));
    assert.match(String(answer), /^error/);
}

async function encodings() {
    const forms = [
        ['plain', undefined, bytes => bytes],
        ['gzip', 'gzip', zlib.gunzipSync],
        ['crypto', 'crypto', decrypt],
        ['both', 'gzip,crypto', bytes => zlib.gunzipSync(decrypt(bytes))],
    ];
    for (const [name, header, decode] of forms) {
        control(`fault language/list encoding ${name}`);
        const answer = await post(`${base}/api/language/list`, {});
        assert.equal(answer.headers['vexo-response'], header);
        assert.deepEqual(JSON.parse(decode(answer.body)).Record.Languages[0], { Code: 'en', Name: 'English' });
    }
}

async function faults() {
    const askWith = (fault, options) => (control(`fault language/list ${fault} times 1`), post(`${base}/api/language/list`, {}, options));
    const sound = (await post(`${base}/api/language/list`, {})).body;
    assert.equal((await fetch(`${base}/generate_204`)).status, 204);
    assert.equal((await askWith('http 500')).status, 500);
    assert.equal((await askWith('empty')).body.length, 0);
    assert.notDeepEqual((await askWith('corrupt')).body, sound);
    await assert.rejects(askWith('cut'), /aborted/);
    await assert.rejects(askWith('drop'), /hang up/);

    const dripped = await askWith('drip 1');
    assert.deepEqual([dripped.headers['content-length'], dripped.body], [undefined, sound]);
    const asked = performance.now();
    assert.deepEqual((await askWith('late 200')).body, sound);
    assert.ok(performance.now() - asked >= 200);

    // Others are served while one caller hears nothing.
    const giveUp = new AbortController();
    const calls = Number(control('calls language/list'));
    const silent = askWith('silent', { signal: giveUp.signal });
    await until(() => Number(control('calls language/list')) > calls);
    assert.deepEqual((await post(`${base}/api/language/list`, {})).body, sound);
    giveUp.abort();
    await assert.rejects(silent, { name: 'AbortError' });
}

async function idlers() {
    const { hostname, port } = new URL(base);
    const ended = socket => new Promise(resolve => socket.on('close', resolve).on('error', () => {}).resume());
    const silent = ended(net.connect(port, hostname));
    const half = tls.connect({ port, host: hostname });
    half.write('POST /api/language/list HTTP/1.1\r\nHost: ');
    const halting = ended(half);

    // Greets the hub by hand, and then reads nothing.
    const headers = { Token: (await register()).Token, Connection: 'Upgrade', Upgrade: 'websocket',
        'Sec-WebSocket-Version': 13, 'Sec-WebSocket-Key': crypto.randomBytes(16).toString('base64') };
    const greeting = Buffer.from('{"protocol":"json","version":1}\x1e');
    https.get(hubUrl, { agent: false, headers }).on('upgrade', (_, deaf) => deaf.on('error', () => {}).pause()
        .write(Buffer.concat([Buffer.from([0x81, 0x80 | greeting.length, 0, 0, 0, 0]), greeting])));
    await until(() => control('hub-count') === '1');
    for (let round = 0; round < 100 && control('hub-count') === '1'; ++round)
        control(`flood 20 all FrontUpdateRequest {"text":"${'x'.repeat(100_000)}"}`);
    assert.equal(control('hub-count'), '0');

    await Promise.all([silent, halting]);
    assert.equal((await post(`${base}/api/language/list`, {})).status, 200);
}

// A scenario that runs out of things to wait for has not passed.
process.exitCode = 1;
({ register, hub, negotiation, encodings, faults, idlers })[process.argv[2]]().then(() => process.exit(0));
