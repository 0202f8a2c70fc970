using System.Globalization;

namespace Felthaven.Game.Shots.Records;

/// <summary>The match that is played, and this player's last two shots. When stored as a record, it has the match and one shot.</summary>
public sealed class KeepShot
{
    internal const string ExactKey = "exact";

    /// <summary>Begins the name of a record that the player hasn't named. A number follows.</summary>
    internal const string Unnamed = "ShotClip";

    public GameMode gameMode { get; set; }
    public MatchType matchType { get; set; }
    public int roomIndex { get; set; }
    public long matchEntryFee { get; set; }
    public BS_DATA.EGAME_ROOM_RULE1 roomRule { get; set; }
    public int goalScore { get; set; }
    public string ownerNickName { get; set; } = "";

    /// <summary>The cue and character of the player in the left panel.</summary>
    public RecordedCue player1 { get; internal set; } = new();
    public RecordedCue player2 { get; internal set; } = new();

    public LiveShotData? prevShot { get; private set; }

    /// <summary>This player's latest shot. Null from the start of their next turn until they strike.</summary>
    public LiveShotData? currShot { get; set; }

    /// <summary>Null for a damaged record: it is played whole or not at all.</summary>
    public static KeepShot? Read(RecordNode? record)
    {
        if (record == null) return null;
        KeepShot kept = new();
        kept.PassFields(RecordFields.Read(record));
        bool isMatch = kept.matchType is MatchType.Exercise or MatchType.OneVSOne
            or MatchType.AllIn or MatchType.Tournament or MatchType.Friend or MatchType.Race;
        if (!isMatch || Discipline.Of(kept.gameMode) is not { Table: not null } game) return null;
        kept.currShot = LiveShotData.Read(record);
        return kept.currShot?.IsPlayable(game) == true ? kept : null;
    }

    /// <summary>Called when this player strikes: stores the match and the table as they are at that moment.</summary>
    public void SaveGameStatusData(TableWorld table)
    {
        GlobalGameData game = GlobalGameData.Instant;
        (gameMode, matchType, roomIndex) = (game.gameMode, game.matchType, game.CurrentRoomIndex);
        matchEntryFee = NetData.Instant.MatchEntryFee;
        roomRule = MatchHelper.GetRoomMatchRule();
        goalScore = MatchHelper.GetGoalScore();
        ownerNickName = NetData.Instant.AccountProfile.account.nickName ?? "";
        bool alone = MatchHelper.isRaceMatch() || MatchHelper.isClubRaceMatch() || MatchHelper.isExerciseMatch();
        player1 = RecordedCue.Of(CueModel.MyCue, MatchHelper.GetPlayer(0));
        player2 = alone ? player1 : RecordedCue.Of(CueModel.OpponentCue, MatchHelper.GetPlayer(1));
        currShot = LiveShotData.Now(table, KeepMatchData.Now(), Seated());
    }

    /// <summary>Called when this player has the turn again: the current shot becomes the previous one.</summary>
    public void NextTurn()
    {
        prevShot = currShot ?? prevShot;
        currShot = null;
    }

    /// <summary>Returns the current shot or, for false, the latest one. Both are the same until this player's next turn.</summary>
    public LiveShotData? Shot(bool isCurrShotRecord) => isCurrShotRecord ? currShot : currShot ?? prevShot;

    /// <summary>The text of a record without its outer braces.</summary>
    /// <param name="isCurrShotRecord">False for the latest shot.</param>
    /// <param name="uniqueID">The number in the record's name.</param>
    public string MakeJsonRecord(bool isCurrShotRecord, int uniqueID)
    {
        if (Shot(isCurrShotRecord) is not { } shot) return "";
        DateTime now = DateTime.Now;
        RecordText head = new(indent: "");
        head.Add("record_name", $"{Unnamed}{uniqueID.ToString(CultureInfo.InvariantCulture)}");
        head.Add(
            "record_create_time", string.Create(CultureInfo.InvariantCulture, $"{now.Year}.{now.Month}.{now.Day} {now.Hour}:{now.Minute}"));
        head.Add("record_serial", NewSerial(Stage.Random.Whole(1000, 9999), now));
        head.AddNothing("record_vid");
        foreach (string count in (ReadOnlySpan<string>)["naver_cafe", "facebook", "movie_local_save"]) head.Add(count, 0L);
        PassFields(RecordFields.Write(head));
        head.Add(ExactKey, shot.WriteExactly());
        return head.ToMembers() + shot.MakeJsonRecord();
    }

    /// <summary>Made of a random number and the time, to the minute.</summary>
    internal static long NewSerial(int random, DateTime now) =>
        long.Parse(
            string.Create(CultureInfo.InvariantCulture, $"{random}{now.Month}{now.Day}{now.Hour}{now.Minute}"),
            CultureInfo.InvariantCulture);

    static IEnumerable<Player> Seated()
    {
        for (int seat = 0; MatchHelper.GetPlayer(seat) is { } player; seat++) yield return player;
    }

    void PassFields(RecordField field)
    {
        gameMode = (GameMode)field.Pass("game_mode", (int)gameMode);
        matchType = (MatchType)field.Pass("match_type", (int)matchType);
        roomIndex = field.Pass("room_index", roomIndex);
        matchEntryFee = field.Pass("match_entry_fee", matchEntryFee);
        roomRule = (BS_DATA.EGAME_ROOM_RULE1)field.Pass("room_rule", (int)roomRule);
        goalScore = field.Pass("goal_score", goalScore);
        ownerNickName = field.Pass("owner_nickname", ownerNickName);
        player1.PassFields("player1", field);
        player2.PassFields("player2", field);
    }
}
