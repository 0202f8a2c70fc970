/*
 * Draws one game's record: its name, wins and losses, the percentage and a rail of the same share.
 * The constructor fixes the layout and the look for chalk or ink, and Show fills in the numbers
 * from a WinRate. It can be called again whenever they change. The ground is kept in a field
 * because Show chooses wording and colours by it.
 */
namespace Felthaven.Game.Profiles;

/// <summary>A game, and how often a player has won it.</summary>
sealed class WinTile : Slab
{
    static readonly PlaneStyle chalk = Planes.RowOnChalk with { Face = 0xE6DFD0, Side = Palette.ChalkSide, Depth = 4f };
    static readonly PlaneStyle ink = Planes.Panel with { Radius = Corner.Large, Side = 0x0F121A, Depth = 4f };
    static readonly Colour darkGreen = 0x0B6B4B, lightRed = 0xF2716B;

    readonly bool isOnChalk;
    readonly Label score, rate;
    readonly ThinRail rail;

    /// <param name="game">Key of its name.</param>
    /// <param name="ball">Sprite beside the name.</param>
    /// <param name="isOnChalk">True in a pop-up, where wins and losses have the same colour.</param>
    public WinTile(string game, string ball, int width, bool isOnChalk) : base(isOnChalk ? chalk : ink, width, 122)
    {
        this.isOnChalk = isOnChalk;
        // Margin of 18 at both sides. With a width of 200 the texts start at -82 and the rail, 82
        // wide, runs from 0 to 82, which leaves 82 for the percentage.
        float left = -width / 2f + 18f;
        Children =
        [
            new Sprite(ball, 34, 34) { At = new(left + 16f, 28f) },
            new Label("", isOnChalk ? TextStyles.Name.Quiet() : TextStyles.Name)
            {
                Key = game,
                Pivot = Pivot.Left,
                At = new(left + 44f, 28f),
                Sizing = TextSizing.Shrink,
                Size = (width - 76, 24),
            },
            score = new Label("", isOnChalk ? TextStyles.Number.OnChalk() : TextStyles.Number)
            {
                Pivot = Pivot.Left,
                At = new(left, -8f),
                Writing = { Markup = true },
            },
            rate = new Label("", TextStyles.Number) { Pivot = Pivot.Left, At = new(left, -36f) },
            rail = new ThinRail(width - 118) { Pivot = Pivot.Right, At = new(width / 2f - 18f, -36f) },
        ];
        if (isOnChalk) rail.Style = Planes.RailOnChalk;
    }

    public void Show(WinRate wins)
    {
        // Half won is already good: 1 of 2 gives 50 and green. A game never played has 0 percent
        // and so gets the red.
        Colour colour = wins.IsGood ? isOnChalk ? darkGreen : Palette.GoodLight : isOnChalk ? Palette.RedOnChalk : lightRed;
        // On chalk an unplayed game still shows its zeros and an empty rail; on ink a sentence
        // replaces them.
        bool isPlayed = isOnChalk || wins.Played > 0;
        score.Text = isOnChalk ? $"{wins.Wins} / {wins.Losses}"
            : isPlayed ? $"[37C98B]{wins.Wins}[-] / [F2716B]{wins.Losses}[-]"
            : $"[AEB4C2]{Texts.Get(Say.NotPlayedYet)}[-]";
        (rate.Text, rate.Colour) = (wins.Rate, colour);
        rate.On = rail.On = isPlayed;
        rail.Value = wins.Percent / 100f;
        rail.Bar.Fill!.Colour = colour;
    }
}
