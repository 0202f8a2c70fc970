/*
 * Adds stars, a mark of ownership and a sign for legends to the ordinary cue card. The library's
 * list shows different cues on the same card, so Set has to write every part for both cases.
 */
namespace Felthaven.Game.Collection;

/// <summary>A cue in the collection, dark if the player doesn't own it.</summary>
sealed class CollectedCueCard : CueCard
{
    readonly GradeStars stars = new(20, step: 18f) { Pivot = Pivot.Left, At = Sheet.Place(16, 440) };
    readonly Sprite tick = new("check", 22, 22) { At = Sheet.Place(27, 484) };
    readonly Label owned = new("", TextStyles.Name) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (140, 26) };
    readonly Sprite legend = new("ball_legend", 38, 38) { At = Sheet.Place(155, 32) };

    public CollectedCueCard() : base(clothHeight: 356f) => Children = [stars, tick, owned, legend];

    public void Set(CueData cue)
    {
        // Refreshed first, because everything below that depends on ownership reads it from the
        // cue.
        cue.Owned = CueModel.isOwnedFromCueIndex(cue.Index);
        IsInTheDark = !cue.Owned;
        base.Set(cue);
        stars.Set(cue);
        tick.On = cue.Owned;
        owned.Text = Wording.ItemOwned(cue.Owned);
        owned.Colour = cue.Owned ? Palette.Chalk : Palette.QuietOnInk;
        // Without the tick, the text moves left from 42 to 16 to fill its place.
        owned.At = Sheet.Place(cue.Owned ? 42 : 16, 484);
        legend.On = cue.Rareness == (int)CueRareness.Legend;
    }
}
