/*
 * Writes, reads and copies a player's stored values through one list of fields, PassFields. For
 * each field it hands over a key and the current value, and assigns whatever comes back. What the
 * callback returns therefore decides the direction, and a field added to the list takes part in
 * all three operations. Potted balls, cards, race rank and NetStatus are not in the list and stay
 * as they are.
 */
namespace Felthaven.Game.Match;

/// <summary>The part of a player that is stored with a shot.</summary>
public sealed partial class Player
{
    public string MakeJsonRecord() => RecordText.Of(PassFields).ToObject();

    /// <summary>Reads a stored player; without a record nothing changes.</summary>
    public void ParseJsonRecord(RecordNode? record)
    {
        if (record != null) PassFields(RecordFields.Read(record));
    }

    /// <summary>Copies from another player all that is stored with a shot.</summary>
    public void CopyRecord(Player other)
    {
        Dictionary<string, object> values = [];
        // The assignment also yields the value, so the other player gets its own values back; only
        // a null name or profile turns into an empty string there.
        other.PassFields((key, value) => values[key] = value);
        // Ignores this player's values; each key is present because the same list filled the
        // dictionary.
        PassFields((key, _) => values[key]);
    }

    void PassFields(RecordField field)
    {
        serialID = field.Pass("serial_id", serialID);
        nickName = field.Pass("nick_name", nickName ?? "");
        grade = field.Pass("grade", grade);
        lv = field.Pass("lv", lv);
        userProfile = field.Pass("user_profile", userProfile ?? "");
        havingCoin = field.Pass("having_coin", havingCoin);
        takeMoney = field.Pass("take_money", takeMoney);
        cushionBall = (Ball3CushionType)field.Pass("cushion_ball", (int)cushionBall);
        luckyGauge = field.Pass("lucky_gauge", luckyGauge);
        arrayIndex = field.Pass("array_index", arrayIndex);
        netDisconnect = field.Pass("net_disconnect", netDisconnect);
        aiPlayer = field.Pass("ai_player", aiPlayer);
        CushionScore = field.Pass("cushion_score", CushionScore);
        CushionCombo = field.Pass("cushion_combo", CushionCombo);
        extraAimCount = field.Pass("extra_aim_count", extraAimCount);
        SumPlayTime = field.Pass("sum_play_time", SumPlayTime);
        PlayTurnTime = field.Pass("play_turn_time", PlayTurnTime);
        CurrPlayTurnTime = field.Pass("curr_play_turn_time", CurrPlayTurnTime);
        CurrPlayBallType = (PlayBallType)field.Pass("play_ball_type", (int)CurrPlayBallType);
        // Set directly, because SetPlayTurn would put the clock restored above back to 0 for
        // TurnOn: a stored 12 seconds would be lost.
        CurrPlayTurn = (PlayTurn)field.Pass("my_turn", (int)CurrPlayTurn);
        CharStat.stat_power = field.Pass("char_stat_power", CharStat.stat_power);
        CharStat.stat_spin = field.Pass("char_stat_spin", CharStat.stat_spin);
        CharStat.stat_aim = field.Pass("char_stat_aim", CharStat.stat_aim);
        CharStat.stat_time = field.Pass("char_stat_time", CharStat.stat_time);
        // Passes a snapshot, not the list: the same array may come back, and it has to survive the
        // Clear below.
        int[] balls = field.Pass("8ballsArray", HaveBalls.ToArray());
        HaveBalls.Clear();
        HaveBalls.AddRange(balls);
        Have8Ball = field.Pass("have_8ball", Have8Ball);
        tableCharPortrait = field.Pass("char_portrait", tableCharPortrait);
    }
}
