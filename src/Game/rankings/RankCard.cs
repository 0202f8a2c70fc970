/*
 * Lays out one row of a ranking and fills it from a Ranking. The constructor places the parts
 * according to the width, and Show replaces their content. RankList uses the same card for
 * different players, so Show has to set each part that depends on the player, including what is
 * hidden.
 */
namespace Felthaven.Game.Rankings;

/// <summary>A player in a ranking. A press opens the player's profile.</summary>
sealed class RankCard : ListRow
{
    /// <summary>
    /// Must stay below RankList.Step; with 76 there the gap between rows is 8.
    /// </summary>
    public const int High = 68;

    /// <summary>Only cards wider than this have room for the <see cref="LeagueMove"/>.</summary>
    const int WithMove = 800;

    const int MedalSide = 46, FaceSide = 43, NameWide = 196;
    const float Middle = 2.5f;

    static readonly PlaneStyle plain = Planes.Panel with { Radius = 20f, Side = 0x0F121A, Depth = 5f, Shadow = default };
    static readonly PlaneStyle plainOnChalk = Planes.RowOnChalk with { Radius = 20f, Side = Palette.ChalkSide, Depth = 5f };
    static readonly PlaneStyle ownOnInk = Planes.Chalk with { Radius = 20f },
        ownOnChalk = Planes.ChosenTabOnChalk with { Radius = 20f, Depth = 5f };

    readonly Label place = new("", TextStyles.Rank) { Sizing = TextSizing.Shrink, Size = (66, 24) };
    readonly Sprite medal = new("", MedalSide, MedalSide);
    readonly Portrait portrait = new("", FaceSide);
    readonly Label name = new("", TextStyles.Money) { Pivot = Pivot.Left }, title = new("", TextStyles.Caption) { Pivot = Pivot.Left };
    readonly Sprite flag = new("", 24, 16), league = new("", 32, 32);
    readonly Label level = new("", TextStyles.Label) { Pivot = Pivot.Left };
    readonly Label score = new("", TextStyles.Rank with { EvenDigits = true }) { Pivot = Pivot.Right };
    readonly LeagueMove move = new();

    /// <param name="width">A row of a menu is 856 wide.</param>
    /// <param name="isOnChalk">True in a pop-up.</param>
    public RankCard(int width = 856, bool isOnChalk = false) : base(isOnChalk)
    {
        (PlainPlane, ChosenPlane) = isOnChalk ? (plainOnChalk, ownOnChalk) : (plain, ownOnInk);
        Strong = [place, name, score];
        Quiet = [title, level];
        Size = (width, High);
        Clicked = ReferenceManager.ShowProfilePopup;
        // League and level move left to make room for the LeagueMove: at a width of 856 they start
        // at -20, at 700 at 114.
        float left = -width / 2f, right = width / 2f, behind = width > WithMove ? right - 448f : right - 236f;
        // Place and medal share one spot, so Show turns on just one of them.
        place.At = medal.At = new(left + 44f, Middle);
        portrait.At = new(left + 112f, Middle - 1f);
        name.At = new(left + 152f, 13f);
        title.At = new(left + 152f, -11f);
        league.At = new(behind, Middle);
        level.At = new(behind + 24f, Middle);
        move.At = new(right - 316f, Middle);
        score.At = new(right - 24f, Middle);
        Children = [place, medal, portrait, name, flag, title, league, level, score, move];
        move.On = false;
    }

    /// <param name="moves">Shows whether the player would move up or down if the week ended now.</param>
    public void Show(Ranking row, bool moves = false)
    {
        // ProfilePopupController reads the serial from here after a press.
        Button.ID = row.userSerial;
        IsChosen = row.myRankData;
        medal.On = row.rank is > 0 and <= 3 && !row.falseData;
        place.On = !medal.On;
        // The index is within range because the medal is only on for ranks 1 to 3: rank 2 takes
        // "rank_2".
        if (medal.On) medal.Picture = Medals[row.rank - 1];
        else place.Text = row.falseData ? "—" : row.RankText;
        portrait.Face = DrawnFaces.Of(row.userSerial);
        portrait.League = LeagueArt.LeagueOf(row.grade);
        NetData.Instant.DownloadPicture(row.profileImageUrl, portrait);
        ShowName(row);
        title.Text = Texts.Get(TableUtil.Find<BS_LVLTABLE>(row.lvl)?.lvl_Title);
        league.Picture = SpriteNames.GradeSprite(row.grade);
        level.Text = row.LevelText;
        score.Text = row.ScoreText;
        // Needs a card wider than 800. On a narrower one the arrow and word would cover the league
        // and level.
        move.On = moves;
        if (moves) move.Show(row);
        // Has to follow move.Show: the setter picks the colour once, from the direction found
        // there, and doesn't follow later changes.
        move.IsOnChalk = IsChalk;
    }

    static string[] Medals { get; } = ["rank_1", "rank_2", "rank_3"];

    void ShowName(Ranking row)
    {
        // The name is written first because the flag is placed by its measured width. After a name
        // 100 wide the flag's centre is at 126, which leaves a gap of 14.
        name.Write(row.nickname, NameWide, 24);
        // Location 0 takes the default flag, and a country missing in the table gives an empty
        // picture name.
        flag.Picture = TableUtil.Find<BS_COUNTRY_TABLE>(row.location == 0 ? UIDefine.ClubDefaultFlag : row.location)?.FlagName ?? "";
        flag.At = name.At + new Vector2(name.Writing.Width + 26f, 0f);
    }
}
