namespace Felthaven.Game.Rankings;

/// <summary>Which players a ranking compares.</summary>
public enum RankType
{
    /// <summary>Everybody.</summary>
    KAKAO,
    LEAGUE,
    AREA,
    FRIEND,
}
