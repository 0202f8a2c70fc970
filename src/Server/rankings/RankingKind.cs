namespace Felthaven.Server.Rankings;

/// <summary>Whom a ranking compares.</summary>
enum RankingKind
{
    Everybody,
    League,
    Country,
    Friends,
}
