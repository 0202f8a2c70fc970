/*
 * Fills one popup, built once in the constructor, with whichever character was asked for last.
 * Open keeps that character in a field, has Refresh copy its values into the controls, and then
 * shows the window. Refresh also hears CharEquip, so that the texts and the button follow the
 * character's state without a new opening. The large button leads to Act, which closes the popup
 * for a character that isn't owned and otherwise has CharacterModel_Global take it out of the team
 * or put it in.
 */
namespace Felthaven.Game.Characters;

/// <summary>A character's details: skills, the characters needed first, and where to find pieces.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Character/CharInfoPopup")]
sealed partial class CharInfoPopupController : PopupController
{
    const int ClothSide = 384;

    /// <summary>Left edge of the name, and the middle of the icons below it.</summary>
    const float Words = -56f, Icons = Words + 29f;

    static readonly PlaneStyle piecesPlace = new() { Radius = 18, Face = Palette.Ink2 };

    readonly TableBed cloth = new(Palette.Ink4, ClothSide, ClothSide);
    /// <summary>
    /// The clip reaches from -192 to 192, so at -384 / 2 - 10 = -202 the figure's own position lies
    /// 10 units below the visible cloth.
    /// </summary>
    readonly MovingFigure figure = new(ClothSide) { At = new(0f, -ClothSide / 2f - 10f) };
    readonly SuitSign suit = new(48) { At = new(-156f, 156f) };
    readonly Badge level = new() { Face = Palette.Ink0, Ring = 0f, Sides = 26, Height = 36, Pivot = Pivot.Right, At = new(180f, 162f) };
    readonly PiecePicture pieces = new(96) { At = new(-450f, -196f) };
    readonly Label pieceAmount = new("", TextStyles.Value) { At = new(-450f, -260f) };
    readonly WayToPieces chest = new() { At = new(-346f, -172f) }, machine = new() { At = new(-346f, -244f) };

    readonly Label name = new("", TextStyles.Title.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(Words, 244f),
        Sizing = TextSizing.Shrink,
        Size = (520, 44),
    };
    readonly RarenessSign rareness = new(TextStyles.Label);
    readonly SkillRow active = new() { At = new(Icons, 126f) }, passive = new() { At = new(Icons, 46f) };
    readonly SkillUses uses = new(57, isOnChalk: true) { At = new(460f, 141f) };
    readonly NeededCharacter[] needed = [new() { At = new(Icons, -36f) }, new() { At = new(Icons, -84f) }];
    readonly MenuButton act = new("", ButtonKind.Primary, ButtonSize.Large) { Name = "Act", Width = 260, At = new(224f, -228f) };

    /// <summary>
    /// Null until the popup is first opened. It stays set after closing, so Refresh and Act work on
    /// the character opened last.
    /// </summary>
    CharacterData_Global? shown;

    public CharInfoPopupController()
    {
        act.Clicked = Act;
        Window =
        [
            new PopUpPlane(1056, 608),
            new SceneObject("Cloth")
            {
                Position = new(-316f, 92f, 0f),
                Children =
                [
                    cloth,
                    new Panel { Clip = Rect.Centred(ClothSide, ClothSide), Children = [figure] },
                    new Panel { Children = [suit, level] },
                ],
            },
            new Slab(piecesPlace, 116, 152) { At = new(-450f, -212f) }, pieces, pieceAmount, chest, machine,
            name, new Pill(rareness) { Pivot = Pivot.Left, At = new(Words, 196f) },
            active, passive, uses, .. needed, act,
            new IconButton("icon_close") { Name = "Close", At = new(524f, 300f), Clicked = HideView },
        ];
    }

    [Hears(nameof(ReferenceManager.OpenCharInfoPopup))]
    void Open(CharacterData_Global character)
    {
        // Must come before Refresh, which reads the character from this field.
        shown = character;
        Refresh();
        figure.Jump(PositionMoveTime);
        ShowView();
    }

    [Hears(nameof(ReferenceManager.CharEquip))]
    void Refresh()
    {
        // CharEquip can be heard before any character was opened; then there is nothing to show.
        if (shown is not { } who) return;
        cloth.Cloth = who.CharacterType.Cloth;
        figure.Figure = who.Table.CharSprite_name;
        suit.Suit = who.CharacterType;
        level.Text = who.charLevel > 0 ? LevelText.Of(who.charLevel) : "";
        name.Text = who.Name;
        rareness.SetMarks(who.Rareness);
        pieces.Set(who);
        pieceAmount.Text = $"{who.piecesShown}/{who.pieceMaxCount}";
        active.Set(who.ActiveSkill);
        passive.Set(who.PassiveSkill);
        uses.On = who.Owned && who.ActiveSkill != null;
        uses.Set(who);
        needed[0].Set(who.Table.Condition_Id01, who.conditionCheck.First);
        // The second condition counts only beside a first one: ids 0 and 7 give 0 and 0, while 7
        // and 0 give 7 and 0. CharacterCard keeps the same rule.
        needed[1].Set(who.Table.Condition_Id01 == 0 ? 0 : who.Table.Condition_Id02, who.conditionCheck.Second);
        ShowWayToPieces(who);
        act.Kind = who is { Owned: true, isEquip: true } ? ButtonKind.OnChalk : ButtonKind.Primary;
        // The button is the popup's main one only while it means OK, that is, for a character not
        // owned; adding to or removing from the team is never the main button.
        MainButton = who.Owned ? null : act;
        act.Text = Texts.Get(!who.Owned ? Say.Ok : who.isEquip ? Say.RemoveFromTeam : Say.AddToTeam);
    }

    /// <summary>Shows where to find pieces. At the last level it shows how much gold each further piece brings instead.</summary>
    void ShowWayToPieces(CharacterData_Global who)
    {
        if (who.charLevel >= CharacterData_Global.MAX_CHAR_LEVEL)
        {
            chest.Show("gold_single", Say.EachFurtherPieceIsWorthGold(AmountText.ConvertNumberText(who.Table.Reward_Value)));
            // Empties the second row, which may still show the slot machine of the character
            // opened before.
            machine.Show("");
            return;
        }

        BS_BOXTABLE? box = TableUtil.Characters.FindChest(who.charIndex);
        // Without a chest that holds this character, both icon and text are empty.
        chest.Show(box?.IconFile ?? "", box == null ? "" : Say.LookForThePieces(Texts.Get(box.NameIndex)));
        // Cleared first because the next line may return: a character without a slot machine would
        // otherwise keep the previous one's row.
        machine.Show("");
        if (TableUtil.Find<BS_SLOT_TABLE>(who.Table.Reward_slot_index) is not { } slots) return;
        ServerMoneyType coin = (ServerMoneyType)slots.need_Coin_Type;
        machine.Show(
            UIDefine.ServerMoneyTypeToMaterialName(coin), Say.WinPiecesAtTheSlotMachine(UIDefine.ServerMoneyTypeToLocalizeName(coin)));
    }

    /// <summary>
    /// Without an owned character the button reads OK and just closes. Adding or removing leaves
    /// the popup open, and Refresh changes the button's text when CharEquip is heard.
    /// </summary>
    void Act()
    {
        if (shown is not { Owned: true } who) HideView();
        else if (who.isEquip) CharacterModel_Global.CallUnEquipCharacter(who);
        else CharacterModel_Global.CallEquipCharacter(who);
    }
}
