/*
 * Fills one fixed layout anew for whichever machine is looked at. Open and the tabs both end in
 * RewardInfo, which writes the prizes and the faces: a tab gets there through ActiveSlotMode,
 * while Open passes on the machine it was given. The list of rows also orders the symbols and
 * amounts, so all three are read with the same index.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Prizes;

/// <summary>All that a machine pays, row by row. The player can look at other machines here without leaving the current one.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/SlotInfoPopup")]
sealed partial class MoreSlotInfoPopupController : PopupController
{
    const int Columns = 2, Faces = 5;
    const float Edge = -480f, ColumnWidth = 244f, FirstRow = 152f, RowHeight = 76f, SpecialStep = 118f;

    /// <summary>
    /// Neighbours in this list stand side by side: even indexes go to the left column, odd ones to
    /// the right. Its length also decides how many symbols and amounts are made.
    /// </summary>
    static readonly SLOT_TREE_TYPE[] rows =
    [
        SLOT_TREE_TYPE.BAR3_3, SLOT_TREE_TYPE.ANYSEVEN, SLOT_TREE_TYPE.BAR2_3, SLOT_TREE_TYPE.ANYBAR,
        SLOT_TREE_TYPE.BAR1_3, SLOT_TREE_TYPE.ANY2, SLOT_TREE_TYPE.CHERRY3, SLOT_TREE_TYPE.ANY1,
    ];

    readonly PrizeAmount[] amounts =
        [.. rows.Select(static (_, i) => new PrizeAmount(TextStyles.Item.OnChalk(), 28, 72) { At = PlaceOf(i) + new Vector2(138f, 0f) })];
    readonly TreeSymbols[] symbols =
        [.. rows.Select(static (_, i) => new TreeSymbols(side: 36, step: 38f) { At = PlaceOf(i) + new Vector2(56f, 0f) })];
    readonly SpecialPrize[] special =
    [
        new(SLOT_TREE_TYPE.JACKPOT, SlotWinEffect.JackpotWin), new(SLOT_TREE_TYPE.ULTRAWIN, SlotWinEffect.UltraWin),
        new(SLOT_TREE_TYPE.MEGAWIN, SlotWinEffect.MegaWin), new(SLOT_TREE_TYPE.BIGWIN, SlotWinEffect.BigWin),
    ];

    /// <summary>
    /// The first face is 64 wide with its middle 32 right of Edge, so it starts in line with the
    /// labels. Steps of 76 leave 12 between faces.
    /// </summary>
    readonly Portrait[] faces =
        [.. Enumerable.Range(0, Faces).Select(static i => new Portrait("", 64) { At = new(Edge + 32f + 76f * i, -226f) })];
    readonly SceneObject row = new("Machines") { Position = new(0f, 250f, 0f) };

    /// <summary>
    /// Null until InitData first runs, then kept, so a later opening starts from the tab index it
    /// still holds.
    /// </summary>
    Tabs? machines;

    public MoreSlotInfoPopupController()
    {
        for (int i = 0; i < special.Length; i++) special[i].At = new(270f, 150f - SpecialStep * i);
        Window =
        [
            new PopUpPlane(1056, 608),
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.Prizes, Pivot = Pivot.Left, At = new(Edge, 250f) },
            row, .. amounts, .. symbols, .. special,
            new Label("", TextStyles.Label.Quiet()) { Key = Say.CharacterPieces, Pivot = Pivot.Left, At = new(Edge, -168f) },
            .. faces,
            new IconButton("icon_close") { Name = "Close", At = new(524f, 300f), Clicked = HideView },
        ];
    }

    protected override void InitData()
    {
        // Not made in the constructor: the tabs can be named by prices, which are known only once the data tables are loaded.
        if (machines == null)
        {
            machines = SlotModes.NewTabs();
            (machines.IsOnChalk, machines.Pivot, machines.Chosen) = (true, Pivot.Right, ActiveSlotMode);
            machines.At = new(470f, 0f);
            row.Add(machines.Object);
        }

        ActiveSlotMode(machines.Index);
    }

    [Hears(nameof(ReferenceManager.OpenSlotInfoPopup))]
    void Open(SlotMachineInfo info)
    {
        // Has to come first, because machines is null until InitData has run.
        ShowView();
        machines!.Index = SlotModes.TabOf(info.slotType);
        // Comes after the tab is set, so that the machine handed in decides what is shown in the
        // end.
        RewardInfo(info);
    }

    void ActiveSlotMode(int tab)
    {
        // A tab without a row leaves the shown prizes as they are.
        if (SlotModes.Row(tab) is { } machine) RewardInfo(new(machine));
    }

    void RewardInfo(SlotMachineInfo info)
    {
        // Without prizes nothing is touched, so the faces of the machine before stay too.
        if (info.Prizes is not { } prizes) return;
        for (int i = 0; i < rows.Length; i++)
        {
            symbols[i].Show(rows[i]);
            amounts[i].Set(SlotUtils.GetReelTreeSpriteName(prizes, SLOT_TREE_TYPE.BASIC), prizes[rows[i]].Amount);
        }

        foreach (SpecialPrize win in special) win.Set(prizes);
        BS_CHAR_GLOBAL[] characters = [.. info.Characters];
        for (int i = 0; i < faces.Length; i++)
        {
            // Places without a character are hidden, and characters after the fifth are left out.
            faces[i].On = i < characters.Length;
            if (faces[i].On) faces[i].Face = characters[i].Portrait_name;
        }
    }

    /// <summary>
    /// Index 5 gives column 1 and row 2: x is -480 + 244 = -236, and y is 152 - 2 * 76 = 0.
    /// </summary>
    static Vector2 PlaceOf(int i) => new(Edge + ColumnWidth * (i % Columns), FirstRow - RowHeight * (i / Columns));
}
