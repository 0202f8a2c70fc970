/*
 * Talks to a listening server through real sockets, as a game, as a browser and as clients that
 * are too old or send nonsense. The constructor opens the port before each test, and Send and
 * OpenPage connect to it. The server's key lies in the folder of the database, so tests find it
 * through that path and compare its name with what a game sees.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Felthaven.Server.Connections;
using Felthaven.Server.Web;

namespace Felthaven.Server.Tests.Connections;

/// <summary>A server to which all connections seem to come from other machines.</summary>
public sealed class EncryptionTests : ServerTest
{
    readonly int port;

    /// <summary>
    /// Port 0 lets the system choose a free one. xUnit makes a new object for each test, so each
    /// has a listener of its own.
    /// </summary>
    public EncryptionTests() => port = Server.Listen(0);

    protected override bool IsAlone => false;

    /// <summary>
    /// Set by an initializer, which C# runs before the constructor of the base class, so the site
    /// exists even if that constructor asks for it.
    /// </summary>
    protected override Website Website { get; } = new([], static _ => [1, 2, 3]);

    [Fact]
    public async Task Messages_and_pages_come_encrypted_over_the_same_port()
    {
        using MessageConnection game = new(new(Settings.Scramble), static _ => true);
        List<Message> heard = [];
        game.Received += heard.Add;
        // Both handlers are added before connecting, or the first events could be missed.
        game.Connected += () => game.Send(new rq_handshake());
        game.Connect("127.0.0.1", port, isEncrypted: true);
        Assert.True(SpinWait.SpinUntil(() => { game.Poll(); return heard.Count > 0; }, 30_000));
        Assert.IsType<rs_handshake>(heard[0]);
        // The connection above accepts any key, so this comparison is what shows that the game saw
        // the server's own.
        Assert.Equal(ServerKey.NameIn(Path.GetDirectoryName(Database)!), game.ServerKey);

        Assert.Equal([1, 2, 3], await OpenPage());
        // This page is for this machine only.
        string newcomers = Website.Welcome(Path.GetDirectoryName(Database)!);
        await Assert.ThrowsAsync<HttpRequestException>(() => OpenPage(newcomers));
    }

    /// <summary>Such a game must not sign in, since anybody on the way could read its secrets.</summary>
    [Fact]
    public async Task A_game_that_does_not_encrypt_yet_is_only_asked_to_update()
    {
        FrameCodec codec = new(Settings.Scramble);
        // One buffer serves both directions, which works because each request is sent completely
        // before its answer is received.
        byte[] frame = new byte[FrameCodec.LargestFrame];
        using Socket game = await Send(default);
        long start = Stopwatch.GetTimestamp();
        rs_version answer = Assert.IsType<rs_version>(await Ask(new rq_handshake()));
        // Naming a version higher than the game's own is what makes it ask for an update.
        Assert.True(new Version(answer.clientMajorVer[0], answer.clientMinorVer[0]) > Settings.Version);
        // Takes the place of a lost connection, which the game would report.
        Assert.IsType<rs_alive>(await Ask(new rq_regist_account()));
        // Only one answer a second, so that nobody can keep the server busy.
        Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds > 0.9);

        async Task<Message?> Ask(Request request)
        {
            await game.SendAsync(frame.AsMemory(0, codec.Write(request, frame)));
            return codec.Read(frame.AsSpan(0, await game.ReceiveAsync(frame)));
        }
    }

    [Fact]
    public async Task Broken_handshakes_get_no_answer_and_disturb_nobody()
    {
        string[] broken = ["1603000005010000010300", "16FFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFF"];
        // The first two clients are merely unfinished: one has sent nothing, the other a few
        // bytes. The broken ones are added behind them, and the checks below rely on this order.
        List<Socket> clients = [await Send(default), await Send(Convert.FromHexString("160301020001"))];
        foreach (string handshake in broken) clients.Add(await Send(Convert.FromHexString(handshake)));
        // A page opened while all four connections are still there shows that they hold up nobody
        // else.
        await OpenPage();
        // A client that has sent half a handshake may still send the rest.
        Assert.All(clients[..2], static client => Assert.False(client.Poll(0, SelectMode.SelectRead)));
        foreach (Socket client in clients[2..])
        {
            const byte Alert = 21;
            byte[] answer = new byte[100];
            // The server may just close the connection, which reads as 0 bytes, or first send a
            // TLS alert, whose record begins with the byte 21.
            Assert.True(await client.ReceiveAsync(answer) == 0 || answer[0] == Alert);
        }

        clients.ForEach(static client => client.Dispose());
    }

    [Fact]
    public void The_key_outlives_the_server_and_a_damaged_one_is_never_replaced()
    {
        string folder = Path.GetDirectoryName(Database)!, file = Path.Combine(folder, "server.key"), name = ServerKey.NameIn(folder);
        AssertPrivate();
        // As it may be after somebody has copied it from a backup.
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.OtherRead);
        // Opening the key again has to narrow the rights that were widened above, and to keep the
        // same key.
        Restart();
        AssertPrivate();
        Assert.Equal((64, name), (name.Length, ServerKey.NameIn(folder)));
        using ECDsa key = ECDsa.Create();
        key.ImportFromPem(File.ReadAllText(file));
        // A changed bit may also name a curve that doesn't exist.
        foreach (string damaged in new[] { File.ReadAllText(file).Replace("AwEH", "AwEI"), key.ExportSubjectPublicKeyInfoPem(), "" })
        {
            // Three kinds of damage are tried: a changed text, a public key where the private one
            // belongs, and an empty file.
            File.WriteAllText(file, damaged);
            // Open must fail and name the file, not make a new key, since the name that games see
            // would change with it.
            Assert.Contains(file, Assert.Throws<IOException>(() => ServerKey.Open(folder)).Message);
            Assert.Equal("", ServerKey.NameIn(folder));
        }

        void AssertPrivate()
        {
            // Windows has no such file modes, and asking for them there throws.
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    /// <summary>
    /// The caller owns the socket and has to dispose of it. Empty bytes just open a connection.
    /// </summary>
    async Task<Socket> Send(ReadOnlyMemory<byte> bytes)
    {
        Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        await socket.ConnectAsync(IPAddress.Loopback, port);
        await socket.SendAsync(bytes);
        return socket;
    }

    /// <summary>
    /// Uses a new client each time, hence a new connection and handshake. GetByteArrayAsync throws
    /// an HttpRequestException for a status that isn't a success, by which the first test knows a
    /// refused page.
    /// </summary>
    async Task<byte[]> OpenPage(string path = "/pictures/face.jpg")
    {
        using SocketsHttpHandler anyServer = new() { SslOptions = { RemoteCertificateValidationCallback = static (_, _, _, _) => true } };
        using HttpClient browser = new(anyServer);
        return await browser.GetByteArrayAsync($"https://127.0.0.1:{port}{path}");
    }
}
