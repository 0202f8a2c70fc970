/*
 * Builds one panel whose contents SetPrizeData replaces for each machine. That call stores the
 * machine, fills the card, the big wins and the faces from it, and then starts the card's turning
 * and the slide. From there the card keeps itself going: two methods take turns as the callback of
 * one rotation tween, and the symbols change between them. Until a machine is set, nothing turns
 * and the help button does nothing.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Prizes;

/// <summary>
/// What a machine pays: a card that shows another row of symbols every few seconds, the three big wins, and the characters whose pieces can
/// be won.
/// </summary>
sealed class SlotPrizeInfoVP : Widget
{
    const int PanelWidth = 296, PanelHeight = 592, Faces = 5;
    const float CardTime = 3f, TurnTime = 0.5f, SlideTime = 0.24f;

    /// <summary>
    /// Static because the static lambdas in the field initializers below place their widgets with
    /// it, and those cannot reach an instance.
    /// </summary>
    static readonly Sheet sheet = new(PanelWidth, PanelHeight);
    static readonly Vector3 straight = Vector3.Zero, edgeOn = new(90f, 0f, 0f);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };

    readonly TreeSymbols symbols = new(side: 36, step: 38f) { At = new(-61f, 2f) };
    readonly PrizeAmount basic = new(TextStyles.SmallCard.OnChalk(), 30, 76) { At = new(18f, 2f) };
    readonly RotationTween twBasic = new() { Enabled = false };
    readonly PositionTween slide = new() { Enabled = false };
    /// <summary>
    /// The rows stand at 220, 308 and 396. The constructor repeats this formula for the balls, so
    /// both have to change together.
    /// </summary>
    readonly (SLOT_TREE_TYPE Tree, PrizeAmount Gold, PrizeAmount Item)[] special =
    [
        .. new[] { SLOT_TREE_TYPE.ULTRAWIN, SLOT_TREE_TYPE.MEGAWIN, SLOT_TREE_TYPE.BIGWIN }.Select(static (tree, i) => (
            tree,
            new PrizeAmount(TextStyles.Rank, 28, 68) { At = sheet.Place(100, 220 + 88 * i) },
            new PrizeAmount(TextStyles.Rank, 28, 52) { At = sheet.Place(210, 220 + 88 * i) })),
    ];
    /// <summary>
    /// Faces 44 wide in steps of 51 leave 7 between them and run from 24 to 272, which is the same
    /// margin of 24 on both sides of the panel.
    /// </summary>
    readonly Portrait[] faces =
        [.. Enumerable.Range(0, Faces).Select(static i => new Portrait("", 44) { At = sheet.Place(46 + 51 * i, 530) })];

    SlotMachineInfo? slotInfo;
    /// <summary>
    /// Kept when the machine changes, so the card of the next machine also starts with another row
    /// of symbols.
    /// </summary>
    SLOT_TREE_TYPE shown;

    public SlotPrizeInfoVP()
    {
        Size = (PanelWidth, PanelHeight);
        // The slide moves this inner object and not the widget, whose own place stays free for its
        // owner to set.
        SceneObject content = new("Content")
        {
            Components = [slide],
            Children =
            [
                new Slab(plane, PanelWidth, PanelHeight),
                new Label("", TextStyles.Item) { Key = Say.Prizes, Pivot = Pivot.Left, At = sheet.Place(24, 38) },
                new IconButton("icon_help", side: 44) { Name = "All prizes", At = sheet.Place(258, 38), Clicked = OnEventHelpButton },
                new ChalkPlane(264, 92) { Name = "Basic prize", At = sheet.Place(148, 122), With = [twBasic], Children = [symbols, basic] },
                .. special.SelectMany(static (row, i) => new SceneObject[] { Ball(row.Tree, 220 + 88 * i), row.Gold, row.Item }),
                new Box(Palette.Ink3, 248, 2) { At = sheet.Place(148, 451) },
                new Label("", TextStyles.Label with { Colour = Palette.QuietOnInk })
                {
                    Key = Say.CharacterPieces,
                    Pivot = Pivot.Left,
                    At = sheet.Place(24, 478),
                },
                .. faces,
            ],
        };
        Children = [content];
    }

    /// <summary>Shows the prizes of another machine, which slide in from the left.</summary>
    public void SetPrizeData(SlotMachineInfo info)
    {
        // Stored first, since the three fill methods read the machine from this field.
        slotInfo = info;
        ChangeBasicTree();
        InitSpecialTree();
        InitCharIcon();
        // Starts the cycle over even if the card is in mid-turn, so a new machine's first prize is
        // seen for the full CardTime.
        FirstBasicTreeRotation();
        // Starts one panel width and the edge margin to the left of its place, and ends at zero.
        TweenUtils.Set(slide, new Vector3(-PanelWidth - Space.Edge, 0f, 0f), Vector3.Zero, SlideTime, Curve.EaseOut);
    }

    /// <summary>
    /// Draws nothing, as the background is the slab inside the content and has to slide along with
    /// it.
    /// </summary>
    protected override void Paint(Canvas canvas) { }

    static Sprite Ball(SLOT_TREE_TYPE tree, float down)
    {
        string picture = tree switch
        {
            SLOT_TREE_TYPE.ULTRAWIN => "reel_ultra_small",
            SLOT_TREE_TYPE.MEGAWIN => "reel_mega_small",
            _ => "reel_big_small",
        };
        return new Sprite(picture, 60, 60) { At = sheet.Place(50, down) };
    }

    void OnEventHelpButton()
    {
        if (slotInfo != null) ReferenceManager.ShowSlotInfoPopup(slotInfo);
    }

    /// <summary>Never picks the same prize twice in a row, or the card would seem to turn for nothing.</summary>
    void ChangeBasicTree()
    {
        if (slotInfo?.Prizes is not { } prizes) return;
        // At least two basic trees are needed: with only the shown one, nothing would be left to
        // pick from.
        SLOT_TREE_TYPE[] others = [.. TreeSymbols.Basic.Where(tree => tree != shown)];
        shown = others[Stage.Random.Whole(0, others.Length)];
        symbols.Show(shown);
        basic.Set(SlotUtils.GetReelTreeSpriteName(prizes, SLOT_TREE_TYPE.BASIC), prizes[shown].Amount);
    }

    void InitSpecialTree()
    {
        if (slotInfo?.Prizes is not { } prizes) return;
        foreach ((SLOT_TREE_TYPE tree, PrizeAmount gold, PrizeAmount item) in special)
        {
            // The two amounts of a row differ in picture and number: the left one has the picture
            // of the basic prize with Amount, the right one the picture of the win itself with
            // ItemAmount.
            gold.Set(SlotUtils.GetReelTreeSpriteName(prizes, SLOT_TREE_TYPE.BASIC), prizes[tree].Amount);
            item.Set(SlotUtils.GetReelTreeSpriteName(prizes, tree), prizes[tree].ItemAmount);
        }
    }

    void InitCharIcon()
    {
        // Without a machine the list is empty, which hides all the faces.
        BS_CHAR_GLOBAL[] characters = [.. slotInfo?.Characters ?? []];
        for (int i = 0; i < faces.Length; i++)
        {
            faces[i].On = i < characters.Length;
            if (faces[i].On) faces[i].Face = characters[i].Portrait_name;
        }
    }

    void FirstBasicTreeRotation()
    {
        TweenUtils.Set(twBasic, straight, edgeOn, TurnTime, Curve.Linear);
        twBasic.Delay = CardTime;
        // Set puts this callback in place of the one before, so a restart by SetPrizeData does not
        // leave two cycles running.
        twBasic.Finished.Set(SecondBasicTreeRotation);
    }

    void SecondBasicTreeRotation()
    {
        // The card is at 90 degrees now and shows only its edge, so the symbols can change unseen
        // before it turns back.
        ChangeBasicTree();
        TweenUtils.Set(twBasic, edgeOn, straight, TurnTime, Curve.Linear);
        twBasic.Finished.Set(FirstBasicTreeRotation);
    }
}
