namespace Felthaven.Core.Net.Protocol;

/// <summary>Which players a ranking compares.</summary>
public enum RankType
{
    /// <summary>Everybody.</summary>
    KAKAO,
    LEAGUE,
    AREA,
    FRIEND,
}
