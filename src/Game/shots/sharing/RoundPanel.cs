/*
 * Shows the likes that its owner sets and counts down to the end of the round by itself. The end
 * is read from SharedShots on each frame, so a new round needs no call here.
 */
namespace Felthaven.Game.Shots.Sharing;

/// <summary>Shows how many likes the leading shot has, and how long the round still lasts.</summary>
sealed class RoundPanel : Component
{
    readonly Label likes = new("", TextStyles.LeadCard with { EvenDigits = true })
    {
        Name = "Most likes",
        Pivot = Pivot.Left,
        At = new(-66f, 30f),
    };
    readonly Label time = new("", TextStyles.SmallCard with { EvenDigits = true })
    {
        Name = "Round",
        Pivot = Pivot.Left,
        At = new(-124f, -61f),
        Sizing = TextSizing.Shrink,
        Size = (248, 34),
    };

    /// <summary>
    /// The whole seconds last written. It starts at -1, which no time still left can equal, so the
    /// first frame of a running round writes the text.
    /// </summary>
    long shown = -1;

    public RoundPanel() => Children =
    [
        new Label("", TextStyles.Label) { Key = Say.MostLikes, Colour = Palette.QuietOnInk, Pivot = Pivot.Left, At = new(-124f, 79f) },
        new Sprite("heart", 46, 46) { Colour = Palette.RedLight, At = new(-102f, 29f) },
        likes,
        new Label("", TextStyles.Label)
        {
            Key = Say.RoundEndsIn,
            Colour = Palette.QuietOnInk,
            Pivot = Pivot.Left,
            At = new(-124f, -31f),
            Sizing = TextSizing.Shrink,
            Size = (248, 24),
        },
        time,
    ];

    public int Likes
    {
        set => likes.Text = AmountText.ConvertNumberText(value);
    }

    protected override void OnFrame()
    {
        TimeSpan left = SharedShots.Instant.globalShareShotBaseInfoConfig.remainRoundDateTime - Clock.Wall.DateTime;
        // Skips frames within the same second: 125.9 and 125.2 both cut to 125, so the text is
        // built only once for them.
        if ((long)left.TotalSeconds == shown) return;
        shown = (long)left.TotalSeconds;
        time.Text = RemainingTime.ParseRemainingTime(left);
    }
}
