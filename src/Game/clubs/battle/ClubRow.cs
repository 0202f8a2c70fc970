/*
 * Shows one club as a row in one of two sizes, chosen once in the constructor together with the
 * colours and column positions. Show keeps the club's record and fills the parts from it; OnLayout
 * then places them by the column table. A press passes the serial of the kept club to the model,
 * which makes the request.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>
/// A club in a room's ranking: a cup or its rank, its emblem, level, members and points. The row of the player's own club is light, the
/// others are dark.
/// </summary>
sealed class ClubRow : ListRow
{
    const int LastCup = 3;

    static readonly PlaneStyle onPanel = new() { Radius = Corner.Medium, Face = 0x1D222E },
        onChalk = new() { Radius = Corner.Medium, Face = Palette.Ink1 };
    static readonly PlaneStyle own = Planes.Chalk with { Radius = Corner.Medium };
    static readonly PlaneStyle ownOnChalk = own with { Face = 0xFFFDF7, Side = 0xB9AF98 };

    /// <summary>
    /// Seven distances from the row's left edge, read by index in OnLayout. Both sets in the
    /// constructor have to keep the same order.
    /// </summary>
    readonly float[] columns;
    readonly Label rank, name, level, members, points;
    readonly Sprite cup, emblem, flag;

    /// <param name="isLarge">For the pop-up: wider, and on a light background.</param>
    public ClubRow(bool isLarge = false)
    {
        Size = isLarge ? (1104, 60) : (632, 49);
        Clicked = AskForClub;
        // Middles of rank, emblem, and flag, then the left edges of name, level and members, then the right edge of the points.
        columns = isLarge ? [44, 104, 415, 140, 450, 620, 1076] : [30, 79, 303, 108, 330, 416, 612];
        TextStyle title = isLarge ? TextStyles.Rank : TextStyles.Number with { EvenDigits = false };
        TextStyle detail = TextStyles.Label with { Colour = Palette.QuietOnInk, Size = isLarge ? 17 : 16 };
        // The cup's width is worked out from this in whole numbers, multiplying first: 42 * 8 / 9
        // gives 37, and 36 gives 32. With 8 / 9 taken first, the width would be 0.
        int cupHeight = isLarge ? 42 : 36, emblemSide = isLarge ? 40 : 34;
        Children =
        [
            rank = new Label("", title),
            cup = new Sprite("", cupHeight * 8 / 9, cupHeight),
            emblem = new Sprite("", emblemSide, emblemSide),
            name = new Label("", title) { Name = "Club", Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (isLarge ? 250 : 172, 28) },
            flag = new Sprite("", 30, 20),
            level = new Label("", detail) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (isLarge ? 150 : 78, 24) },
            members = new Label("", detail) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (isLarge ? 260 : 124, 24) },
            points = new Label("", title) { Pivot = Pivot.Right },
        ];
        (PlainPlane, ChosenPlane) = isLarge ? (onChalk, ownOnChalk) : (onPanel, own);
        Strong = [rank, name, points];
        Quiet = [level, members];
    }

    /// <summary>
    /// Starts as a blank record instead of null, because OnLayout and a press may read it before
    /// the first Show.
    /// </summary>
    public RoomBattleClubData Club { get; private set; } = new();

    public void Show(RoomBattleClubData club)
    {
        Club = club;
        // Cup and number exclude each other, and the next two lines rely on this switch. Rank 2
        // shows cup 2 and no number; rank 7, or 0, shows the number and no cup.
        cup.On = club.totalRank is > 0 and <= LastCup;
        cup.Picture = cup.On ? $"{UIDefine.TrophySpritePrefix}{club.totalRank}" : "";
        rank.Text = cup.On ? "" : $"{club.totalRank}";
        emblem.Picture = SpriteNames.ClubEmblemSprite(club.guildEmblem);
        flag.Picture = SpriteNames.FlagSprite(club.guildLocation);
        name.Text = club.guildName;
        level.Text = Say.LevelOfClub(club.guildLevel);
        members.Text = $"{Texts.Get(Say.Members)} {club.memberCount}/{club.memberMaxCount}";
        points.Text = AmountText.ConvertNumberText(club.totalScore);
        IsChosen = club.isMyClub;
    }

    protected override void OnLayout()
    {
        // The content of the own club's row sits higher by half of Depth.M while Sunk is 0, and
        // comes down to the centre as Sunk reaches 1. Other rows stay centred.
        float left = Area.Left, middle = Area.Centre.Y + (Club.isMyClub ? Ui.Look.Depth.M / 2f * (1f - Sunk) : 0f);
        // Both can share one place, since Show leaves the rank's text empty while the cup is on.
        rank.At = cup.At = new(left + columns[0], middle);
        emblem.At = new(left + columns[1], middle);
        flag.At = new(left + columns[2], middle);
        name.At = new(left + columns[3], middle);
        level.At = new(left + columns[4], middle);
        members.At = new(left + columns[5], middle);
        points.At = new(left + columns[6], middle);
    }

    void AskForClub()
    {
        // Serial 0 stands for no club, so such a row asks for nothing.
        if (Club.guildSerial != 0) ClubRoomBattleModel.Instant.RequestClub(Club.guildSerial);
    }
}
