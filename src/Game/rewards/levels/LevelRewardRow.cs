/*
 * Draws one level's reward as a row that is taken, open for collecting, or neither. The
 * constructor settles the colours and builds the children from the reward and the two flags, so a
 * change of state needs a new row. Paint then draws what lies behind the children: the line of
 * progress, the background and, for a cue, its cloth and texture. A press of the button in an open
 * row hands the reward to Collected.
 */
namespace Felthaven.Game.Rewards.Levels;

/// <summary>The reward of one level, beside a line that shows how far the player has come.</summary>
sealed class LevelRewardRow : Widget
{
    /// <summary>
    /// Step is the distance from one row to the next, which leaves a gap of 110 - 102 = 8 between
    /// backgrounds. The widget itself is a full Step high, so that the line at the left runs
    /// through the gap without a break.
    /// </summary>
    public const int RowWidth = 976, RowHeight = 102, Step = 110;

    /// <summary>Left edge of the row's background, and place and width of the line beside it.</summary>
    const float PlaneLeft = 76f, WayRight = 30f, WayWidth = 8f;

    /// <summary>
    /// Must stay above cuePlace, which uses it, because static fields are initialised in the order
    /// in which they are written.
    /// </summary>
    static readonly Sheet sheet = new(RowWidth, Step);
    static readonly PlaneStyle locked = Planes.RowOnChalk with
    {
        Face = Palette.Chalk.MixedWith(Palette.ChalkControl, 0.6f),
        Side = Palette.ChalkSide,
        Depth = 4f,
    };
    /// <summary>
    /// Index 0 is for money and the grades follow from 1, so a cue's rareness marks are the index
    /// as they stand. In cueCloths, which has no entry for money, the same marks need one taken
    /// off.
    /// </summary>
    static readonly PlaneStyle[] open = [.. new[] { Palette.Rare }.Concat(Palette.Grades).Select(static colour =>
        Planes.Cloth(colour, Corner.Large) with { Side = colour.MixedWith(Palette.Ink0, 0.5f), Depth = 5f })];
    static readonly PlaneStyle darkCloth = new() { Radius = 14f, Face = Palette.Ink0.WithAlpha(0.28f) };
    static readonly PlaneStyle[] cueCloths = [.. Palette.Grades.Select(static colour => Planes.Cloth(colour, 14f))];
    static readonly PlaneStyle way = new() { Radius = 0f, Face = Palette.Ink2 },
        wayAhead = new() { Radius = 0f, Face = Palette.ChalkControl };
    static readonly LeaningCue leaning = new(angle: 3.5f, length: 900f);
    static readonly Rect cuePlace = Rect.Centred(sheet.Place(354f, 51f), 244f, 74f);

    readonly LevelReward reward;
    readonly bool isOpen;
    readonly Texture? cue;
    readonly PlaneStyle style, cueCloth = darkCloth;

    /// <param name="reward">The reward to show.</param>
    /// <param name="isReached">Whether the player has reached the level.</param>
    /// <param name="isOpen">Whether this is the next reward to collect.</param>
    public LevelRewardRow(LevelReward reward, bool isReached, bool isOpen)
    {
        (this.reward, this.isOpen) = (reward, isOpen);
        Size = (RowWidth, Step);
        Colour ink = isOpen ? Palette.Chalk : reward.IsTaken ? Palette.QuietOnChalk : Palette.Ink0;
        // The first prize decides the kind of row. If it is a cue, the row shows that cue alone;
        // otherwise each prize gets a picture and an amount, and an empty list leaves the middle
        // bare.
        CueData? shown = reward.Prizes is [{ Kind: ObtainedKind.Cue } first, ..]
            ? CueModel.CreateShopCueData(first.Index, first.Value)
            : null;
        cue = shown?.Image;
        // An open row has the colour of the cue's rareness already, so there the cue lies on a dark cloth.
        if (shown != null && !isOpen) cueCloth = cueCloths[CueUtils.CueRarenessMarks(shown.Rareness) - 1];
        // Being taken comes before being open here. A level that is reached but has to wait for an
        // earlier reward gets the locked style too.
        style = reward.IsTaken ? Planes.RowOnChalk : isOpen ? open[shown == null ? 0 : CueUtils.CueRarenessMarks(shown.Rareness)] : locked;
        Children =
        [
            new Label(LevelText.Of(reward.Level), TextStyles.SmallCard with { Colour = ink })
            {
                Pivot = Pivot.Left,
                At = sheet.Place(104f, 51f),
            },
            .. shown != null ? CueParts(shown, ink) : reward.Prizes.SelectMany((prize, i) => MoneyParts(prize, i, ink)),
            .. StateParts(isReached), Mark(isReached),
        ];
    }

    /// <summary>Called when the player collects the reward.</summary>
    public Action<LevelReward>? Collected { get; init; }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        Rect half = new(area.Left + WayRight - WayWidth / 2f, area.Centre.Y, WayWidth, area.Height / 2f);
        // The line is drawn in two halves that meet at the middle of the row. In an open row the
        // upper half is coloured as travelled and the lower half as still ahead; in a taken row
        // both are travelled, and in others neither is.
        canvas.Plane(reward.IsTaken || isOpen ? way : wayAhead, half, Colour);
        canvas.Plane(reward.IsTaken ? way : wayAhead, half with { Y = area.Bottom }, Colour);
        // The background hangs from the top edge, so the gap to the next row is left at the
        // bottom.
        canvas.Plane(style, Rect.Between(area.Left + PlaneLeft, area.Top - RowHeight, area.Right, area.Top), Colour);
        if (cue == null) return;
        canvas.Plane(cueCloth, cuePlace, Colour.Faded(reward.IsTaken ? 0.5f : 1f));
        // The cue is 900 long and its place only 244 wide, so without the clip it would run across
        // the texts.
        canvas.PushClip(cuePlace);
        leaning.Paint(canvas, cue, cuePlace.Centre, Colour.Faded(reward.IsTaken ? 0.5f : 1f));
        canvas.PopClip();
    }

    IEnumerable<SceneObject> CueParts(CueData shown, Colour ink)
    {
        yield return new Label(shown.Name, TextStyles.Item with { Colour = ink })
        {
            Pivot = Pivot.Left,
            At = sheet.Place(500f, 36f),
            Sizing = TextSizing.Shrink,
            Size = (270, 28),
        };
        // Made before the stars because they begin 24 past its right edge, and its width depends
        // on the language.
        Label rareness = new(Texts.Get(CueUtils.CueRarenessText(shown.Rareness)), TextStyles.Label with { Colour = ink })
        {
            Pivot = Pivot.Left,
            At = sheet.Place(500f, 68f),
        };
        yield return rareness;
        // Gold is hard to see on a light row, so the stars are darker there.
        Colour gold = isOpen ? Colour.White : Colour.White.MixedWith(Palette.Ink0, 0.35f);
        for (int i = 0; i < shown.Grade; i++)
            yield return new Sprite(UIDefine.CueGradeOn, 20, 20)
            {
                At = sheet.Place(524f + rareness.Writing.Width + 20f * i, 68f),
                Colour = gold,
            };
    }

    IEnumerable<SceneObject> MoneyParts(ObtainedItem prize, int place, Colour ink)
    {
        const float First = 253f;
        // One offset for each possible prize, giving pictures at 253, 377 and 533. A fourth prize
        // would need another entry here, or the index would be out of range.
        float[] apart = [0f, 124f, 280f];
        float left = First + apart[place];
        yield return new Sprite(UIDefine.ServerMoneyTypeToMaterialName((ServerMoneyType)prize.Index), 36, 36)
        {
            At = sheet.Place(left, 51f),
            Alpha = reward.IsTaken ? 0.5f : 1f,
        };
        yield return new Label(AmountText.Times(prize.Value), TextStyles.Item with { Colour = ink })
        {
            Pivot = Pivot.Left,
            At = sheet.Place(left + 25f, 51f),
        };
    }

    /// <summary>
    /// A level that is reached but neither taken nor next yields nothing, so it has no lock and no
    /// button.
    /// </summary>
    IEnumerable<SceneObject> StateParts(bool isReached)
    {
        const float Middle = 872f;
        if (isOpen)
        {
            // The text "x2" is kept to rows without a cue, since LevelReward multiplies amounts of
            // money by ViewAdsManager.Times but leaves cues as they are.
            yield return new MenuButton("", ButtonKind.Primary, ButtonSize.Large)
            {
                Name = $"Collect {reward.Level}",
                Icon = ViewAdsManager.Sign,
                Text = cue == null && ViewAdsManager.ShowsVideos ? "x2" : Texts.Get(Say.Collect),
                Width = 168,
                At = sheet.Place(Middle, 49f),
                Clicked = () => Collected?.Invoke(reward),
            };
        }
        else if (reward.IsTaken)
        {
            Label taken = new(Texts.Get(Say.Done), TextStyles.Name with { Colour = Palette.EightBall })
            {
                At = sheet.Place(Middle + 14f, 51f),
            };
            yield return taken;
            // Placed from the measured width of the word, so the gap stays the same in each
            // language. With a width of 60 the word begins at 856 and the check, centred at 834,
            // ends at 847.
            yield return new Sprite("check", 26, 26) { At = sheet.Place(Middle - 8f - taken.Writing.Width / 2f, 51f) };
        }
        else if (!isReached)
        {
            yield return new Slab(Planes.White, 48, 48) { Colour = Palette.Ink3, At = sheet.Place(928f, 49f) };
            yield return new Sprite("Lock", 30, 30) { At = sheet.Place(928f, 49f) };
        }
    }

    /// <summary>
    /// An open row gets the ball with its level, a taken one a check mark, and the rest a plain
    /// ball that is slightly fainter while the level isn't reached.
    /// </summary>
    SceneObject Mark(bool isReached)
    {
        Vector2 place = sheet.Place(WayRight, 51f);
        if (isOpen) return new LevelBall(54) { Level = reward.Level, At = place };
        if (!reward.IsTaken) return new Sprite("UI_BALL_00", 36, 36) { At = place, Alpha = isReached ? 1f : 0.9f };
        return new Slab(Planes.White, 40, 40) { Colour = Palette.Ink2, At = place, Children = [new Sprite("icon_check", 24, 24)] };
    }
}
