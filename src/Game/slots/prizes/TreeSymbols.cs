using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Prizes;

/// <summary>What the reels have to show for a prize: three symbols in a row, or one or two cherries on any reels.</summary>
sealed class TreeSymbols : Widget
{
    readonly float step;
    readonly Label anywhere;
    string symbol = "";

    /// <param name="side">Of a symbol.</param>
    /// <param name="step">From one symbol to the next.</param>
    public TreeSymbols(int side, float step)
    {
        this.step = step;
        Size = ((int)(side + 2f * step), side);
        anywhere = new Label("", TextStyles.Name.OnChalk())
        {
            At = new(-step / 2f, 0f),
            Sizing = TextSizing.Shrink,
            Size = ((int)(side + step) - 8, side),
        };
        Children = [anywhere];
    }

    public static IReadOnlyList<SLOT_TREE_TYPE> Basic { get; } =
    [
        SLOT_TREE_TYPE.BAR1_3, SLOT_TREE_TYPE.BAR2_3, SLOT_TREE_TYPE.BAR3_3, SLOT_TREE_TYPE.CHERRY3, SLOT_TREE_TYPE.JACKPOT,
        SLOT_TREE_TYPE.ANYBAR, SLOT_TREE_TYPE.ANY1, SLOT_TREE_TYPE.ANY2, SLOT_TREE_TYPE.ANYSEVEN,
    ];

    /// <summary>The picture of the symbol that a prize needs; empty for the smallest prize, which needs none.</summary>
    public static string Of(SLOT_TREE_TYPE tree) => tree switch
    {
        SLOT_TREE_TYPE.BAR1_3 => "reel_bar01_small",
        SLOT_TREE_TYPE.BAR2_3 => "reel_bar02_small",
        SLOT_TREE_TYPE.BAR3_3 => "reel_bar03_small",
        SLOT_TREE_TYPE.BIGWIN => "reel_big_small",
        SLOT_TREE_TYPE.MEGAWIN => "reel_mega_small",
        SLOT_TREE_TYPE.ULTRAWIN => "reel_ultra_small",
        SLOT_TREE_TYPE.CHERRY3 or SLOT_TREE_TYPE.ANY1 or SLOT_TREE_TYPE.ANY2 => "reel_cherry_small",
        SLOT_TREE_TYPE.JACKPOT => "reel_joker_small",
        SLOT_TREE_TYPE.ANYBAR => "reel_bar_any_small",
        SLOT_TREE_TYPE.ANYSEVEN => "reel_7_any_small",
        _ => "",
    };

    /// <summary>Returns false for the smallest prize, which needs no symbol.</summary>
    public bool Show(SLOT_TREE_TYPE tree)
    {
        int single = tree switch { SLOT_TREE_TYPE.ANY1 => 1, SLOT_TREE_TYPE.ANY2 => 2, _ => 0 };
        anywhere.On = single > 0;
        anywhere.Text = Say.Any(single);
        symbol = Of(tree);
        return symbol.Length > 0;
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        for (int i = anywhere.On ? 2 : 0; i < 3; i++)
            canvas.Sprite(symbol, new Rect(area.Left + i * step, area.Bottom, area.Height, area.Height), Colour);
    }
}
