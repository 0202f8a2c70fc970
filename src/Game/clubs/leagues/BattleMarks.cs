namespace Felthaven.Game.Clubs.Leagues;

/// <summary>The stages of a league's battle.</summary>
public enum BattleStatusType
{
    PrepareBattle,
    Rank32_Prepare,
    Rank32_Progress,
    Rank16_Prepare,
    Rank16_Progress,
    Rank8_Prepare,
    Rank8_Progress,
    Rank4_Prepare,
    Rank4_Progress,
    Rank2_Prepare,
    Rank2_Progress,
    FinishBattle,
}

public enum BattleInfoShowDataType
{
    NoClub,
    LowRank,
    InProgress,
}

/// <summary>The round that a club hasn't reached.</summary>
public enum LowRankMarkType
{
    NoMark,
    Fail16,
    Fail8,
    Fail4,
    Fail2,
    FailWin,
}

/// <summary>The round that a club is sure of.</summary>
public enum NextLeagueMarkType
{
    NoMark,
    Reach16,
    Reach8,
    Reach4,
    Reach2,
}
