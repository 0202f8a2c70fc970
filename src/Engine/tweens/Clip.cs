using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Tweens;

/// <summary>
/// Several movements that belong together, with calls at set times:
/// <code>new Clip("FoundMatch", 1.2f) { Moves = [slide, glow], Calls = [new(0.5f, view.MoveInPrizeMoney)] }</code>
/// </summary>
public sealed class Clip(string name, float length) : ICopiedWithOwner
{
    Tween[] moves = [];
    ClipCall[] calls = [];

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; init; }

    /// <summary>
    /// Tweens on the objects that move. Their delays say when they begin; their own switches stay off, because the clip's time counts.
    /// Several tweens on one object have to stand in the order in which they play.
    /// </summary>
    public Tween[] Moves
    {
        get => moves;
        init
        {
            moves = value;
            foreach (Tween move in value) move.Enabled = false;
        }
    }

    public ClipCall[] Calls
    {
        get => calls;
        init => calls = [.. value.OrderBy(static call => call.At)];
    }

    /// <summary>Puts everything where the clip begins.</summary>
    internal void ShowStart()
    {
        for (int i = moves.Length - 1; i >= 0; i--) moves[i].Sample(0f, false);
    }

    internal void Show(float time)
    {
        foreach (Tween move in moves)
        {
            if (time >= move.Delay) move.Sample(move.Duration <= 0f ? 1f : (time - move.Delay) / move.Duration, false);
        }
    }
}

/// <summary>Calls an operation, or hands a text to <see cref="ClipPlayer.WhenTold"/>.</summary>
public sealed class ClipCall : ICopiedWithOwner
{
    public ClipCall(float at, Action operation) => (At, Operation) = (at, operation);

    public ClipCall(float at, string text) => (At, Text) = (at, text);

    public float At { get; }

    public Action? Operation { get; }

    public string Text { get; } = "";
}
