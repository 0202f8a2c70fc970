/*
 * Carries the players, the pairings, the standing and the results of group matches, tournaments
 * and races. Players are named by their serials almost throughout; only rs_group_match_user_info
 * brings nicknames and profiles, so keep its rows to look them up.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE625)]
public sealed partial class rs_group_match_user_count
{
    public int userCount;
}

[Message(0xE626), Rows]
public sealed partial class rs_group_match_user_info
{
    public List<long> userSerial;
    public List<string> nickname, profile;
    public List<int> grade, lv;
}

[Message(0xE627), Rows]
public sealed partial class rs_tournament_match_info
{
    public List<int> matchState;
    /// <summary>
    /// The two sides of a match are two columns: match i is userSerial1[i] against userSerial2[i],
    /// so eight players make four rows.
    /// </summary>
    public List<long> userSerial1, userSerial2;
}

[Message(0xE628, Unspoken = true)]
public sealed partial class rs_sub_tournament_info
{
    public int matchIndex;
    public long turnPlayer;
    public int ballState, breakTable;
}

[Message(0xE629)]
public sealed partial class rs_tournament_result
{
    public long winnerSerial;
}

[Message(0xE638), Rows]
public sealed partial class rs_race_match_info
{
    public List<long> userSerial;
    public List<int> score;
}

// infoType is a RaceInfo, which says what param means.
[Message(0xE639)]
public sealed partial class rs_race_match_sub_info
{
    public int infoType;
    /// <summary>
    /// Read infoType first, as the same number can mean different things. A long has room for a
    /// player's serial as well as for a count or a time.
    /// </summary>
    public long param, param2;
}

[Message(0xE63A)]
public sealed partial class rs_race_result
{
    public long winnerSerial, secondSerial;
}

[Message(0xE682)]
public sealed partial class rs_champ_match_info
{
    public int gameRule, targetScore;
}
