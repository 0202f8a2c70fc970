namespace Felthaven.Game.Match;

/// <summary>A player as a stored shot remembers him.</summary>
public sealed partial class Player
{
    public string MakeJsonRecord()
    {
        RecordText text = new();
        PassFields((key, value) =>
        {
            text.Add(key, value);
            return value;
        });
        return text.ToObject();
    }

    /// <summary>Nothing changes without a record.</summary>
    public void ParseJsonRecord(RecordNode? record)
    {
        if (record != null) PassFields((key, value) => record[key].As(value.GetType()));
    }

    /// <summary>Becomes like the other one, as far as a stored shot needs it.</summary>
    public void CopyRecord(Player other)
    {
        Dictionary<string, object> values = [];
        other.PassFields((key, value) => values[key] = value);
        PassFields((key, _) => values[key]);
    }

    void PassFields(RecordField field)
    {
        serialID = Pass("serial_id", serialID);
        nickName = Pass("nick_name", nickName ?? "");
        grade = Pass("grade", grade);
        lv = Pass("lv", lv);
        userProfile = Pass("user_profile", userProfile ?? "");
        havingCoin = Pass("having_coin", havingCoin);
        takeMoney = Pass("take_money", takeMoney);
        cushionBall = (Ball3CushionType)Pass("cushion_ball", (int)cushionBall);
        luckyGauge = Pass("lucky_gauge", luckyGauge);
        arrayIndex = Pass("array_index", arrayIndex);
        netDisconnect = Pass("net_disconnect", netDisconnect);
        aiPlayer = Pass("ai_player", aiPlayer);
        CushionScore = Pass("cushion_score", CushionScore);
        CushionCombo = Pass("cushion_combo", CushionCombo);
        extraAimCount = Pass("extra_aim_count", extraAimCount);
        SumPlayTime = Pass("sum_play_time", SumPlayTime);
        PlayTurnTime = Pass("play_turn_time", PlayTurnTime);
        CurrPlayTurnTime = Pass("curr_play_turn_time", CurrPlayTurnTime);
        CurrPlayBallType = (PlayBallType)Pass("play_ball_type", (int)CurrPlayBallType);
        CurrPlayTurn = (PlayTurn)Pass("my_turn", (int)CurrPlayTurn);
        CharStat.stat_power = Pass("char_stat_power", CharStat.stat_power);
        CharStat.stat_spin = Pass("char_stat_spin", CharStat.stat_spin);
        CharStat.stat_aim = Pass("char_stat_aim", CharStat.stat_aim);
        CharStat.stat_time = Pass("char_stat_time", CharStat.stat_time);
        int[] balls = Pass("8ballsArray", HaveBalls.ToArray());
        HaveBalls.Clear();
        HaveBalls.AddRange(balls);
        Have8Ball = Pass("have_8ball", Have8Ball);
        tableCharPortrait = Pass("char_portrait", tableCharPortrait);

        T Pass<T>(string key, T value)
            where T : notnull => (T)field(key, value);
    }
}
