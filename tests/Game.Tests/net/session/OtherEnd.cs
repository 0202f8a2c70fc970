namespace Felthaven.Game.Tests.Net.Session;

/// <summary>
/// The server's end of the connection, played by the test: it records every request and answers only what the test sends.
/// </summary>
sealed class OtherEnd : ServerAccess
{
    readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);
    MessageConnection? serverSide;

    public List<Message> Heard { get; } = [];

    public bool IsConnected
    {
        get
        {
            serverSide?.Poll();
            return serverSide is { IsConnected: true };
        }
    }

    public override void Connect(MessageConnection connection) => connection.Connect(game =>
    {
        serverSide = new(codec, static _ => true);
        serverSide.Received += Heard.Add;
        return serverSide.Accept(game);
    });

    public void Send(Response message) => serverSide!.Send(message);

    /// <summary>Names of the requests that have come since the last call, without keep-alives.</summary>
    public string[] Take()
    {
        serverSide?.Poll();
        string[] names = [.. Heard.Where(static message => message is not rq_alive).Select(static message => message.GetType().Name)];
        Heard.Clear();
        return names;
    }

    public int TakeAlives()
    {
        serverSide?.Poll();
        return Heard.RemoveAll(static message => message is rq_alive);
    }
}
