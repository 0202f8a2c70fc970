namespace Felthaven.Game.Tests.Net.Session;

/// <summary>The other end of the game's line, in the test's hands: it hears every request and answers only what the test says.</summary>
sealed class OtherEnd : ServerRoad
{
    readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);
    MessageConnection? line;

    public List<Message> Heard { get; } = [];

    /// <summary>Nobody is there.</summary>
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

    /// <summary>What has come since the last look, without signs of life.</summary>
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
