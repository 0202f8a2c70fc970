namespace Felthaven.Game.Rewards;

/// <summary>
/// A card for anything that a player can get: money, chips, a cue, its pieces, a character.
/// <code>new PrizeCard().Show(new ObtainedItem(ObtainedKind.Money, (int)ServerMoneyType.Gold, 500))</code>
/// </summary>
public sealed class PrizeCard : Widget
{
    public const int CardWidth = 208, CardHeight = 232;

    /// <summary>Vertical place of the line below the name, from the card's middle.</summary>
    public const float Foot = -95f;

    const float Rail = 12f, ClothHeight = 150f;
    const int MoneyGrade = 3;

    static readonly PlaneStyle card = Planes.ChalkCard with { Radius = Corner.Card };
    static readonly PlaneStyle[] cloths = [.. Palette.Grades.Select(static colour => Planes.Cloth(colour, Rail + 2f))];

    /// <summary>Drawn again over pictures, so that they end at the cloth's round corners.</summary>
    static readonly PlaneStyle rail = new() { Radius = Rail * 2f + 2f, Edge = new EdgeLine(Rail, new GradientStop(0f, Palette.Chalk)) };
    static readonly LeaningCue leaning = new(angle: 41f, length: 1100f);

    /// <summary>The cue is shifted so that its joint shows near the middle of the cloth.</summary>
    static readonly Vector2 cuePlace = new(-44f, -12f), clothPlace = new(0f, (CardHeight - ClothHeight) / 2f - Rail);

    readonly Sprite picture = new("", 96, 96) { At = clothPlace };

    /// <summary>Marks pieces of a cue, since their picture shows the whole cue.</summary>
    readonly Sprite sign = new("", 28, 28);
    readonly Slab signPlace = new(Planes.White, 40, 40)
    {
        Colour = Palette.Ink0.WithAlpha(0.9f),
        At = clothPlace + new Vector2(-62f, -45f),
    };
    readonly SuitSign suit = new(36) { At = clothPlace + new Vector2(-66f, 49f) };
    readonly Badge count = new() { Face = Palette.Ink0, Ring = 0f, Sides = 22, Pivot = Pivot.Right };
    readonly Label name = new("", TextStyles.Name.OnChalk()) { Sizing = TextSizing.Shrink };

    /// <summary>Gold for each piece of a character at the highest level, who needs no more pieces.</summary>
    readonly Label worth = new("", TextStyles.Caption.Quiet())
    {
        Name = "Worth",
        At = new(0f, Foot),
        Sizing = TextSizing.Shrink,
        Size = (184, 20),
    };

    Texture? cue;
    string character = "";
    int grade = 1;

    public PrizeCard()
    {
        Size = (CardWidth, CardHeight);
        name.Writing.Weight = Weight.Bold;
        signPlace.Children = [sign];
        Children = [picture, signPlace, suit, count, name, worth];
    }

    /// <summary>Whether there is a line below the name, which moves up to make room.</summary>
    public bool HasFoot
    {
        set
        {
            name.At = new(0f, value ? -66f : -78f);
            name.Size = (184, value ? 26 : 44);
        }
    }

    public PrizeCard Show(ObtainedItem prize)
    {
        // The card stays empty if the tables don't know the prize.
        Fill(null, "", 1, 0);
        switch (prize.Kind)
        {
            case ObtainedKind.Material: ShowMaterial(prize.Index, prize.Value); break;
            case ObtainedKind.Money when prize.Index >= (int)ServerMoneyType.ExpChipS: ShowMaterial(prize.Index, prize.Value); break;
            case ObtainedKind.Money: ShowMoney((ServerMoneyType)prize.Index, prize.Value); break;
            case ObtainedKind.Cue: ShowCue(CueModel.CreateShopCueData(prize.Index, prize.Value)); break;
            case ObtainedKind.CuePiece: ShowPieces(prize.Index, prize.Value); break;
            case ObtainedKind.Character: ShowCharacter(prize.Index, prize.Pieces); break;
        }

        return this;
    }

    protected override void Paint(Canvas canvas)
    {
        canvas.Plane(card, Area, Colour);
        Rect cloth = Rect.Centred(clothPlace, CardWidth - 2f * Rail, ClothHeight);
        canvas.Plane(cloths[grade - 1], cloth, Colour);
        if (cue == null && character == "") return;
        canvas.PushClip(cloth);
        if (cue != null) leaning.Paint(canvas, cue, clothPlace + cuePlace, Colour);
        // The picture is square, and its lower end is cut off by the cloth's edge.
        else canvas.Sprite(character, cloth with { Y = cloth.Top - cloth.Width, Height = cloth.Width }, Colour);
        canvas.PopClip();
        canvas.Plane(rail, cloth.Grown(Rail), Colour);
    }

    void ShowMaterial(int index, int amount)
    {
        BS_MATERIAL? row = TableUtil.Find<BS_MATERIAL>(index);
        Fill(row?.Icon_Name, row == null ? "" : Texts.Get($"{row.Material_Name}"), row?.Grade ?? 1, amount);
    }

    void ShowMoney(ServerMoneyType money, int amount) => Fill(
        money == ServerMoneyType.BattleCoin ? UIDefine.PVPCoinSprite : UIDefine.ServerMoneyTypeToMaterialName(money),
        money == ServerMoneyType.Diamond && amount == 1 ? Texts.Get(Say.Diamond) : UIDefine.ServerMoneyTypeToLocalizeName(money),
        MoneyGrade, amount);

    void ShowCue(ICueDataType shown)
    {
        Fill(null, shown.Name, CueUtils.CueRarenessMarks(shown.Rareness), 0);
        cue = shown.Image;
    }

    void ShowPieces(int index, int amount)
    {
        if (TableUtil.Find<BS_CUE_PIECE>(index) is not { } row) return;
        ShowCue(new CuePieceData { Serial = 0, Table = row });
        name.Text = Texts.Get($"{row.piece_Name}");
        count.Text = AmountText.Times(amount);
        Sign("cue_piece");
    }

    void ShowCharacter(int index, int pieces)
    {
        if (TableUtil.Find<BS_CHAR_GLOBAL>(index) is not { } row) return;
        Fill(null, Texts.Get(row.Char_Name), row.Grade, pieces);
        count.Text = Say.PieceX(AmountText.ConvertNumberText(pieces));
        character = row.CharPeaceSprite_name;
        suit.Suit = (CharacterType_Global)row.TypeIndex;
        // A face leaves only the cloth's upper corners free, so suit and count go there.
        suit.On = true;
        ShowCount(TextStyles.Label, 30, 49f);
        if (CharacterModel_Global.Instant.myCharacterData.GetValueOrDefault(index) is { charLevel: >= CharacterData_Global.MAX_CHAR_LEVEL })
            worth.Text = Say.GoldForEachPiece(AmountText.ConvertNumberText(row.Reward_Value));
        HasFoot = worth.Text != "";
    }

    void ShowCount(TextStyle letters, int height, float y)
    {
        count.Label.Style = letters;
        count.Height = height;
        count.At = clothPlace + new Vector2(82f, y);
    }

    void Sign(string shown)
    {
        signPlace.On = true;
        sign.Picture = shown;
    }

    void Fill(string? shown, string called, int graded, int amount)
    {
        cue = null;
        character = worth.Text = "";
        signPlace.On = suit.On = HasFoot = false;
        ShowCount(TextStyles.Item, 36, -47f);
        picture.Picture = shown ?? "";
        picture.On = shown != null;
        name.Text = called;
        grade = Math.Clamp(graded, 1, cloths.Length);
        count.Text = amount > 0 ? $"x{AmountText.ConvertNumberText(amount)}" : "";
    }
}
