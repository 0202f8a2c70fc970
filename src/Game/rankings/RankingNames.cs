using System.Collections.Immutable;

namespace Felthaven.Game.Rankings;

/// <summary>Names, icons, colours and prizes of the rankings.</summary>
static class RankingNames
{
    /// <summary>In the order in which menus show them.</summary>
    public static ImmutableArray<RankType> Tabs { get; } = [RankType.LEAGUE, RankType.AREA, RankType.FRIEND, RankType.KAKAO];

    public static string[] TabKeys => [.. Tabs.Select(KeyOf)];

    public static string KeyOf(RankType type) => type switch
    {
        RankType.LEAGUE => Say.League,
        RankType.AREA => Say.Area,
        RankType.FRIEND => Say.Friends,
        _ => Say.AllPlayers,
    };

    public static string IconOf(RankType type) => type switch
    {
        RankType.AREA => UIDefine.RankArea,
        RankType.FRIEND => UIDefine.RankFriend,
        _ => UIDefine.RankKakao,
    };

    /// <summary>Null for a league that doesn't exist.</summary>
    public static BS_RANKPRIZETABLE? PrizesOf(RankType type) => TableUtil.Find<BS_RANKPRIZETABLE>(type switch
    {
        RankType.LEAGUE => NetData.Instant.AccountProfile.account.grade,
        RankType.AREA => 300,
        RankType.FRIEND => 200,
        _ => 400,
    });

    /// <summary>Colour of the cloth behind a league's medal.</summary>
    public static Colour ClothOf(int grade) => Palette.Leagues[(int)LeagueArt.LeagueOf(grade)].Dark.MixedWith(Palette.Ink0, 0.3f);
}
