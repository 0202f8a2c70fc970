namespace Felthaven.Game.Shots.Records;

/// <summary>How the match stood when a shot was played.</summary>
public sealed class KeepMatchData
{
    public long mySerialID { get; set; }

    /// <summary>In seconds.</summary>
    public float totMatchTime { get; set; }
    public float currMatchTime { get; set; }

    public long currTurnSerialID { get; set; }

    /// <summary>The coins that the players play for, at pool as well.</summary>
    public long cushion3TableMoney { get; set; }

    /// <summary>Whether no player had a group of balls yet.</summary>
    public bool breakingStep { get; set; }
    public bool breakCueBall { get; set; }

    internal static KeepMatchData Now() => new()
    {
        mySerialID = NetData.Instant.GetMySerialID(),
        totMatchTime = MatchHelper.GetTotalMatchTime(),
        currMatchTime = MatchHelper.GetCurrMatchTime(),
        currTurnSerialID = MatchHelper.GetCurrTurnSerialID(),
        cushion3TableMoney = MatchHelper.GetTableMoney(),
        breakingStep = MatchHelper.isBreakingStep(),
        breakCueBall = MatchHelper.isBreakCueBall(),
    };

    internal void PassFields(RecordField field)
    {
        mySerialID = field.Pass("my_serial_id", mySerialID);
        totMatchTime = field.Pass("tot_match_time", totMatchTime);
        currMatchTime = field.Pass("curr_match_time", currMatchTime);
        currTurnSerialID = field.Pass("curr_turn_serial_id", currTurnSerialID);
        cushion3TableMoney = field.Pass("table_money", cushion3TableMoney);
        breakingStep = field.Pass("breaking_step", breakingStep);
        breakCueBall = field.Pass("break_cue_ball", breakCueBall);
    }
}
