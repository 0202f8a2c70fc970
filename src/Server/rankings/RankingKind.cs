namespace Felthaven.Server.Rankings;

/// <summary>Which players a ranking compares, with the numbers that messages carry.</summary>
enum RankingKind
{
    Everybody = RankType.KAKAO,
    League = RankType.LEAGUE,
    Country = RankType.AREA,
    Friends = RankType.FRIEND,
}
