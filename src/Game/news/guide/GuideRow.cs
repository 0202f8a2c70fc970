/*
 * Builds one clickable row of the guide's list from a table row: a numbered ball, two texts, an
 * arrow, and a tick if GuidePopupModel has the reward as taken.
 */
namespace Felthaven.Game.News.Guide;

/// <summary>A page of the guide in the list, with its title and description.</summary>
sealed class GuideRow : ListRow
{
    /// <summary>
    /// A step of 90 leaves a gap of 10 between rows, which are 80 high.
    /// </summary>
    public const int RowWidth = 976, Step = 90;

    const int RowHeight = 80, TextWide = 640;

    static readonly PlaneStyle plane = Planes.RowOnChalk with
    {
        Face = Palette.Chalk.MixedWith(Palette.ChalkControl, 0.6f),
        Side = Palette.ChalkSide,
        Depth = 4f,
    };

    public GuideRow(BS_GUIDETABLE row, int place) : base(isOnChalk: true)
    {
        Name = $"Guide {row.index}";
        Size = (RowWidth, RowHeight);
        PlainPlane = plane;
        // The balls repeat after fifteen: place 0 gives UI_BALL_01, 14 gives UI_BALL_15 and 15
        // gives UI_BALL_01 again.
        Children =
        [
            new Sprite($"UI_BALL_{place % 15 + 1:00}", 48, 48) { At = new(-442f, 2f) },
            new Label(Texts.Get(row.Title_Name_Local), TextStyles.Item.OnChalk())
            {
                Pivot = Pivot.Left,
                At = new(-398f, 16f),
                Sizing = TextSizing.Shrink,
                Size = (TextWide, 28),
            },
            new Label(Texts.Get(row.Title_Des_Local), TextStyles.Detail.OnChalk())
            {
                Pivot = Pivot.Left,
                At = new(-398f, -12f),
                Sizing = TextSizing.Shrink,
                Size = (TextWide, 22),
            },
            new Sprite("icon_forward", 30, 30) { Colour = Palette.QuietOnChalk, At = new(452f, 2f) },
        ];
        // Asks by the table's index, not by place. It is read only here, so a reward taken later
        // shows when the list is filled again.
        if (GuidePopupModel.Instant.IsRewarded(row.index)) Children = [new Sprite("check", 26, 26) { At = new(412f, 2f) }];
    }
}
