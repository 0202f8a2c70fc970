/*
 * Draws the panel beside the ranking list. Show does all the switching: it picks the cloth,
 * emblem, name, prizes and promotion line from the ranking's type and, for the league, from the
 * player's current grade. It keeps no link to the grade, so it has to be called again when the
 * league may have changed. The remaining time updates itself.
 */
namespace Felthaven.Game.Rankings;

/// <summary>The chosen ranking's emblem and prizes, and how long the week still lasts. Each league has its own colour.</summary>
sealed class RankingSign : Component
{
    public const int Wide = 344, High = 592;

    const int MedalSide = 188, IconSide = 150, TextWide = 300;
    const float Foot = 396f, FirstPrize = -46f;

    static readonly Colour timeColour = 0xFFF1D0;
    /// <summary>
    /// Made once and indexed by LeagueArt.LeagueOf, so it has to keep the order of Palette.Leagues.
    /// </summary>
    static readonly (PlaneStyle Back, PlaneStyle Front)[] leagues = [.. Palette.Leagues.Select(static league => LookOf(league.Dark))];
    static readonly (PlaneStyle Back, PlaneStyle Front) others = LookOf(Palette.Common);

    readonly Slab back = new() { Size = (Wide, High) }, front = new() { Size = (Wide, High) };
    readonly Sprite emblem = new();
    readonly Label name = new("", TextStyles.Card) { At = new(0f, 39f) };
    readonly WeekTime time = new(timeColour) { At = new(0f, 4f) };
    /// <summary>
    /// Shows the default three prizes, at heights -46, -98 and -150, which leaves room for the line
    /// at -194.
    /// </summary>
    readonly RankPrizes prizes = new() { At = new(0f, FirstPrize) };
    readonly Label whoMovesUp = new("", TextStyles.Label) { At = new(0f, -194f), Sizing = TextSizing.Shrink, Size = (TextWide, 22) };

    /// <summary>
    /// The clip is needed for the larger ring: its top is at 168 + 146 = 314, but the card ends at
    /// 296.
    /// </summary>
    public RankingSign() => Children =
    [
        back, front, new Panel { Depth = 0, Clip = Rect.Centred(Wide, High), Children = [Ring(224, 0.22f), Ring(292, 0.12f)] },
        new Slab(Planes.PrizeShadow, 150, 140) { At = new(8f, 146f) },
        emblem, name, time, prizes, whoMovesUp,
    ];

    public void Show(RankType type)
    {
        int grade = NetData.Instant.AccountProfile.account.grade;
        bool isLeague = type == RankType.LEAGUE;
        (back.Style, front.Style) = isLeague ? leagues[(int)LeagueArt.LeagueOf(grade)] : others;
        int side = isLeague ? MedalSide : IconSide;
        emblem.Size = (side, side);
        emblem.At = new(0f, 168f);
        emblem.Picture = isLeague ? SpriteNames.GradeSprite(grade) : RankingNames.IconOf(type);
        name.Write(isLeague ? Wording.LeagueName(grade) : Texts.Get(RankingNames.KeyOf(type)), TextWide, 40);
        // A league without a prize table gives null, which hides the prizes.
        prizes.Show(RankingNames.PrizesOf(type));
        whoMovesUp.Text = isLeague ? WhoMovesUpFrom(grade) : "";
    }

    /// <summary>Says how many players move up from a league; empty for the highest one.</summary>
    static string WhoMovesUpFrom(int grade)
    {
        // A promotion ranking above this stands for no limit. With 10 the text names the first 10;
        // 100,000 itself still counts as a number.
        const int NobodyIsBehind = 100_000;
        // Covers both a grade without a row and a league with promotion index 0.
        if (TableUtil.Find<BS_LEAGUETABLE>(grade) is not { league_promotionIndex: not 0 } league) return "";
        return league.league_promotionRanking > NobodyIsBehind
            ? Texts.Get(Say.WhoeverWinsAMatchMovesUp)
            : Say.TheFirstMoveUp(league.league_promotionRanking);
    }

    /// <summary>
    /// Centred on the same point as the emblem, so the rings surround it.
    /// </summary>
    static Slab Ring(int side, float strength)
    {
        GradientStop light = new(0f, Palette.Leagues[2].Light.WithAlpha(strength));
        PlaneStyle style = new() { Radius = PlaneStyle.Round, Edge = new EdgeLine(2f, light) };
        return new Slab(style, side, side) { At = new(0f, 168f) };
    }

    static (PlaneStyle, PlaneStyle) LookOf(Colour cloth) => (Planes.ModeCard(cloth), Planes.ModeCardFront(cloth, Foot));
}
