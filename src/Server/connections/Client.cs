using System.Net;

namespace Felthaven.Server.Connections;

/// <summary>A connected client, signed in or not.</summary>
sealed class Client(GameServer server, MessageConnection connection, IPAddress address)
{
    /// <summary>Bytes that may wait for the client to read them. While there are more, its next request has to wait, too.</summary>
    const int MostUnread = 2 * FrameCodec.LargestFrame;

    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    readonly SessionKey key = new(server.Settings);
    Faults? ownFaults;
    int isPending;

    public MessageConnection Connection => connection;

    public IPAddress Address => address;

    public int AccountsMade { get; set; }

    /// <summary>Before the handshake, no other request is answered.</summary>
    public bool IsHandshakeDone { get; private set; }

    /// <summary>The account's serial, 0 before the login.</summary>
    public long Account { get; set; }

    /// <summary>Id of the device, with which the client can recover an account; "" if it hasn't sent one.</summary>
    public string Device { get; set; } = "";

    /// <summary>
    /// Number of the match to which the player has returned over this connection. If the client then signs in again, it has lost only its
    /// table, not the connection.
    /// </summary>
    public long ResumedMatch { get; set; }

    /// <summary>How often <see cref="Clients.Tick"/> was called since the client's last message.</summary>
    public int SilentTicks { get; set; }

    public int RequestsThisTick { get; set; }

    /// <summary>Seconds in a row in which the client has made as many requests as it may.</summary>
    public int FloodingTicks { get; set; }

    public RetryQueue RetryQueue { get; } = new(server.Scheduler);

    public bool IsMinimised { get; set; }

    /// <summary>Faults that the server shows on this connection: its own, or those for all.</summary>
    public Faults Faults => ownFaults ?? server.Faults;

    /// <summary>Gives the connection faults of its own, which begin as a copy of those for all.</summary>
    public Faults OwnFaults => ownFaults ??= server.Faults with { };

    /// <summary>Hides account ids on this connection.</summary>
    public SessionKey Key => key;

    public LoginCipher Cipher { get; } = new(server.Settings);

    /// <summary>Marks the client as waiting for its turn. May be called on any thread.</summary>
    /// <returns>False if it was waiting already.</returns>
    public bool TryMarkPending() => Interlocked.Exchange(ref isPending, 1) == 0;

    /// <summary>Handles one request. If there are more, the client waits for its next turn.</summary>
    public void HandleNextRequest()
    {
        if (RequestsThisTick == server.MostRequests || connection.Unread > MostUnread)
        {
            server.Scheduler.Add(pause, HandleNextRequest);
            return;
        }

        RequestsThisTick++;
        // Reset before reading: a message that arrives from here on marks the client anew, so that none is overlooked.
        _ = Interlocked.Exchange(ref isPending, 0);
        connection.Poll(most: 1);
    }

    public void CompleteHandshake(List<ushort> words)
    {
        IsHandshakeDone = true;
        key.Accept(words);
        Cipher.SetKey(key.Text);
    }

    /// <summary>Whether the client may make this request yet: first the handshake, then the login, then everything else.</summary>
    public bool IsAllowed(Handler handler) =>
        handler.Request == PROTOCOL.RQ_HANDSHAKE || (IsHandshakeDone && (handler.BeforeLogin || Account != 0));

    public void Send(Response message)
    {
        Faults faults = Faults;
        if (!faults.Allows(message)) return;
        if (faults.Delay > TimeSpan.Zero) server.Scheduler.Add(faults.Delay, () => SendNow(message));
        else SendNow(message);
    }

    void SendNow(Response message)
    {
        try
        {
            connection.Send(message);
        }
        catch (InvalidOperationException problem)
        {
            server.Requests.LogOnce($"{message.GetType().Name} could not be sent: {problem.Message}");
            connection.Send(new rs_error { cmd = (int)Refusal.ServerFailed });
        }
    }
}
