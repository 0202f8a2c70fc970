using Felthaven.Server;

namespace Felthaven.Game.Tests.Together;

/// <summary>The connection of one game, which tests can disturb.</summary>
public sealed class Wire(Func<GameServer> server)
{
    readonly Queue<(double Due, Action Arrive)> underWay = new();
    readonly Queue<byte[]> held = new();
    readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);
    Action<byte[]>? toGame;
    Action<byte[]>? toServer;
    double now;

    /// <summary>Whether the server can't be reached.</summary>
    public bool IsRefused { get; set; }

    /// <summary>Whether the server's messages get lost, although the connection stands.</summary>
    public bool IsMute { get; set; }

    /// <summary>Whether the game's messages get lost, although the connection stands.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>Whether the game's messages are held back. They reach the server later, in order.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Seconds by which the server's messages arrive late.</summary>
    public double Delay { get; set; }

    /// <summary>Receives every message that reaches the game.</summary>
    public Action<Message>? Listener { get; set; }

    public int Calls { get; private set; }

    /// <summary>Names of all that the game has sent, in their order.</summary>
    public List<string> Asked { get; } = [];

    public Action<byte[]>? Join(Action<byte[]> game)
    {
        Calls++;
        if (IsRefused) return null;
        toGame = game;
        toServer = server().Join(Answer);
        return toServer == null ? null : Ask;

        void Ask(byte[] bytes)
        {
            if (bytes.Length > 0) Asked.Add(codec.Describe(bytes).Split(' ')[0]);
            if (IsHeld) held.Enqueue(bytes);
            else if (!IsDeaf) toServer?.Invoke(bytes);
        }

        void Answer(byte[] bytes)
        {
            if (IsMute) return;
            if (bytes.Length > 0 && Listener != null && codec.Read(bytes) is { } message) Listener(message);
            if (Delay > 0 || underWay.Count > 0) underWay.Enqueue((now + Delay, () => game(bytes)));
            else game(bytes);
        }
    }

    /// <summary>Returns a page of the server's website, or null.</summary>
    public byte[]? Fetch(string path) => IsRefused ? null : server().Website!.Fetch(path, server());

    /// <summary>Breaks the connection at both ends.</summary>
    public void Cut()
    {
        underWay.Clear();
        held.Clear();
        toGame?.Invoke([]);
        toServer?.Invoke([]);
    }

    /// <summary>Passes bytes to the game as if the server had sent them.</summary>
    public void Throw(byte[] bytes) => toGame?.Invoke(bytes);

    public void Pass(double seconds)
    {
        now += seconds;
        while (!IsHeld && held.TryDequeue(out byte[]? late)) toServer?.Invoke(late);
        while (underWay.TryPeek(out var next) && next.Due <= now) underWay.Dequeue().Arrive();
    }
}
