namespace Felthaven.Game.Tests.Net.Session;

/// <summary>
/// The server's end of the connection, played by the test: it records every request and answers only what the test sends.
/// </summary>
sealed class OtherEnd : ServerAccess
{
    readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);
    MessageConnection? line;

    public List<Message> Heard { get; } = [];

    /// <summary>Whether connecting fails, as if there were no server.</summary>
    public bool Refuses { get; set; }

    public int Calls { get; private set; }

    public bool IsConnected
    {
        get
        {
            line?.Poll();
            return line is { IsConnected: true };
        }
    }

    public override void Connect(MessageConnection connection) => connection.Connect(game =>
    {
        Calls++;
        if (Refuses) return null;
        line = new(codec, static _ => true);
        line.Received += Heard.Add;
        return line.Accept(game);
    });

    public void Send(Response message) => line!.Send(message);

    public void HangUp() => line!.Disconnect();

    /// <summary>Names of the requests that have come since the last call, without signs of life.</summary>
    public string[] Take()
    {
        line?.Poll();
        string[] names = [.. Heard.Where(static message => message is not rq_alive).Select(static message => message.GetType().Name)];
        Heard.Clear();
        return names;
    }

    public int TakeAlives()
    {
        line?.Poll();
        return Heard.RemoveAll(static message => message is rq_alive);
    }
}
