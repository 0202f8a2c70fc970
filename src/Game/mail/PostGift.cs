/*
 * Draws a mail's gift as a picture and an amount on coloured cloth. Show derives all that depends
 * on the mail, and keeps the cloth and the cue's texture in fields for Paint to use. Pieces of a
 * cue are the special case: the sprite is hidden, and Paint draws the whole cue leaning across the
 * cloth, with a small mark on top.
 */
namespace Felthaven.Game.Mail;

/// <summary>The gift in a mail, shown on a piece of cloth.</summary>
sealed class PostGift : Widget
{
    const int IconSide = 44;
    const float Round = 16f, Rim = 8f;

    static readonly LeaningCue leaning = new(angle: 41f, length: 800f);
    static readonly Vector2 cuePlace = new(-38f, 4f);
    static readonly PlaneStyle green = Planes.Cloth(Palette.EightBall, Round),
        blue = Planes.Cloth(Palette.Rare, Round), violet = Planes.Cloth(Palette.Epic, Round);

    /// <summary>A frame in the colour of the row, drawn over the cue so that it doesn't stick out at the cloth's round corners.</summary>
    static readonly PlaneStyle rim = new() { Radius = Round + Rim, Edge = new EdgeLine(Rim, new GradientStop(0f, Palette.Ink1)) };

    readonly Sprite picture = new("", IconSide, IconSide) { At = new(-36f, 0f) };
    readonly Slab pieceMark = new(Planes.White, 30, 30)
    {
        Colour = Palette.Ink0.WithAlpha(0.9f),
        At = new(-52f, -15f),
        Children = [new Sprite("cue_piece", 22, 22)],
    };
    readonly Label amount = new("", TextStyles.Rank) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (62, 26) };

    PlaneStyle cloth = green;
    Texture? cue;

    public PostGift()
    {
        Size = (148, 71);
        Children = [picture, pieceMark, amount];
    }

    public void Show(PostDatas mail)
    {
        bool isPieces = mail.Kind == ReceiveItemType.CUEPIECE;
        // The amount of a cue or character is its grade, not a number of items: a cue with amount
        // 4 must show as one. Boxes count as one too.
        bool isOne = mail.Kind is ReceiveItemType.CUE or ReceiveItemType.CHARACTER or ReceiveItemType.GACHA;
        amount.Text = AmountText.Times(isOne ? 1 : mail.ItemAmount);
        cloth = mail.Kind switch
        {
            ReceiveItemType.CASH => blue,
            ReceiveItemType.CUE or ReceiveItemType.CUEPIECE or ReceiveItemType.CRYSTAL => violet,
            _ => green,
        };
        // Becomes null for other gifts and for pieces whose row isn't in the table. A card is used
        // for one mail after another, so an old cue must not stay behind.
        cue = isPieces && TableUtil.Find<BS_CUE_PIECE>(mail.ItemIndex) is { } row
            ? new CuePieceData { Serial = 0, Table = row }.Image
            : null;
        pieceMark.On = isPieces;
        // Pieces are shown as the whole cue, which takes more room than other pictures.
        amount.At = new(isPieces ? 16f : -2f, 0f);
        picture.On = !isPieces;
        // Pieces get an empty name here, which doesn't show because the sprite is off.
        picture.Picture = PictureOf(mail);
        picture.FitInto(IconSide);
    }

    protected override void Paint(Canvas canvas)
    {
        canvas.Plane(cloth, Area, Colour);
        if (cue == null) return;
        canvas.PushClip(Area);
        leaning.Paint(canvas, cue, cuePlace, Colour);
        canvas.PopClip();
        // Drawn after the clip is lifted, since the frame lies outside the cloth: 8 more on each
        // side turn 148 by 71 into 164 by 87. Its radius of 16 + 8 makes the inner edge follow the
        // cloth's corners.
        canvas.Plane(rim, Area.Grown(Rim), Colour);
    }

    static string PictureOf(PostDatas mail) => mail.Kind switch
    {
        ReceiveItemType.COIN => "gold_single",
        ReceiveItemType.CASH => "diamond_single",
        ReceiveItemType.CRYSTAL => UIDefine.CrystalSprite,
        ReceiveItemType.PVPCOIN => UIDefine.PVPCoinSprite,
        ReceiveItemType.CUE => UIDefine.CueSprite,
        ReceiveItemType.MATERIAL => TableUtil.Find<BS_MATERIAL>(mail.ItemIndex)?.Icon_Name ?? "",
        ReceiveItemType.CHARACTER => UIDefine.CharacterSprite,
        ReceiveItemType.GACHA => mail.GachaTypeIsCharacter ? UIDefine.GachaCharacterSprite : UIDefine.GachaCueSprite,
        ReceiveItemType.CLUBPOINT => UIDefine.GuildPointSprite,
        ReceiveItemType.SLOTBRONZE => UIDefine.BronzeCoinSprite,
        ReceiveItemType.SLOTSILVER => UIDefine.SilverCoinSprite,
        ReceiveItemType.SLOTROSEGOLD => UIDefine.RosegoldCoinSprite,
        ReceiveItemType.SLOTPLETINUM => UIDefine.PlatinumCoinSprite,
        _ => "",
    };
}
