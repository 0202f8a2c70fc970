/*
 * Lists the character sets from the game's tables in a scrolling grid, two to a line. The
 * constructor builds the window with an empty grid; InitData fills it with one SetBonus row per
 * set. Open only shows the view, as the content doesn't depend on who asks.
 */
namespace Felthaven.Game.Characters;

/// <summary>All sets that a team can form, and the bonus of each.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Character/CharSetInfoPopup")]
sealed partial class CharSetInfoPopupController : PopupController
{
    const int PerLine = 2;
    const float Step = 500f, Line = 96f, CardsAside = -156f;
    const int ClothWidth = 1016, ClothHeight = 408;

    /// <summary>
    /// Half a step to the left centres two columns, and CardsAside moves them further: -250 - 156 =
    /// -406 for the grid's position.
    /// </summary>
    readonly Grid grid = new(Step, Line, PerLine) { At = new(-Step / 2f + CardsAside, 0f) };
    readonly ScrollArea area = new(ClothWidth, ClothHeight) { View = { Margin = new(0f, Space.Gap) } };

    public CharSetInfoPopupController()
    {
        area.Children = [grid];
        area.Panel.Softness = new(0f, 12f);
        Window =
        [
            new PopUpPlane(1056, 640),
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.Sets, Pivot = Pivot.Left, At = new(-492f, 274f) },
            new Label("", TextStyles.Body.OnChalk())
            {
                Key = Say.WhatASetDoes,
                Pivot = Pivot.Left,
                At = new(-492f, 234f),
                Sizing = TextSizing.Shrink,
                Size = (984, 28),
            },
            new SceneObject("Cloth") { Children = [new TableBed(Palette.EightBall, ClothWidth, ClothHeight), area] },
            MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large)
            {
                Width = 240,
                At = new(0f, -266f),
                Clicked = HideView,
            },
            new IconButton("icon_close") { Name = "Close", At = new(524f, 316f), Clicked = HideView },
        ];
    }

    protected override void InitData()
    {
        // The rows are made only while the grid is empty and are kept from then on; filling again
        // would show each set twice. Sorting by index fixes their order, whatever order the table
        // has.
        if (grid.Object.Children.Count == 0) grid.Fill(TableUtil.All<BS_CHAR_SET>().OrderBy(static set => set.index), NewRow);
        area.View.ToStart();
    }

    [Hears(nameof(ReferenceManager.OpenCharSetInfoPopup))] void Open() => ShowView();

    static SceneObject NewRow(BS_CHAR_SET set)
    {
        SetBonus row = new(width: 300);
        row.Show(set);
        return row;
    }
}
