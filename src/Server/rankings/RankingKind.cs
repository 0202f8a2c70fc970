namespace Felthaven.Server.Rankings;

/// <summary>Which players a ranking compares.</summary>
enum RankingKind
{
    Everybody,
    League,
    Country,
    Friends,
}
