namespace Felthaven.Game.Shots.Sharing;

/// <summary>A shot in one of the lists that the server sends.</summary>
/// <param name="Serial">The server's number for the shot.</param>
/// <param name="Player">Serial of the player who has shared it.</param>
/// <param name="Name">The player's nickname.</param>
/// <param name="Picture">Link of the player's picture.</param>
/// <param name="Country">The player's.</param>
/// <param name="Grade">The player's league.</param>
/// <param name="Level">The player's.</param>
/// <param name="Club">Empty for none.</param>
/// <param name="Emblem">The club's.</param>
/// <param name="Badges">One bit for each badge.</param>
/// <param name="Likes">So far.</param>
/// <param name="Seconds">Since the shot was shared.</param>
/// <param name="Behind">How many more likes the leading shot has; null in the list of the best.</param>
/// <param name="HasWon">Whether the shot was the best of its game in the last round.</param>
public sealed record SharedShot(
    long Serial, long Player, string Name, string Picture, int Country, int Grade, int Level,
    string Club, int Emblem, int Badges, int Likes, long Seconds, int? Behind, bool HasWon)
{
    public const int MostBadges = 3;

    const int FirstBadge = 101, Winner = 3;

    /// <summary>Packs badges into one number, with a bit for each.</summary>
    public static int MaskOf(IEnumerable<BS_BESTSHOT_THUMB> badges) =>
        badges.Aggregate(0, static (mask, badge) => mask | (1 << (badge.index - FirstBadge)));

    public static IEnumerable<BS_BESTSHOT_THUMB> BadgesOf(int mask) =>
        TableUtil.All<BS_BESTSHOT_THUMB>().Where(badge =>
            badge.index >= FirstBadge && badge.index < FirstBadge + 32 && (mask >> (badge.index - FirstBadge) & 1) != 0).Take(MostBadges);

    public static List<SharedShot> Read(rs_share_shot_list list) =>
    [
        .. list.clipSerial.Select((serial, i) => new SharedShot(
            serial, list.userSerial[i], list.nickName[i], list.profile[i], list.location[i], list.grade[i], list.lv[i],
            list.guildName[i], list.guildEmblem[i], list.symbolMask[i], list.recommandedCount[i], list.elapseTime[i],
            Math.Max(0, list.maxRecommandedCount - list.recommandedCount[i]), false)),
    ];

    public static List<SharedShot> Read(rs_best_shot_list list) =>
    [
        .. list.clipSerial.Select((serial, i) => new SharedShot(
            serial, list.userSerial[i], list.nickName[i], list.profile[i], list.location[i], list.grade[i], list.lv[i], list.guildName[i],
            list.guildEmblem[i], list.symbolMask[i], list.recommandedCount[i], list.elapseTime[i], null, list.clipStatus[i] == Winner)),
    ];
}
