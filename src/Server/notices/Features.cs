namespace Felthaven.Server.Notices;

/// <summary>Settings that clients take from the server. Rates are in thousandths.</summary>
static class Features
{
    /// <summary>The value at which the gauge of a player's characters is full.</summary>
    public const int FullGauge = 100_000;

    /// <summary>
    /// Gold that the first, second … shared shot of a day costs. After the last of these a player can't share any more that day.
    /// </summary>
    public static readonly int[] SharePrices = [0, 500, 1000, 2000, 3000];

    public static void Send(RequestContext context) => context.Answer(new rs_server_features
    {
        dectrRate = 500,
        dectrExpMateCount1 = [1, 2, 3, 4, 5, 6],
        dectrExpMateCount2 = [0, 0, 1, 1, 2, 3],
        // 1 hides the field for the friend who invited the player: on a server for a single machine there is no such friend.
        recommenderRegister = (byte)(context.Server.IsOpenToOthers ? 0 : 1),
        leagueMemberCount = 50,
        equalCharExpRate = 1000,
        diffCharExpRate = 500,
        maxLuckyGauge = FullGauge,
        shareGoldAmount = [.. SharePrices],
    });
}
