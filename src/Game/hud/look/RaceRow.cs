/*
 * Draws one line of the race result: place, face, level, name, grade, score, prize and gift.
 * `Show` fills in the values and picks letter styles to suit the row's background, `OnLayout`
 * places the parts from the measured text widths, and `Paint` draws the background. `isOwn`, set
 * by `Show`, decides both the styles and the background, so the two must change together.
 */
using System.Globalization;

namespace Felthaven.Game.Hud.Look;

/// <summary>One racer in the result. The player's own row is dark.</summary>
sealed class RaceRow : Widget
{
    const int GiftWide = 96;

    readonly Label place = new("", TextStyles.Rank) { Name = "Place" };
    readonly Portrait portrait = new("", 40) { Name = "Profile", Sights = false };
    readonly Badge level = Badge.Level(0);
    readonly Label name = new("", TextStyles.Name)
    {
        Name = "Name",
        Pivot = Pivot.Left,
        Sizing = TextSizing.Shrink,
        Size = (190, 26),
    };
    readonly Sprite grade = new("", 20, 20) { Name = "Grade" };
    readonly Label score = new("", TextStyles.Label) { Name = "ScoreLabel", Pivot = Pivot.Left };
    readonly Sprite coin = new("gold_single", 26, 26) { Name = "Coin" };
    readonly Label prize = new("", TextStyles.Number) { Name = "WinPrize", Pivot = Pivot.Right };
    readonly Sprite giftSign = new("place_gift", 28, 28) { Name = "Gift" };
    readonly Label gift = new("", TextStyles.Number)
    {
        Name = "BattleCoin",
        Pivot = Pivot.Right,
        Sizing = TextSizing.Shrink,
        Size = (GiftWide, 26),
    };
    bool isOwn;

    public RaceRow(int width)
    {
        Size = (width, 58);
        Children = [place, portrait, level, name, grade, score, coin, prize, giftSign, gift];
    }

    /// <param name="racer">Null for an empty row.</param>
    /// <param name="rank">0 for the first place.</param>
    public void Show(Player? racer, int rank)
    {
        // An empty row is only hidden; its old contents stay until the next racer is shown.
        On = racer != null;
        if (racer == null) return;
        isOwn = racer.arrayIndex == 0;
        place.Text = (rank + 1).ToString(CultureInfo.InvariantCulture);
        // The drawn face goes in before the download starts, so it cannot overwrite the picture
        // that the download brings.
        portrait.Face = DrawnFaces.Of(racer.serialID);
        NetData.Instant.DownloadPicture(racer.userProfile ?? "", portrait);
        level.Text = racer.lv.ToString(CultureInfo.InvariantCulture);
        name.Text = racer.nickName ?? "";
        grade.Picture = SpriteNames.GradeSprite(racer.grade);
        score.Text = Say.Score(racer.CushionScore);
        // The daily limit is checked only for the player's own row. It doesn't apply when there is
        // no lobby model or its maximum is 0 or less. With a maximum of 3, the gift is due at a
        // count of 2 and used up at 3.
        bool isGiftDue = !isOwn || MainLobbyModel.Instant is not { RewardMaxCount: > 0 } today
            || today.RewardCurrCount < today.RewardMaxCount;
        // If all other racers have left, the server has sent what the player gets, with the gift.
        long? whole = NetData.Instant.matchInfo.forfeitPrize;
        // An amount from the server replaces the prize for the place, and the separate gift is
        // hidden below because it is already included.
        long won = whole ?? PrizeOf(rank, racer.CushionScore);
        // From the third place on the prize is 0, and then neither coin nor number is shown.
        coin.On = prize.On = won > 0;
        prize.Text = AmountText.ConvertNumberText(won, isConvert: false);
        giftSign.On = gift.On = whole == null;
        gift.Text = isGiftDue ? AmountText.ConvertNumberText(GiftOf(rank), isConvert: false) : Texts.Get(Say.UsedUpToday);
        place.Style = isOwn ? TextStyles.Rank : TextStyles.Rank.OnChalk();
        name.Style = isOwn ? TextStyles.Name : TextStyles.Name.OnChalk();
        score.Style = isOwn ? TextStyles.Label : TextStyles.Label.OnChalk();
        prize.Style = gift.Style = isOwn ? TextStyles.Number : TextStyles.Number.OnChalk();
    }

    /// <summary>The winner gets the room's prize. A winner without a point only gets the fee back, like the second place.</summary>
    static long PrizeOf(int rank, int score) => rank switch
    {
        0 when score > 0 => NetData.Instant.MatchPrize,
        0 or 1 => NetData.Instant.MatchEntryFee,
        _ => 0,
    };

    /// <summary>The extra coins for each place, which a player can get only a few times a day.</summary>
    static long GiftOf(int rank) =>
        TableUtil.Find<BS_STAGE_EVENT_INFO>(GlobalGameData.Instant.CurrentRoomIndex)?.RewardParam1.ElementAtOrDefault(rank) ?? 0;

    protected override void OnLayout()
    {
        Rect area = Area;
        float middle = area.Centre.Y;
        place.At = new Vector2(area.Left + 26f, middle);
        portrait.At = new Vector2(area.Left + 72f, middle);
        level.At = portrait.At + new Vector2(18f, -14f);
        name.At = new Vector2(area.Left + 112f, middle);
        // The grade follows the name. A longer name is shrunk to 190, so the width is capped
        // likewise: the grade's centre gets no further than 320 from the left edge, clear of the
        // score at 350.
        grade.At = new Vector2(area.Left + 112f + MathF.Min(name.Writing.Width, 190f) + 18f, middle);
        score.At = new Vector2(area.Left + 350f, middle);
        const float Inset = 20f, BesideSign = 20f;
        // Reserves the gift's full width whatever its text, so prizes line up from row to row.
        // They end 168 before the right edge.
        float prizeEnds = area.Right - Inset - GiftWide - 52f;
        coin.At = new Vector2(prizeEnds - prize.Writing.Width - BesideSign, middle);
        prize.At = new Vector2(prizeEnds, middle);
        // Unlike the prize, the sign moves with the gift's text and stays 20 to the left of it.
        giftSign.At = new Vector2(area.Right - Inset - MathF.Min(gift.Writing.Width, GiftWide) - BesideSign, middle + 1f);
        gift.At = new Vector2(area.Right - Inset, middle);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(isOwn ? Planes.Row : Planes.RowOnChalk, Area, Colour);
}
