namespace Felthaven.Server.Notices;

/// <summary>Settings that the game takes from the server. Rates are in thousandths.</summary>
static class Features
{
    /// <summary>Of the characters in a match.</summary>
    public const int FullGauge = 100_000;

    /// <summary>Gold for each shot that a player shares on one day. After the last one he has to wait for the next day.</summary>
    public static readonly int[] SharePrices = [0, 500, 1000, 2000, 3000];

    public static void Tell(Work work) => work.Answer(new rs_server_features
    {
        dectrRate = 500,
        dectrExpMateCount1 = [1, 2, 3, 4, 5, 6],
        dectrExpMateCount2 = [0, 0, 1, 1, 2, 3],
        // 1 hides it: on one's own machine nobody is invited.
        recommenderRegister = (byte)(work.Server.IsOpenToOthers ? 0 : 1),
        leagueMemberCount = 50,
        equalCharExpRate = 1000,
        diffCharExpRate = 500,
        maxLuckyGauge = FullGauge,
        shareGoldAmount = [.. SharePrices],
    });
}
