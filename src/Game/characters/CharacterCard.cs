/*
 * Draws one character of the list and offers the action that fits its state. Set must come first:
 * it keeps the character, fills the labels and has ShowSkills share out the two lower lines
 * between skills and conditions. Paint draws what lies behind the labels: frame, card, cloth,
 * figure and shade. The texts stay as the last Set left them, whereas Paint reads Owned and
 * isEquip from the character at each drawing. Clicks go to CharacterModel_Global for an owned
 * character, and to the details popup for any other.
 */
namespace Felthaven.Game.Characters;

/// <summary>A character in the list: name, level, pieces and skills. Characters that the player doesn't own yet are darkened.</summary>
sealed class CharacterCard : Widget, IHasExtent
{
    public const int CardWidth = 292, CardHeight = 388;

    const float WindowHeight = 170f, FrameWidth = 5f;
    const float HalfLight = 0.52f;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };
    /// <summary>
    /// For a card in the team: it lies on the frame, where a shadow of its own would fall on the
    /// frame's edge.
    /// </summary>
    static readonly PlaneStyle framed = plane with { Shadow = default };
    /// <summary>
    /// The frame is larger by FrameWidth on each side, so its radius grows by as much; that keeps
    /// the rim equally wide around the corners.
    /// </summary>
    static readonly PlaneStyle frame = Planes.ChalkCard with { Radius = Corner.Card + FrameWidth };
    static readonly PlaneStyle piecesPlace = new() { Radius = 14, Face = Palette.Ink0.WithAlpha(0.8f) };
    static readonly TextStyle word = TextStyles.Label, quietWord = TextStyles.Label with { Colour = Palette.QuietOnInk };

    readonly SuitSign suit = new(36) { At = sheet.Place(34, 34) };
    readonly Badge isNew = new() { At = sheet.Place(40, 2) };
    readonly PiecePicture pieces = new(44) { At = sheet.Place(251, 105) };
    readonly Label pieceAmount = new("", new TextStyle(15, Weight.Bold, Palette.Chalk, EvenDigits: true)) { At = sheet.Place(251, 144) };
    readonly Label name = new("", TextStyles.Rank) { Pivot = Pivot.Left, At = sheet.Place(20, 194), Sizing = TextSizing.Shrink };
    readonly Badge level = new()
    {
        Face = Palette.Ink3,
        Ring = 0f,
        Sides = 22,
        Height = 26,
        Pivot = Pivot.Right,
        At = sheet.Place(272, 195),
    };
    readonly RarenessSign rareness = new(TextStyles.Caption) { At = sheet.Place(20, 221) };
    readonly Label active = Line(word, 20, 252), passive = Line(quietWord, 20, 277);
    readonly SkillUses uses = new(52) { At = sheet.Place(246, 252) };
    /// <summary>
    /// These stand at the same heights as the active and passive lines, 252 and 277, but end at the
    /// right edge. ShowSkills therefore shortens the skill lines beside them.
    /// </summary>
    readonly Label[] conditions = [.. new[] { 252f, 277f }.Select(static down =>
        new Label("", TextStyles.Caption)
        {
            Pivot = Pivot.Right,
            At = sheet.Place(272, down),
            Sizing = TextSizing.Shrink,
            Size = (132, 20),
        })];
    readonly MenuButton act = new() { Width = 260, At = sheet.Place(146, 340) };

    /// <summary>
    /// Null until the first Set; until then Paint draws nothing and the buttons do nothing.
    /// </summary>
    CharacterData_Global? character;
    PlaneStyle cloth = plane;

    public CharacterCard()
    {
        Size = (CardWidth, CardHeight);
        act.Clicked = Act;
        // Lets the player drag the list by its cards.
        With = [new HitArea(), new DragHelper()];
        Children =
        [
            suit, new Slab(piecesPlace, 54, 80) { At = sheet.Place(251, 118) }, pieces, pieceAmount, isNew,
            new IconButton("icon_info", side: 42) { Name = "More", At = sheet.Place(257, 35), Clicked = ShowMore },
            name, level, rareness, active, passive, uses, .. conditions, act,
        ];
    }

    /// <summary>Without the badge, which hangs over the edge: the list would scroll further for it.</summary>
    Rect IHasExtent.Extent => Area;

    /// <param name="isNext">Whether this is the first character in the list that can still join the team.</param>
    public void Set(CharacterData_Global shown, bool isNext)
    {
        character = shown;
        Name = $"Character {shown.charIndex}";
        cloth = Planes.Cloth(shown.CharacterType.Cloth, Corner.Card);
        suit.Suit = shown.CharacterType;
        isNew.Text = shown.isNew ? Texts.Get(Say.New) : "";
        pieces.Set(shown);
        pieceAmount.Text = $"{shown.piecesShown}/{shown.pieceMaxCount}";
        level.Text = shown.charLevel > 0 ? LevelText.Of(shown.charLevel) : "";
        level.Label.Style = TextStyles.Badge with { Colour = shown.Owned ? Palette.Chalk : Palette.DisabledText, EvenDigits = true };
        name.Text = shown.Name;
        // Comes after the level's text and style, as it takes the badge's width. The name starts
        // at 20 and the badge ends at 272, which leaves 252; using 244 keeps a gap of 8. With a
        // badge 50 wide, the name gets 194 and ends at 214, and the badge starts at 222.
        name.Size = (244 - level.Width, 28);
        rareness.SetMarks(shown.Rareness);
        ShowSkills(shown);
        act.Name = $"Act {shown.charIndex}";
        act.Text = Texts.Get(!shown.Owned ? Say.HowToGet : shown.isEquip ? Say.RemoveFromTeam : Say.AddToTeam);
        // Only the first character that can still join gets the primary button, so the list points
        // to one next step.
        act.Kind = isNext ? ButtonKind.Primary : ButtonKind.Secondary;
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area, window = Rect.Between(area.Left, area.Top - WindowHeight, area.Right, area.Top);
        if (character is not { } who) return;
        if (who.isEquip) canvas.Plane(frame, area.Grown(FrameWidth), Colour);
        canvas.Plane(who.isEquip ? framed : plane, area, Colour);
        // Keeps cloth, figure and shade within the upper 170 units of the card. There must be no
        // return before PopClip.
        canvas.PushClip(window);
        // The plane reaches below the clipped area, so only its upper corners are round.
        Rect ground = Rect.Between(window.Left, window.Bottom - Corner.Card, window.Right, window.Top);
        canvas.Plane(cloth, ground, Colour);
        canvas.Sprite(who.Table.CharSprite_name, Rect.Centred(sheet.Place(130, 96), 184f, 184f), Colour);
        // Drawn after the figure, so that it darkens both figure and cloth. Its alpha also follows
        // the card's own, so the shade fades along with the card.
        if (!who.Owned)
            canvas.Plane(Planes.Cloth(Palette.Ink1, Corner.Card), ground, Colour.White.WithAlpha(HalfLight).Faded(Colour.Alpha));
        canvas.PopClip();
    }

    /// <summary>
    /// The conditions are settled first, since the passive text and both widths depend on which of
    /// them are on.
    /// </summary>
    void ShowSkills(CharacterData_Global shown)
    {
        active.Text = shown.ActiveSkill?.Name ?? Texts.Get(Say.NoSkill);
        uses.On = shown.Owned && shown.ActiveSkill != null;
        uses.Set(shown);
        // Without a first condition the second is ignored: ids 0 and 7 give none, 7 and 0 give
        // one, 7 and 9 give two.
        int[] needed = shown.Table.Condition_Id01 == 0
            ? []
            : [.. new[] { shown.Table.Condition_Id01, shown.Table.Condition_Id02 }.Where(static id => id > 0)];
        for (int i = 0; i < conditions.Length; i++)
        {
            conditions[i].On = !shown.Owned && i < needed.Length;
            // Only a condition that is on has an entry in needed; the check keeps the index within
            // the array.
            if (conditions[i].On) conditions[i].Text = Say.Needs(NameOfNeeded(needed[i]));
        }

        // With a second condition on the right there is no room for the sentence.
        passive.Text = shown.PassiveSkill?.Name ?? (conditions[1].On ? "" : Texts.Get(Say.MoreWithAHigherLevel));
        // A condition is 132 wide and ends at 272, so it starts at 140; a line of 104 from 20 ends
        // at 124, leaving 16 between them. For an owned character, 130 ends at 150 and leaves room
        // for the uses at 246. With nothing beside it, a line may take 240.
        active.Size = (shown.Owned ? 130 : conditions[0].On ? 104 : 240, 24);
        passive.Size = (conditions[1].On ? 104 : 240, 24);
    }

    /// <summary>
    /// Takes two steps: the condition's row names a character in Param_01, and that character's row
    /// has the name. If no character is found, the name is empty.
    /// </summary>
    static string NameOfNeeded(int condition) =>
        TableUtil.Find<BS_CHAR_GLOBAL>(TableUtil.Find<BS_CHAR_CONDITION>(condition)?.Param_01 ?? 0) is { } other
            ? Texts.Get(other.Char_Name)
            : "";

    void ShowMore()
    {
        if (character != null) ReferenceManager.ShowCharInfoPopup(character);
    }

    /// <summary>
    /// A character not owned can't join the team, so the button, which then reads HowToGet, opens
    /// the details with the places to find pieces.
    /// </summary>
    void Act()
    {
        if (character is not { Owned: true }) ShowMore();
        else if (character.isEquip) CharacterModel_Global.CallUnEquipCharacter(character);
        else CharacterModel_Global.CallEquipCharacter(character);
    }

    /// <summary>
    /// Sets no size, because the width depends on the character; ShowSkills sets it each time.
    /// </summary>
    static Label Line(TextStyle style, float right, float down) =>
        new("", style) { Pivot = Pivot.Left, At = sheet.Place(right, down), Sizing = TextSizing.Shrink };
}
