namespace Felthaven.Core.Data.Records;

/// <summary>A room: its rules, fee and prize.</summary>
[Table("GameTable")]
public partial class BS_GAMETABLE : BS_BASE_DATA
{
    const int HousePercent = 5;

    /// <summary>Whether the room is closed.</summary>
    public bool game_ServiceType { get; init; }

    public bool game_AIMode { get; init; }
    public string game_Memo { get; init; } = "";
    public EGAME_ROOM_TYPE game_RoomType { get; init; }

    /// <summary>Whether the room pairs players who are near each other.</summary>
    public bool game_GeoMatch { get; init; }

    [Text] public string game_RoomName { get; init; } = "";
    [Text] public string game_RoomHint1 { get; init; } = "";
    [Text] public string game_RoomHint2 { get; init; } = "";
    [Text] public string game_RoomHint3 { get; init; } = "";
    [Text] public string game_RoomHint4 { get; init; } = "";
    [Picture] public string game_RoomIcon { get; init; } = "";
    [Picture] public string game_RoomBG { get; init; } = "";
    public string game_RoomTable { get; init; } = "";
    public EGAME_ROOM_RULE1 game_RoomRule1 { get; init; }
    [Text] public string game_RoomRule1_Desc { get; init; } = "";
    public EGAME_ROOM_RULE2 game_RoomRule2 { get; init; }
    [Text] public string game_RoomRule2_Desc { get; init; } = "";
    public EGAME_ROOM_TIMERULE game_TimeRule { get; init; }
    public int game_Time { get; init; }
    public int game_TargetScore { get; init; }
    [Row(typeof(BS_LVLTABLE))] public int game_RoomEntranceLv { get; init; }
    public int game_RoomEntranceMoney { get; init; }
    public EGAME_ROOM_PRIZERULE game_RoomPrizeRule { get; init; }

    /// <summary>What the winner gets. The file has the amount before the house takes its 5 percent.</summary>
    [Through(nameof(LessFee))] public int game_RoomPrizeGold { get; init; }

    public int game_RoomScoreGold { get; init; }
    public int game_RoomWinEXP { get; init; }
    public int game_RoomLoseEXP { get; init; }
    [Row(typeof(BS_DROPTABLE), nameof(BS_DROPTABLE.DropIndex))] public int game_WinDropIndex { get; init; }
    [Row(typeof(BS_DROPTABLE), nameof(BS_DROPTABLE.DropIndex))] public int game_LoseDropIndex { get; init; }
    [Row(typeof(BS_DROPTABLE), nameof(BS_DROPTABLE.DropIndex))] public int game_LuckyDropIndex { get; init; }
    public string game_WinDropSlotIcon { get; init; } = "";
    [Row(typeof(BS_TROPHY))] public int trophy_index { get; init; }
    [Row(typeof(BS_GUILD_STAGE_REWARD))] public int league_reward_index { get; init; }
    [Row(typeof(BS_COMBO_REWARD_ITEM))] public int combo_reward_index { get; init; }

    /// <summary>Whether this is the advertising card among the rooms. No row of the table is one.</summary>
    public bool game_CrossPromotion { get; set; }

    /// <summary>The game that is played in the room; null for a kind of room that this release doesn't know.</summary>
    public GameMode? Game => !Enum.IsDefined(game_RoomType) ? null : game_RoomType switch
    {
        EGAME_ROOM_TYPE._8BALL_1V1 or EGAME_ROOM_TYPE._8BALL_TOURNAMENT or EGAME_ROOM_TYPE._8BALL_PRACTICE => GameMode.Mode8Ball,
        EGAME_ROOM_TYPE._8BALL_MISSION_EDIT or EGAME_ROOM_TYPE._8BALL_MISSION => GameMode.Mode8BallEvent,
        EGAME_ROOM_TYPE._3CUSHION_1V1 or EGAME_ROOM_TYPE._3CUSHION_RACE or EGAME_ROOM_TYPE._3CUSHION_PRACTICE =>
            game_RoomRule1 is >= EGAME_ROOM_RULE1._3CUSHION_STANDARD and <= EGAME_ROOM_RULE1._3CUSHION_BETTING_OUTSIDERAIL
                ? GameMode.Mode3Cushion
                : GameMode.Mode4Ball,
        EGAME_ROOM_TYPE._9BALL_1V1 or EGAME_ROOM_TYPE._9BALL_RACE or EGAME_ROOM_TYPE._9BALL_PRACTICE => GameMode.Mode9Ball,
        EGAME_ROOM_TYPE.NONE => null,
    };

    /// <summary>The kind of match in the room; null for a kind of room that this release doesn't know.</summary>
    public MatchType? Match => !Enum.IsDefined(game_RoomType) ? null : game_RoomType switch
    {
        EGAME_ROOM_TYPE._8BALL_1V1 or EGAME_ROOM_TYPE._3CUSHION_1V1 or EGAME_ROOM_TYPE._9BALL_1V1 => MatchType.OneVSOne,
        EGAME_ROOM_TYPE._8BALL_TOURNAMENT => MatchType.Tournament,
        EGAME_ROOM_TYPE._8BALL_PRACTICE or EGAME_ROOM_TYPE._3CUSHION_PRACTICE or EGAME_ROOM_TYPE._9BALL_PRACTICE => MatchType.Exercise,
        EGAME_ROOM_TYPE._3CUSHION_RACE or EGAME_ROOM_TYPE._9BALL_RACE => MatchType.Race,
        EGAME_ROOM_TYPE._8BALL_MISSION_EDIT => MatchType.EventMissionEdit,
        EGAME_ROOM_TYPE._8BALL_MISSION => MatchType.EventMission,
        EGAME_ROOM_TYPE.NONE => null,
    };

    /// <summary>Whether each point costs the opponent coins.</summary>
    public bool IsForStakes => IsBettingRule(game_RoomRule1);

    /// <summary>Whether players choose their stake: the list shows one card for all rooms that differ only in the stake.</summary>
    public bool HasStakesToChoose =>
        game_RoomRule1 is EGAME_ROOM_RULE1._8BALL_BETTING or EGAME_ROOM_RULE1._9BALL_BETTING or EGAME_ROOM_RULE1._3CUSHION_BETTING;

    /// <summary>Whether eight players play three knockout rounds.</summary>
    public bool IsCup => game_RoomType == EGAME_ROOM_TYPE._8BALL_TOURNAMENT;

    /// <summary>Whether both players stake as much as the poorer one has, and the first to win two frames takes it.</summary>
    public bool IsAllIn => game_RoomPrizeRule == EGAME_ROOM_PRIZERULE.EGAME_ROOM_PRIZE_RULE_ALLIN;

    /// <summary>
    /// What the winner gets. In an all-in match it is both fees less the house's share, elsewhere the room's fixed prize.
    /// </summary>
    public long PrizeFor(long fee) => IsAllIn ? 2 * fee - 2 * fee / 100 * HousePercent : game_RoomPrizeGold;

    public static bool IsBettingRule(EGAME_ROOM_RULE1 rule) => rule is EGAME_ROOM_RULE1._8BALL_BETTING or EGAME_ROOM_RULE1._9BALL_BETTING
        or EGAME_ROOM_RULE1._3CUSHION_BETTING or EGAME_ROOM_RULE1._3CUSHION_BETTING_OUTSIDERAIL
        or EGAME_ROOM_RULE1._3CUSHION_BETTING_OUTSIDERAIL_END;

    // In single precision: with more exact numbers, some large prizes would differ by one.
    static int LessFee(int stored) => (int)MathF.Ceiling(stored * 0.95f);
}
