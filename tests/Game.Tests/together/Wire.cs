using Felthaven.Server;

namespace Felthaven.Game.Tests.Together;

/// <summary>The line of one game, for tests that spoil it.</summary>
public sealed class Wire(Func<GameServer> server)
{
    readonly Queue<(double Due, Action Arrive)> underWay = new();
    readonly Queue<byte[]> held = new();
    readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);
    Action<byte[]>? toGame;
    Action<byte[]>? toServer;
    double now;

    /// <summary>Nobody answers the call.</summary>
    public bool IsRefused { get; set; }

    /// <summary>The line stands, but nothing comes back.</summary>
    public bool IsMute { get; set; }

    /// <summary>The line stands, but nothing arrives at the server.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>The server stands still, or the line does: what is said meanwhile arrives later, in its order.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Seconds that each answer needs.</summary>
    public double Delay { get; set; }

    /// <summary>Hears with the game whatever the server says.</summary>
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

    /// <summary>A page of the server's website.</summary>
    public byte[]? Fetch(string path) => IsRefused ? null : server().Website!.Fetch(path, server());

    /// <summary>Both ends lose the line.</summary>
    public void Cut()
    {
        underWay.Clear();
        held.Clear();
        toGame?.Invoke([]);
        toServer?.Invoke([]);
    }

    /// <summary>As if the server had sent it.</summary>
    public void Throw(byte[] bytes) => toGame?.Invoke(bytes);

    public void Pass(double seconds)
    {
        now += seconds;
        while (!IsHeld && held.TryDequeue(out byte[]? late)) toServer?.Invoke(late);
        while (underWay.TryPeek(out var next) && next.Due <= now) underWay.Dequeue().Arrive();
    }
}
