namespace Felthaven.Game.Match;

/// <summary>A player as a stored shot remembers him.</summary>
public sealed partial class Player
{
    public string MakeJsonRecord()
    {
        RecordText text = new();
        text.Add("serial_id", serialID);
        text.Add("nick_name", nickName ?? "");
        text.Add("grade", grade);
        text.Add("lv", lv);
        text.Add("user_profile", userProfile ?? "");
        text.Add("having_coin", havingCoin);
        text.Add("take_money", takeMoney);
        text.Add("cushion_ball", (int)cushionBall);
        text.Add("lucky_gauge", luckyGauge);
        text.Add("array_index", arrayIndex);
        text.Add("net_disconnect", netDisconnect);
        text.Add("ai_player", aiPlayer);
        text.Add("cushion_score", CushionScore);
        text.Add("cushion_combo", CushionCombo);
        text.Add("extra_aim_count", extraAimCount);
        text.Add("sum_play_time", SumPlayTime);
        text.Add("play_turn_time", PlayTurnTime);
        text.Add("curr_play_turn_time", CurrPlayTurnTime);
        text.Add("play_ball_type", (int)CurrPlayBallType);
        text.Add("my_turn", (int)CurrPlayTurn);
        text.Add("char_stat_power", CharStat.stat_power);
        text.Add("char_stat_spin", CharStat.stat_spin);
        text.Add("char_stat_aim", CharStat.stat_aim);
        text.Add("char_stat_time", CharStat.stat_time);
        if (HaveBalls.Count > 0) text.AddList("8ballsArray", "ball_id", HaveBalls);
        text.Add("have_8ball", Have8Ball);
        text.Add("char_portrait", tableCharPortrait);
        return text.ToObject();
    }

    /// <summary>Nothing changes without a record.</summary>
    public void ParseJsonRecord(RecordNode? record)
    {
        if (record == null) return;
        serialID = record["serial_id"].Long;
        nickName = record["nick_name"].Text;
        grade = record["grade"].Int;
        lv = record["lv"].Int;
        userProfile = record["user_profile"].Text;
        havingCoin = record["having_coin"].Long;
        takeMoney = record["take_money"].Long;
        cushionBall = (Ball3CushionType)record["cushion_ball"].Int;
        luckyGauge = record["lucky_gauge"].Int;
        arrayIndex = record["array_index"].Int;
        netDisconnect = record["net_disconnect"].Bool;
        aiPlayer = record["ai_player"].Bool;
        CushionScore = record["cushion_score"].Int;
        CushionCombo = record["cushion_combo"].Int;
        extraAimCount = record["extra_aim_count"].Int;
        SumPlayTime = record["sum_play_time"].Float;
        PlayTurnTime = record["play_turn_time"].Float;
        CurrPlayTurnTime = record["curr_play_turn_time"].Float;
        CurrPlayBallType = (PlayBallType)record["play_ball_type"].Int;
        CurrPlayTurn = (PlayTurn)record["my_turn"].Int;
        CharStat.stat_power = record["char_stat_power"].Int;
        CharStat.stat_spin = record["char_stat_spin"].Int;
        CharStat.stat_aim = record["char_stat_aim"].Int;
        CharStat.stat_time = record["char_stat_time"].Int;
        foreach (RecordNode ball in record["8ballsArray"].Items) HaveBalls.Add(ball.Int);
        Have8Ball = record["have_8ball"].Bool;
        tableCharPortrait = record["char_portrait"].Int;
    }
}
