using System.Globalization;

namespace Felthaven.Game.Shots.Records;

/// <summary>
/// The shots that the player keeps, each stored as a text in the game's preferences, and the last ones of the current match.
/// </summary>
public sealed class ShotRecordManager : MonoSingleton<ShotRecordManager>
{
    public enum ShotRecordResult
    {
        Success = 0,
        SlotFull = 1,
        AlreadyMaked = 2,
        NotFound = 3,
        Error = 4,
    }

    const string saveKey = "ShotRecord";
    const string uniqueIDKey = "ShotRecord_UniqueID";

    readonly List<string> shotRecordList = [];
    int shotUniqueID;

    public KeepShot keepShot { get; private set; } = new();

    /// <summary>The shot that the table shows next, or shows now.</summary>
    public KeepShot? Replay { get; set; }

    public int ShotRecordCurrentCount => shotRecordList.Count;

    /// <summary>The current shot, if this player has made it. Null for the events of other players, and during a replay.</summary>
    LiveShotData? Watched(long serialID) =>
        !MatchHelper.isVideoReplay() && keepShot.currShot is { } shot && shot.matchData.currTurnSerialID == serialID ? shot : null;

    public void LoadJsonRecord()
    {
        shotUniqueID = PrefsX.GetInt(uniqueIDKey);
        for (int i = 0; PrefsX.GetString(Key(i)) is { Length: > 0 } record; i++) shotRecordList.Add(record);
    }

    /// <summary>Forgets the last shots, so that they can't be stored any more.</summary>
    public void ClearKeepShot() => keepShot = new KeepShot();

    /// <summary>Called right before the balls move.</summary>
    public void SaveGameStatusData()
    {
        if (!MatchHelper.isVideoReplay()) keepShot.SaveGameStatusData(GameManager.Instant!);
    }

    public void SaveShotData(PlayedShot shot)
    {
        if (!MatchHelper.isVideoReplay()) keepShot.currShot?.shotData = shot;
    }

    public void SaveLuckyGauge(long serialID, int luckyGauge)
    {
        if (MatchHelper.GetCurrTurnSerialID() == serialID) Watched(serialID)?.shotAfterEvent.afterLuckyGauge = luckyGauge;
    }

    public void SaveScore(long serialID, int score) => Watched(serialID)?.shotAfterEvent.scoreEvent = new(serialID, score);

    public void SaveTableAndTakeMoney(long serialID, int score, long tableMoney, long takeMoney, long otherMoney, long changeMoney) =>
        Watched(serialID)?.shotAfterEvent.moneyEvent = new(serialID, score, tableMoney, takeMoney, otherMoney, changeMoney);

    public void SaveCharSkill(long serialID, IReadOnlyCollection<int> characters, IEnumerable<int> grades, IEnumerable<int> levels) =>
        Watched(serialID)?.shotAfterEvent.skillEvent = new(serialID, characters.Count, [.. characters], [.. grades], [.. levels]);

    public void SaveLuckyItem(IReadOnlyCollection<int> types, IEnumerable<int> indexes, IEnumerable<int> amounts)
    {
        if (!MatchHelper.isVideoReplay())
            keepShot.currShot?.shotAfterEvent.itemEvent = new(types.Count, [.. types], [.. indexes], [.. amounts]);
    }

    /// <summary>Called when any player's turn begins.</summary>
    public void NextTurn()
    {
        if (MatchHelper.isMyTurn()) keepShot.NextTurn();
    }

    /// <summary>Stores the current shot, or the latest one. Returns whether that worked, or why not.</summary>
    public ShotRecordResult MakeJsonRecord(bool isCurrShotRecord)
    {
        if (MatchHelper.isVideoReplay()) return ShotRecordResult.Error;
        if (ShotRecordCurrentCount >= PAM.Instant.ShotRecordMaxCount) return ShotRecordResult.SlotFull;
        if (keepShot.Shot(isCurrShotRecord) is not { isShotRecordPossible: true } shot) return ShotRecordResult.NotFound;
        if (shot.shotRecordMark) return ShotRecordResult.AlreadyMaked;
        Keep(keepShot, isCurrShotRecord);
        return ShotRecordResult.Success;
    }

    /// <summary>Adds a shot to those that the player keeps.</summary>
    public void Keep(KeepShot shots, bool isCurrShotRecord)
    {
        string name = $"{KeepShot.Unnamed}{shotUniqueID.ToString(CultureInfo.InvariantCulture)}";
        shotRecordList.Add($"{{\n{shots.MakeJsonRecord(isCurrShotRecord, shotUniqueID++)}\n}}");
        StoreAll(ShotRecordCurrentCount);
        LogFile.Write($"Shot Record Data : {name}");
    }

    /// <summary>Null for a place without a record, and for a text that can't be read.</summary>
    public RecordNode? GetShotRecordRootNode(int index) => IsThere(index) ? RecordNode.Read(shotRecordList[index]) : null;

    /// <summary>The number by which the server knows the shot; 0 if there is no record.</summary>
    public long GetShotRecordSerial(int index) => GetShotRecordRootNode(index)?["record_serial"].Long ?? 0;

    /// <param name="place">Where the shot was posted: the name of its counter in the record.</param>
    public void CountPost(int index, string place) => Set(index, place, $"{GetShotRecordRootNode(index)?[place].Int + 1}");

    public void RemoveShotRecord(int index)
    {
        if (!IsThere(index)) return;
        int before = ShotRecordCurrentCount;
        shotRecordList.RemoveAt(index);
        StoreAll(before);
    }

    public void RecordRename(int index, string recordName) => Set(index, "record_name", recordName);

    /// <summary>Stores the ID by which the video site knows the shot.</summary>
    public void SetRecordVID(int index, string video) => Set(index, "record_vid", video);

    static string Key(int index) => saveKey + index.ToString(CultureInfo.InvariantCulture);

    bool IsThere(int index) => index >= 0 && index < ShotRecordCurrentCount;

    void Set(int index, string field, string value)
    {
        if (GetShotRecordRootNode(index) is not { } record) return;
        record.Set(field, value);
        shotRecordList[index] = record.ToString();
        PrefsX.SetString(Key(index), shotRecordList[index]);
    }

    /// <param name="before">
    /// How many records were stored before. Those beyond the new end are deleted, or the next start would load them.
    /// </param>
    void StoreAll(int before)
    {
        for (int i = 0; i < ShotRecordCurrentCount; i++) PrefsX.SetString(Key(i), shotRecordList[i]);
        for (int i = ShotRecordCurrentCount; i < Math.Max(before, PAM.Instant.ShotRecordMaxCount); i++) PrefsX.DeleteKey(Key(i));
        PrefsX.SetInt(uniqueIDKey, shotUniqueID);
    }
}
