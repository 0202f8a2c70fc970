using System.Net;

namespace Felthaven.Server.Connections;

/// <summary>A connected game, signed in or not.</summary>
sealed class Client(GameServer server, MessageConnection connection, IPAddress address)
{
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    readonly SessionKey key = new(server.Settings);
    Faults? ownFaults;
    int isCalling;

    public MessageConnection Connection => connection;

    public IPAddress Address => address;

    /// <summary>How many were made over this line.</summary>
    public int Accounts { get; set; }

    /// <summary>Has said the first word; before it nothing is sent.</summary>
    public bool HasGreeted { get; private set; }

    /// <summary>The account's serial, 0 before the login.</summary>
    public long Account { get; set; }

    /// <summary>By which its machine asks for an account back; "" when it hasn't said.</summary>
    public string Device { get; set; } = "";

    /// <summary>The match into which this line has led its player back. A game that signs in again over it has lost its table, but no line.</summary>
    public long BackAt { get; set; }

    /// <summary>How often the server has looked around since this game's last word.</summary>
    public int SilentRounds { get; set; }

    /// <summary>How much it has asked since the server last looked around.</summary>
    public int Asked { get; set; }

    /// <summary>For how many rounds in a row it has asked as much as it may.</summary>
    public int FullRounds { get; set; }

    /// <summary>Its window is minimised.</summary>
    public bool IsAway { get; set; }

    /// <summary>Its own, or what holds for all.</summary>
    public Faults Faults => ownFaults ?? server.Faults;

    /// <summary>From now on this line is treated apart.</summary>
    public Faults OwnFaults => ownFaults ??= server.Faults with { };

    /// <summary>Hides account ids on this connection.</summary>
    public SessionKey Key => key;

    public LoginCipher Cipher { get; } = new(server.Settings);

    /// <summary>May be called on any thread.</summary>
    /// <returns>False for who stands in line already.</returns>
    public bool Calls() => Interlocked.Exchange(ref isCalling, 1) == 0;

    /// <summary>It is his turn, for one request. Who has more calls again, behind all others.</summary>
    public void Answer()
    {
        if (Asked == server.MostOfOneLine)
        {
            server.Plans.Add(pause, Answer);
            return;
        }

        Asked++;
        // What comes in from here on calls anew; all before it can be read.
        _ = Interlocked.Exchange(ref isCalling, 0);
        connection.Poll(most: 1);
    }

    public void Greet(List<ushort> words)
    {
        HasGreeted = true;
        key.Accept(words);
        Cipher.SetKey(key.Text);
    }

    /// <summary>First the greeting, then the login, then everything else.</summary>
    public bool May(Handler handler) => handler.Request == PROTOCOL.RQ_HANDSHAKE || (HasGreeted && (handler.BeforeLogin || Account != 0));

    public void Send(Response message)
    {
        Faults faults = Faults;
        if (!faults.Allows(message)) return;
        if (faults.Delay > TimeSpan.Zero) server.Plans.Add(faults.Delay, () => SendNow(message));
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
            server.Complain($"{message.GetType().Name} could not be sent: {problem.Message}");
            connection.Send(new rs_error { cmd = (int)Refusal.ServerFailed });
        }
    }
}
