using System.Globalization;

namespace Felthaven.Game.Rankings;

/// <summary>A row of a ranking.</summary>
public sealed class Ranking
{
    public required long userSerial { get; init; }
    public required string nickname { get; init; }

    public required string profileImageUrl { get; init; }

    /// <summary>The player's country; 0 if it isn't known.</summary>
    public required int location { get; init; }

    public required int grade { get; init; }
    public required int lvl { get; init; }
    public required long score { get; init; }

    /// <summary>0 without a rank.</summary>
    public required int rank { get; set; }

    /// <summary>Whether this is the player's own row.</summary>
    public required bool myRankData { get; init; }

    /// <summary>Whether the player is listed without a rank, because they haven't won anything yet.</summary>
    public bool falseData { get; init; }

    /// <summary>Made only once, since rows show it again whenever they scroll into view.</summary>
    public string ScoreText => field ??= AmountText.ConvertNumberText(score);

    public string LevelText => field ??= Ui.Amounts.LevelText.Of(lvl);

    public string RankText => field ??= "# " + rank.ToString(CultureInfo.InvariantCulture);

    /// <summary>Makes the rows from a message, which sends them as columns.</summary>
    public static List<Ranking> Rows(
        List<long> userSerial, List<string> nickname, List<string> profile, List<int> location,
        List<int> grade, List<int> level, List<long> score, List<int> rank) =>
    [
        .. userSerial.Select((serial, i) => new Ranking
        {
            userSerial = serial,
            nickname = nickname[i],
            profileImageUrl = profile[i],
            location = location[i],
            grade = NetData.LowByte(grade[i]),
            lvl = level[i],
            score = score[i],
            rank = rank[i],
            myRankData = NetData.Instant.isMySerialID(serial),
            falseData = rank[i] == 0,
        }),
    ];

    /// <summary>A friend's row. Its rank is set later, since it depends on the other friends.</summary>
    public static Ranking Of(Friend friend) => new()
    {
        userSerial = friend.userSerial,
        nickname = friend.nickName,
        profileImageUrl = friend.profileImageUrl,
        location = friend.location,
        grade = friend.grade,
        lvl = friend.lvl,
        score = friend.score,
        rank = 0,
        myRankData = false,
    };

    /// <summary>
    /// Adds a page of rows. If a player is in both lists, only the newer row stays: the rank may have changed since the last page, or a
    /// page may come twice.
    /// </summary>
    public static void Merge(List<Ranking> ranking, List<Ranking> page)
    {
        HashSet<long> renewed = [.. page.Select(static row => row.userSerial)];
        ranking.RemoveAll(row => renewed.Contains(row.userSerial));
        ranking.AddRange(page.Take(PAM.Instant.ClubBattleListMaxCount - ranking.Count));
        ranking.Sort(static (a, b) => a.rank.CompareTo(b.rank));
    }
}
