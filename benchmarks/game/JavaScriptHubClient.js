// The yardstick of HubClient.cpp: the hub protocol's official client, as it comes. It registers two players and prints the
// other's token and id, its own id, and then a line for each thing that it measures.
const { createRequire } = require('node:module');

const [home, baseUrl, hubUrl] = process.argv.slice(2);
const { HubConnectionBuilder, LogLevel } = createRequire(`${home}/build/packages/hub-client/`)('@microsoft/signalr');

async function register() {
    const body = JSON.stringify({ deviceId: require('node:crypto').randomUUID() });
    return (await (await fetch(`${baseUrl}/api/player/register`, { method: 'POST', body })).json()).Record;
}

async function main() {
    const [own, other] = [await register(), await register()];
    const connection = new HubConnectionBuilder()
        .withUrl(hubUrl, { headers: { Token: own.Token, Lang: 'en', appVersion: '1.0.0' } })
        .withAutomaticReconnect()
        .configureLogging(LogLevel.None)
        .build();

    // Seconds of CPU, of all threads, from an echo that tells how many pushes follow to the last of them.
    let missing, cpuAtStart;
    connection.on('EchoResponse', echo => void ([missing, cpuAtStart] = [Number(echo.message), process.cpuUsage()]));
    for (const name of ['PartyUpdate', 'PlayerOfflineNotification']) {
        connection.on(name, () => {
            if (--missing !== 0)
                return;
            const { user, system } = process.cpuUsage(cpuAtStart);
            console.log((user + system) / 1e6);
        });
    }

    // Seconds without a connection.
    let lostAt;
    connection.onreconnecting(() => lostAt = performance.now());
    connection.onreconnected(() => console.log((performance.now() - lostAt) / 1e3));

    connection.onclose(() => process.exit(0));
    await connection.start();
    console.log(`${other.Token}\n${other.Id}\n${own.Id}`);
}

main();
