/*
 * Shows how many pieces of a cue the player has, on a card with the stars and figures of the whole
 * cue. Set switches between two states: a count beside a piece while IsReady is false, and a
 * button with a check mark once it is true. The card only reports presses through Pressed; its
 * owner decides what they do.
 */
namespace Felthaven.Game.Cues.Equipment;

/// <summary>
/// Pieces of a cue, shown as the cue that they will be. Once there are enough, a press makes the cue, unless the player owns it already.
/// </summary>
sealed class CuePieceCard : CueCard
{
    const string PieceSprite = UIDefine.Post_CuePieceSprite;

    readonly MenuButton make = new("") { Icon = PieceSprite, Width = 152, At = Sheet.Place(92, 468) };
    readonly Sprite piece = new(PieceSprite, 30, 30);
    readonly Label count = new("", TextStyles.Money with { EvenDigits = true }) { Pivot = Pivot.Left };
    readonly Sprite completed = new("UI_BALL_00", 50, 50)
    {
        Name = "Completed",
        At = Sheet.Place(168, 14),
        Children = [new Sprite("check", 28, 28)],
    };

    readonly GradeStars stars = new(18, step: 16.4f) { Pivot = Pivot.Left, At = Sheet.Place(16, 413) };
    readonly CueFigures figures = new(152, perLine: 2) { At = Sheet.Place(18, 280) };
    readonly Sprite tick = new("check", 18, 18);
    readonly Label owned = new("", TextStyles.Caption)
    {
        Key = Say.Owned,
        Pivot = Pivot.Right,
        At = Sheet.Place(168, 413),
        Sizing = TextSizing.Shrink,
        Size = (60, 22),
    };

    public CuePieceCard()
    {
        Foot = 66f;
        Children = [stars, figures, tick, owned, make, piece, count, completed];
    }

    /// <summary>
    /// Null until the first Set, so a handler in Pressed may read it only after that.
    /// </summary>
    public CuePieceData CurrentCuePieceData { get; private set; } = null!;

    /// <summary>Called when the player presses the card or its button.</summary>
    public Action? Pressed
    {
        // The card and its button share one action, so it doesn't matter which of them is hit.
        set => Clicked = make.Clicked = value;
    }

    public void Set(CuePieceData pieces)
    {
        const float Gap = 8f;
        CurrentCuePieceData = pieces;
        base.Set(pieces);
        stars.Set(pieces);
        figures.Set(pieces.Whole);
        tick.On = owned.On = pieces.IsCueOwned;
        // Puts the tick 13 units left of the word, which is aligned right and shrunk to at most 60
        // units. A word of 45 units moves it by 58, one of 80 units by 73.
        tick.At = owned.At - new Vector2(MathF.Min(owned.Writing.Width, owned.Width) + 13f, 0f);
        make.Name = $"Make {pieces.Index}";
        make.On = completed.On = pieces.IsReady;
        piece.On = count.On = !pieces.IsReady;
        make.Text = count.Text = $"{pieces.CurrAmount}/{pieces.CompleteAmount}";
        // Centres piece, gap and count as one group. It measures the count's writing, so the text
        // has to be set before. A count of 42 units makes a group of 30 + 8 + 42 = 80.
        float left = (CardWidth - piece.Width - Gap - count.Writing.Width) / 2f;
        piece.At = Sheet.Place(left + piece.Width / 2f, 468);
        count.At = Sheet.Place(left + piece.Width + Gap, 468);
    }
}
