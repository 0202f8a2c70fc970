namespace Felthaven.Game.Shots.Sharing;

/// <summary>A shot in one of the lists that the server sends.</summary>
/// <param name="Serial">The server's number for it.</param>
/// <param name="Player">Who has shared it.</param>
/// <param name="Name">The player's nickname.</param>
/// <param name="Picture">Link of the player's picture.</param>
/// <param name="Country">The player's.</param>
/// <param name="Grade">The player's league.</param>
/// <param name="Level">The player's.</param>
/// <param name="Club">Empty for none.</param>
/// <param name="Emblem">Of the club.</param>
/// <param name="Badges">A bit for each, from the first on.</param>
/// <param name="Likes">So far.</param>
/// <param name="Seconds">Since it was shared.</param>
/// <param name="Behind">Likes that the leader has more.</param>
/// <param name="HasWon">It was the best of its round.</param>
public sealed record SharedShot(
    long Serial, long Player, string Name, string Picture, int Country, int Grade, int Level, string Club, int Emblem, int Badges, int Likes, long Seconds,
    int? Behind, bool HasWon)
{
    public const int MostBadges = 3;

    const int FirstBadge = 101, Winner = 3;

    /// <summary>Each badge has its bit.</summary>
    public static int MaskOf(IEnumerable<BS_BESTSHOT_THUMB> badges) => badges.Aggregate(0, static (mask, badge) => mask | (1 << (badge.index - FirstBadge)));

    public static IEnumerable<BS_BESTSHOT_THUMB> BadgesOf(int mask) =>
        TableUtil.All<BS_BESTSHOT_THUMB>().Where(badge => badge.index >= FirstBadge && badge.index < FirstBadge + 32 && (mask >> (badge.index - FirstBadge) & 1) != 0).Take(MostBadges);

    public static List<SharedShot> Rows(rs_share_shot_list list) =>
    [
        .. list.clipSerial.Select((serial, i) => new SharedShot(
            serial, list.userSerial[i], list.nickName[i], list.profile[i], list.location[i], list.grade[i], list.lv[i], list.guildName[i], list.guildEmblem[i],
            list.symbolMask[i], list.recommandedCount[i], list.elapseTime[i], Math.Max(0, list.maxRecommandedCount - list.recommandedCount[i]), false)),
    ];

    public static List<SharedShot> Rows(rs_best_shot_list list) =>
    [
        .. list.clipSerial.Select((serial, i) => new SharedShot(
            serial, list.userSerial[i], list.nickName[i], list.profile[i], list.location[i], list.grade[i], list.lv[i], list.guildName[i], list.guildEmblem[i],
            list.symbolMask[i], list.recommandedCount[i], list.elapseTime[i], null, list.clipStatus[i] == Winner)),
    ];
}
