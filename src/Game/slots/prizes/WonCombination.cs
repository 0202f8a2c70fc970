/*
 * Pops up a bubble with the symbols of a winning row and the amount paid. Show fills it, turns it
 * into view and schedules Hide, which can also be called earlier. It starts hidden.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Prizes;

/// <summary>A bubble that shows for a moment which row of symbols has just paid, and how much.</summary>
public sealed class WonCombination : Widget
{
    const float TurnTime = 0.2f, StayTime = 2.5f;

    readonly TreeSymbols symbols = new(side: 36, step: 38f) { At = new(-64f, 2f) };
    readonly PrizeAmount amount = new(TextStyles.Item.OnChalk(), 30, 80) { At = new(14f, 2f) };
    readonly RotationTween turn = new() { Enabled = false };

    public WonCombination()
    {
        Size = (264, 56);
        With = [turn];
        Children = [symbols, amount];
        On = false;
    }

    public void Show(SLOT_TREE_TYPE tree, string picture, long paid)
    {
        On = symbols.Show(tree);
        // A tree without a symbol picture hides the bubble, even one still showing, and schedules
        // nothing.
        if (!On) return;
        amount.Set(picture, paid);
        // Turning from 90 degrees about the x axis starts the bubble edge-on, so it seems to
        // unfold.
        TweenUtils.Set(turn, new Vector3(90f, 0f, 0f), Vector3.Zero, TurnTime, Curve.EaseOut);
        CallLater(Hide, StayTime);
    }

    public void Hide() => On = false;

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Chalk, Area, Colour);
}
