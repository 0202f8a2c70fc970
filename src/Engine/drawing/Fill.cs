namespace Felthaven.Engine.Drawing;

public enum FillKind : byte { Whole, FromLeft, FromRight, FromBottom, FromTop, Clockwise, Counterclockwise }

/// <summary>How much of a picture shows: bars fill from an edge, timers around their middle, beginning at the top.</summary>
public readonly record struct Fill(FillKind Kind, float Amount)
{
    internal bool ShowsAll => Kind == FillKind.Whole || Amount >= 1;

    internal bool ShowsNothing => Kind != FillKind.Whole && !(Amount > 0);

    internal bool IsRound => Kind is FillKind.Clockwise or FillKind.Counterclockwise;
}
