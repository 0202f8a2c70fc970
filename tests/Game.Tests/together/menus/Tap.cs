using System.Net;
using System.Net.Sockets;
using Felthaven.Server.Connections;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>
/// Somebody on the way from a game to its server, who passes everything on and reads along. With a key of their own they pretend to be the
/// server.
/// </summary>
sealed class Tap : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly List<(MemoryStream Asked, MemoryStream Answered)> copies = [];
    readonly List<Stream> open = [];
    readonly int server;

    /// <param name="server">The port to which the connections lead.</param>
    public Tap(int server)
    {
        this.server = server;
        listener.Start();
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        _ = Listen();
    }

    public int Port { get; }

    /// <summary>The key of the false server; null to pass on what the true one sends.</summary>
    public ServerKey? FalseKey { get; set; }

    /// <summary>What the false server sends to each game at once, without being asked.</summary>
    public List<Message> Unasked { get; } = [];

    /// <summary>
    /// Finds ids of accounts as they are stored by the game. That takes nothing but what every copy of the game contains.
    /// </summary>
    public List<string> FindIds()
    {
        lock (copies) return [.. copies.SelectMany(static copy => FindIds([.. Read(copy.Answered), .. Read(copy.Asked)]))];
    }

    /// <summary>Breaks all connections.</summary>
    public void Cut()
    {
        lock (copies)
        {
            foreach (Stream stream in open) stream.Dispose();
            open.Clear();
        }
    }

    public void Dispose()
    {
        listener.Dispose();
        Cut();
    }

    static IEnumerable<string> FindIds(List<Message> messages)
    {
        SessionKey key = new(PlayerSetting.Shared);
        foreach (Message message in messages)
        {
            if (message is rs_handshake answer) key.Accept(answer.key);
            List<sbyte>[] ids = message switch
            {
                rs_regist_account account => [account.publicId, account.privateId],
                rq_uid_login login => [login.publicId, login.privateId],
                _ => [],
            };
            foreach (List<sbyte> id in ids) yield return Convert.ToHexString([.. key.Decipher(id).Select(static part => (byte)part)]);
        }
    }

    static IEnumerable<Message> Read(MemoryStream copy)
    {
        FrameCodec codec = new(PlayerSetting.Shared.Scramble);
        byte[] bytes = copy.ToArray();
        for (int at = 0, size; at + 2 <= bytes.Length; at += size)
        {
            size = BitConverter.ToUInt16(bytes, at);
            // Web requests and encrypted bytes make no sense as frames.
            if (size < FrameCodec.SmallestFrame || at + size > bytes.Length) yield break;
            if (codec.Read(bytes.AsSpan(at, size)) is { } message) yield return message;
        }
    }

    async Task Listen()
    {
        while (true)
        {
            try
            {
                _ = Serve(await listener.AcceptSocketAsync());
            }
            catch (Exception end) when (end is ObjectDisposedException or SocketException)
            {
                return;
            }
        }
    }

    async Task Serve(Socket caller)
    {
        Socket host = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        await host.ConnectAsync(IPAddress.Loopback, server);
        Stream game = new NetworkStream(caller, ownsSocket: true);
        if (FalseKey != null)
        {
            // Otherwise the messages would only arrive after the game has ended the connection.
            caller.NoDelay = true;
            game = await FalseKey.AcceptTls(game, CancellationToken.None);
            byte[] frame = new byte[FrameCodec.LargestFrame];
            foreach (Message message in Unasked)
                await game.WriteAsync(frame.AsMemory(0, new FrameCodec(PlayerSetting.Shared.Scramble).Write(message, frame)));
        }

        NetworkStream answers = new(host, ownsSocket: true);
        MemoryStream asked = new(), answered = new();
        lock (copies)
        {
            copies.Add((asked, answered));
            open.AddRange([game, answers]);
        }

        _ = Pass(game, answers, asked);
        _ = Pass(answers, game, answered);
    }

    async Task Pass(Stream from, Stream to, MemoryStream copy)
    {
        byte[] bytes = new byte[1 << 16];
        try
        {
            while (await from.ReadAsync(bytes) is > 0 and var count)
            {
                lock (copies) copy.Write(bytes, 0, count);
                await to.WriteAsync(bytes.AsMemory(0, count));
            }
        }
        catch (Exception end) when (end is ObjectDisposedException or IOException)
        {
            // One of the ends has closed the connection.
        }

        await to.DisposeAsync();
    }
}
