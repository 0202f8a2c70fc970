namespace Felthaven.ServerBench;

/// <summary>
/// What players ask of the server, and how often. A test counts the same in real games, so that the two can't drift apart.
/// </summary>
public static class Habits
{
    /// <summary>Seconds from one sign of life to the next. In the lobby there are 7 until the first match, then 10.</summary>
    public const double AliveInLobby = 8, AliveAtTable = 5;

    /// <summary>Seconds that a player spends on the menus behind <see cref="InLobby"/>.</summary>
    public const double LookAround = 60;

    /// <summary>Seconds for which a player aims, and for which balls roll.</summary>
    public const double Aim = 4, Roll = 6;

    /// <summary>How often the opponent is shown the cue in one turn.</summary>
    public const int CueMoves = 14;

    /// <summary>Shots in a frame.</summary>
    public const int Shots = 16;

    /// <summary>What a client asks while its player opens eight menus, and the message that answers each request.</summary>
    public static (Request Request, PROTOCOL Answer)[] InLobby(long player) =>
    [
        (new rq_rb_ranklist { rankType = 1, count = 20 }, PROTOCOL.RS_RB_RANKLIST),
        (new rq_rb_ranklist { rankType = 1, start = -1 }, PROTOCOL.RS_RB_RANKLIST),
        (new rq_user_info { userSerial = player }, PROTOCOL.RS_USER_INFO),
        (new rq_friend_list(), PROTOCOL.RS_FRIEND_LIST_END),
        (new rq_friends_here(), PROTOCOL.RS_FRIENDS_HERE),
        (new rq_friends_here(), PROTOCOL.RS_FRIENDS_HERE),
        (new rq_post_list(), PROTOCOL.RS_POST_LIST),
        (new rq_guildlist { type = 2, count = 50 }, PROTOCOL.RS_GUILDLIST),
        (new rq_guildlist { type = 1, count = 50 }, PROTOCOL.RS_GUILDLIST),
        (new rq_guild_info { guildSerial = 21 }, PROTOCOL.RS_GUILD_INFO),
        (new rq_mission_status { missionGroup = 1 }, PROTOCOL.RS_MISSION_STATUS),
    ];

    /// <summary>What a client asks when its player returns from a table.</summary>
    public static Request[] AfterFrame(long player) =>
    [
        new rq_pvp_leave(), new rq_last_stage_reward_twice(), new rq_last_stage_reward_twice(), new rq_guild_chat_list(),
        new rq_post_count(), new rq_my_league_status(), new rq_stage_list(), new rq_stage_event_list(), new rq_stage_list(),
        new rq_stage_event_list(), new rq_load_mission_stages { groupid = 1 }, new rq_char_load(),
        new rq_user_info { userSerial = player }, .. Enumerable.Repeat(new rq_mission_status { missionGroup = 1 }, 5),
        new rq_mission_status { missionGroup = 2 }, .. Enumerable.Repeat(new rq_friend_list(), 3),
        .. Enumerable.Repeat<Request[]>(
        [
            new rq_facebook_friend_list(), new rq_facebook_friend_list_end(),
            new rq_rb_ranklist { rankType = 3, start = -1 },
        ], 2).SelectMany(static all => all),
    ];
}
