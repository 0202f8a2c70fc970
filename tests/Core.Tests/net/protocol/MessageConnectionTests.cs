/*
 * Connects MessageConnection over the loopback address and checks how it delivers, queues, limits
 * and ends. The field game is the client, and the other end is either a plain Socket, which can
 * send odd bytes, or a second MessageConnection. The events of game are written to heard as text,
 * in the order they are raised, and Until polls the game until an expected entry is there. Accept
 * does the whole way: it connects the game, takes the socket at the listener and waits for the
 * event. xUnit makes a new listener and game for each test and disposes them afterwards.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Felthaven.Core.Net.Protocol;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Tests.Net.Protocol;

public sealed class MessageConnectionTests : IDisposable
{
    readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);
    /// <summary>
    /// With port 0 the system picks a free one, so tests don't collide. Port reads back which it
    /// was.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly MessageConnection game;
    readonly List<string> heard = [];

    public MessageConnectionTests()
    {
        listener.Start();
        // The function decides by id which messages are delivered. Here rs_alive is held back,
        // which the first test relies on.
        game = new(codec, id => id != PROTOCOL.RS_ALIVE);
        game.Connected += () => heard.Add("connected");
        game.ConnectFailed += () => heard.Add("failed");
        game.Disconnected += () => heard.Add("disconnected");
        game.Received += message => heard.Add(message.ToString());
    }

    int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <param name="isBusy">Whether the server leaves the sending to worker threads.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void Game_and_server_talk_over_the_same_code(bool isBusy)
    {
        var server = new MessageConnection(codec, _ => true) { IsBusy = isBusy };
        var asked = new List<Message>();
        server.Received += asked.Add;

        // Without a connection Send returns false instead of throwing.
        Assert.False(game.Send(new rq_handshake()));
        game.Connect("127.0.0.1", Port);
        server.Accept(AcceptSocket());
        Until("connected");
        Assert.True(game.Send(new rq_user_info { userSerial = 7 }));
        // Until polls only the game, so the server has to be polled here.
        SpinWait.SpinUntil(() => { server.Poll(); return asked.Count > 0; }, 5000);
        Assert.Equal(7, Assert.IsType<rq_user_info>(Assert.Single(asked)).userSerial);

        // More than the sockets take at once, so that frames have to queue. The last message is sent right before the connection ends.
        var page = new rs_play_share_shot { metaData = [.. new byte[16000]] };
        // The result serves as a running number. The same object is changed right after each Send,
        // so Send must have turned it into bytes before it returns. All pages together have about
        // 8 MB.
        for (page.result = 0; page.result < 500; page.result++)
            server.Send(page);
        // The game holds this one back, so it must not show up among the entries below.
        server.Send(new rs_alive());
        Until("rs_play_share_shot result=499");
        // A message too large for a frame fails at the caller, and the connection goes on: the
        // next message still arrives.
        Assert.Throws<InvalidOperationException>(() => server.Send(new rs_play_share_shot { metaData = [.. new byte[17000]] }));
        server.Send(new rs_force_disconnect { reason = 1 });
        server.Disconnect();
        Until("disconnected");

        // Entry 0 is "connected". Splitting "rs_play_share_shot result=499" at blanks and equals
        // signs puts the number in third place. The full range shows that no page was lost,
        // doubled or out of order.
        Assert.Equal(Enumerable.Range(0, 500), heard[1..501].Select(text => int.Parse(text.Split(' ', '=')[2])));
        Assert.Equal(["rs_force_disconnect reason=1", "disconnected"], heard[501..]);
        Assert.False(game.Send(new rq_handshake()));
    }

    [Fact]
    public void Within_a_process_an_answer_arrives_at_once()
    {
        MessageConnection server = new(codec, _ => true);
        server.Received += message => server.Send(new rs_level_up { level = (int)((rq_user_info)message).userSerial });
        Action<byte[]>? toServer = null;
        // Each end gets a function that passes bytes to the other, with no socket between them.
        // The way to the game hands over one byte at a time, so frames must be put together again.
        game.Connect(toGame => toServer = server.Accept(bytes => Array.ForEach(bytes, part => toGame([part]))));
        // Each step needs its own Poll: this one raises Connected, the server's answers the
        // request, and the game's last one receives the answer.
        game.Poll();
        game.Send(new rq_user_info { userSerial = 7 });
        server.Poll();
        game.Poll();
        Assert.Equal(["connected", "rs_level_up level=7"], heard);

        // An empty array stands for the end of the connection.
        toServer!([]);
        server.Poll();
        Assert.False(server.IsConnected);
    }

    [Fact]
    public void A_server_that_sends_without_end_has_to_wait()
    {
        Socket server = Accept();
        // Nobody polls the game, so at some point the buffers are full and Send blocks. After half
        // a second it throws, which is the proof wanted: a connection that kept reading without
        // limit would let the loop run to its end.
        server.SendTimeout = 500;
        byte[] frames = new byte[100 * FrameCodec.SmallestFrame];
        for (int frame = 0; frame < 100; frame++)
            codec.Write(new rs_guild_member_list_end(), frames.AsSpan(frame * FrameCodec.SmallestFrame));
        Assert.Throws<SocketException>(() =>
        {
            for (int sent = 0; sent < 1_000_000; sent++)
                server.Send(frames);
        });
        // On a busy machine the worker thread may come late.
        SpinWait.SpinUntil(() => { game.Poll(); return heard.Count > 1; }, 5000);
        // The first entry is "connected". The wait stops after the first Poll that brings a
        // message, so the upper limit shows that one Poll hands over a bounded number though far
        // more has been sent.
        Assert.InRange(heard.Count, 2, 2000);

        // Taking one message mustn't make the connection read a whole buffer of new ones. If the worker thread adds messages just while all
        // are taken, there are more, and sometimes it hasn't added any yet: then the next try counts.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            // Taking single messages with pauses gives the worker thread the chance to refill.
            // After that heard is emptied, so that the next Poll counts just what was waiting.
            for (int taken = 0; taken < 30; taken++)
            {
                game.Poll(most: 1);
                Thread.Sleep(2);
            }

            heard.Clear();
            game.Poll(most: int.MaxValue);
            return heard.Count > 0 && heard.Count <= 2 * game.MostWaiting;
        }, 20_000));
    }

    [Fact]
    public void A_split_frame_waits_for_its_rest()
    {
        Socket server = Accept();
        byte[] frames = new byte[100];
        // Each frame has 9 bytes: 4 of header, 4 for the level and the check byte. The pieces are
        // 1 byte, which is half a length, then 12, which end the first frame and hold 4 bytes of
        // the second, and then the last 5.
        int size = codec.Write(new rs_level_up { level = 1 }, frames);
        size += codec.Write(new rs_level_up { level = 2 }, frames.AsSpan(size));

        // Otherwise the system may join small pieces into one packet, and nothing would be split.
        server.NoDelay = true;
        server.Send(frames.AsSpan(0, 1));
        Thread.Sleep(20);
        server.Send(frames.AsSpan(1, 12));
        Until("rs_level_up level=1");
        server.Send(frames.AsSpan(13, size - 13));
        Until("rs_level_up level=2");
    }

    /// <summary>
    /// The smallest frame has 5 bytes, 4 of header and the check byte, and the largest 16384. These
    /// lengths lie just outside or are zero.
    /// </summary>
    [Theory, InlineData(0), InlineData(4), InlineData(16385)]
    public void An_impossible_length_ends_the_connection(int length)
    {
        Socket server = Accept();
        // GetBytes of an int gives four bytes: the length in the first two and an id of 0.
        server.Send(BitConverter.GetBytes(length));
        Until("disconnected");
    }

    [Fact]
    public void Without_a_server_connecting_fails_and_can_be_tried_again()
    {
        // This has to be read before Stop, since a stopped listener no longer tells the port it
        // was given.
        int port = Port;
        listener.Stop();
        game.Connect("127.0.0.1", port);
        Until("failed");
        game.Disconnect();
        game.Poll();
        // Disconnect after a failed attempt raises no event of its own.
        Assert.Equal(["failed"], heard);

        listener.Start();
        // The listener may have a different port after its restart, and Accept asks for the
        // current one.
        Accept();
        Assert.Equal(["failed", "connected"], heard);
    }

    [Theory, InlineData("::1"), InlineData("[::1]")]
    public void A_server_may_have_an_IPv6_address(string host)
    {
        using TcpListener server = new(IPAddress.IPv6Loopback, 0);
        try { server.Start(); }
        catch (SocketException) { Assert.Skip("This machine has no IPv6."); }
        game.Connect(host, ((IPEndPoint)server.LocalEndpoint).Port);
        Until("connected");
    }

    /// <summary>
    /// Nothing is expected to listen on port 1, ports end at 65535, and a host name can't have an
    /// empty part. Each case must raise ConnectFailed, and Connect itself must not throw.
    /// </summary>
    [Theory]
    [InlineData("::1", 1), InlineData("no such host", 1), InlineData("127.0.0.1", 70_000), InlineData("a..b", 1)]
    public void An_address_that_leads_nowhere_is_a_failed_connection(string host, int port)
    {
        game.Connect(host, port);
        Until("failed");
    }

    /// <summary>The game would wait for its first answer without end.</summary>
    [Fact]
    public async Task An_encrypted_website_is_no_game_server()
    {
        using ECDsa key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using X509Certificate2 certificate = new CertificateRequest("CN=site", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch.AddYears(200));
        // Connect returns before the connection stands, so the same thread can go on to play the
        // server.
        game.Connect("127.0.0.1", Port, isEncrypted: true);
        await using SslStream site = new(new NetworkStream(AcceptSocket(), ownsSocket: true));
        // This throws if the TLS handshake fails at the server's end. So encryption itself works
        // here, and still the game must report a failure.
        await site.AuthenticateAsServerAsync(certificate);
        Until("failed");
    }

    [Fact]
    public void A_new_connection_hears_nothing_of_the_old_one()
    {
        Socket old = Accept();
        byte[] frame = new byte[100];
        old.Send(frame.AsSpan(0, codec.Write(new rs_level_up { level = 1 }, frame)));
        // Gives the message time to reach the game, which isn't polled meanwhile.
        Thread.Sleep(20);
        // Connecting again drops the message that was waiting. The only "disconnected" comes from
        // the call below, as replacing a connection raises none.
        Accept();
        game.Disconnect();
        Until("disconnected");
        Assert.Equal(["connected", "connected", "disconnected"], heard);
    }

    [Fact]
    public void A_former_connection_that_still_sends_does_not_silence_the_new_one()
    {
        using MessageConnection busy = new(codec, _ => true) { MostWaiting = 1 };
        int told = 0;
        busy.Received += _ => told++;
        byte[] frame = new byte[100];
        int size = codec.Write(new rs_level_up { level = 1 }, frame);
        using Socket former = Connect(), current = Connect();
        // Only one message may wait at a time, so the other two stay behind until a Poll makes
        // room.
        for (int sent = 0; sent < 3; sent++)
            current.Send(frame.AsSpan(0, size));
        Thread.Sleep(50);
        // If the former connection could take up the single waiting place, the count would stop
        // short of 3.
        former.Send(frame.AsSpan(0, size));
        Thread.Sleep(50);
        Assert.True(SpinWait.SpinUntil(() => { busy.Poll(most: 1); return told == 3; }, 5000));

        // The second call replaces the connection inside busy, while the first socket stays open
        // at the server's end and can still send.
        Socket Connect()
        {
            busy.Connect("127.0.0.1", Port);
            Socket server = AcceptSocket();
            Assert.True(SpinWait.SpinUntil(() => { busy.Poll(); return busy.IsConnected; }, 5000));
            return server;
        }
    }

    [Fact]
    public void What_the_other_end_has_read_no_longer_counts_as_unread()
    {
        using Socket client = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 8192 };
        client.Connect(IPAddress.Loopback, Port);
        Socket accepted = AcceptSocket();
        // Small buffers at both ends keep most of the 960,000 bytes of pages from disappearing
        // into the system, so they stay countable as unread.
        accepted.SendBufferSize = 8192;
        using MessageConnection server = new(codec, _ => true);
        server.Accept(accepted);
        for (int page = 0; page < 60; page++)
            server.Send(new rs_play_share_shot { metaData = [.. new byte[16000]] });
        int all = server.Unread, read = 0;
        // After half has been read, Unread must fall below three quarters. The quarter between
        // leaves room for bytes that are still on their way.
        for (byte[] bytes = new byte[10_000]; read < all / 2;)
            read += client.Receive(bytes);
        Assert.True(SpinWait.SpinUntil(() => server.Unread < all * 3 / 4, 5000));
    }

    public void Dispose()
    {
        game.Dispose();
        listener.Dispose();
    }

    Socket Accept()
    {
        // Entries up to here are skipped, so that "connected" from an earlier connection isn't
        // taken for the new one.
        int before = heard.Count;
        game.Connect("127.0.0.1", Port);
        Socket server = AcceptSocket();
        Until("connected", before);
        return server;
    }

    Socket AcceptSocket()
    {
        // AcceptSocket alone would block without end if nobody came.
        Assert.True(SpinWait.SpinUntil(listener.Pending, 10_000), "Nobody connected.");
        return listener.AcceptSocket();
    }

    /// <summary>
    /// Each round polls before it looks, so entries that are already there count too, unless they
    /// lie before the given position. The message is put together after the wait, so it shows all
    /// that was heard by then.
    /// </summary>
    void Until(string start, int from = 0) => Assert.True(SpinWait.SpinUntil(() =>
    {
        game.Poll();
        return heard.Skip(from).Any(text => text.StartsWith(start, StringComparison.Ordinal));
    }, 10_000), $"Waited for \"{start}\", heard: {string.Join("; ", heard)}");
}
