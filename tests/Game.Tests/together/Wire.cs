using Felthaven.Server;

namespace Felthaven.Game.Tests.Together;

/// <summary>The connection of one game, which tests can disturb. As with TCP, messages arrive in order.</summary>
/// <param name="server">Returns the current server.</param>
/// <param name="latency">Seconds from a request to its answer, on average.</param>
/// <param name="random">Decides how much longer or shorter each message takes.</param>
public sealed class Wire(Func<GameServer> server, double latency, Random random)
{
    readonly Lane toGame = new(latency / 2, random), toServer = new(latency / 2, random);
    readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);
    Action<byte[]>? game;
    Action<byte[]>? host;

    /// <summary>Whether the server can't be reached.</summary>
    public bool IsRefused { get; set; }

    /// <summary>Whether the server's messages get lost, although the connection stands.</summary>
    public bool IsMute { get; set; }

    /// <summary>Whether the game's messages get lost, although the connection stands.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>Whether the game's messages are held back. They reach the server later, in order.</summary>
    public bool IsHeld { get => toServer.IsHeld; set => toServer.IsHeld = value; }

    /// <summary>Seconds by which the server's messages arrive later than usual.</summary>
    public double Delay { get => toGame.Delay; set => toGame.Delay = value; }

    /// <summary>Receives every message that the server sends to the game.</summary>
    public Action<Message>? Listener { get; set; }

    public int Attempts { get; private set; }

    /// <summary>Names of all that the game has sent, in their order.</summary>
    public List<string> Asked { get; } = [];

    public Action<byte[]>? Join(Action<byte[]> receiver)
    {
        Attempts++;
        if (IsRefused) return null;
        Action<byte[]>? entrance = server().ConnectInProcess(Answer);
        (game, host) = (receiver, entrance);
        return entrance == null ? null : Ask;

        void Ask(byte[] bytes)
        {
            if (bytes.Length > 0) Asked.Add(codec.Describe(bytes).Split(' ')[0]);
            if (!IsDeaf) toServer.Send(() => entrance(bytes));
        }

        void Answer(byte[] bytes)
        {
            if (IsMute) return;
            if (bytes.Length > 0 && Listener != null && codec.Read(bytes) is { } message) Listener(message);
            toGame.Send(() => receiver(bytes));
        }
    }

    /// <summary>Returns a page of the server's website, or null.</summary>
    public byte[]? Fetch(string path) => IsRefused ? null : server().Website!.Fetch(path, server());

    /// <summary>Breaks the connection at both ends.</summary>
    public void Cut()
    {
        toGame.Clear();
        toServer.Clear();
        game?.Invoke([]);
        host?.Invoke([]);
    }

    /// <summary>Passes bytes to the game as if the server had sent them.</summary>
    public void Throw(byte[] bytes) => game?.Invoke(bytes);

    public void Pass(double seconds)
    {
        toServer.Pass(seconds);
        toGame.Pass(seconds);
    }

    /// <summary>One direction of the connection.</summary>
    sealed class Lane(double time, Random random)
    {
        readonly Queue<(double Due, Action Arrive)> underWay = new();
        double now, last;

        public bool IsHeld { get; set; }

        public double Delay { get; set; }

        public void Send(Action arrive)
        {
            // No message overtakes another.
            last = Math.Max(last, now + Delay + (time * (0.75 + (0.5 * random.NextDouble()))));
            underWay.Enqueue((last, arrive));
        }

        public void Pass(double seconds)
        {
            now += seconds;
            while (!IsHeld && underWay.TryPeek(out var next) && next.Due <= now) underWay.Dequeue().Arrive();
        }

        public void Clear()
        {
            underWay.Clear();
            last = now;
        }
    }
}
