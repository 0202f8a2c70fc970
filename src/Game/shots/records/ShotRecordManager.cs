using System.Globalization;

namespace Felthaven.Game.Shots.Records;

/// <summary>The shots that the player keeps, each a text among the game's preferences, and the ones of the running match.</summary>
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

    /// <summary>The shooter's events count, and only while the shot is his.</summary>
    LiveShotData? Watched(long serialID) =>
        !MatchHelper.isVideoReplay() && keepShot.currShot is { } shot && shot.matchData.currTurnSerialID == serialID ? shot : null;

    public void LoadJsonRecord()
    {
        shotUniqueID = PrefsX.GetInt(uniqueIDKey);
        for (int i = 0; PrefsX.GetString(Key(i)) is { Length: > 0 } record; i++) shotRecordList.Add(record);
    }

    /// <summary>Another match begins.</summary>
    public void ClearKeepShot() => keepShot = new KeepShot();

    /// <summary>Right before the balls move.</summary>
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
        if (!MatchHelper.isVideoReplay()) keepShot.currShot?.shotAfterEvent.itemEvent = new(types.Count, [.. types], [.. indexes], [.. amounts]);
    }

    /// <summary>Somebody has the next turn.</summary>
    public void NextTurn()
    {
        if (MatchHelper.isMyTurn()) keepShot.NextTurn();
    }

    /// <summary>Keeps the shot that runs, or the last one.</summary>
    public ShotRecordResult MakeJsonRecord(bool isCurrShotRecord)
    {
        if (MatchHelper.isVideoReplay()) return ShotRecordResult.Error;
        if (ShotRecordCurrentCount >= PAM.Instant.ShotRecordMaxCount) return ShotRecordResult.SlotFull;
        if (keepShot.Shot(isCurrShotRecord) is not { isShotRecordPossible: true } shot) return ShotRecordResult.NotFound;
        if (shot.shotRecordMark) return ShotRecordResult.AlreadyMaked;
        Keep(keepShot, isCurrShotRecord);
        return ShotRecordResult.Success;
    }

    /// <inheritdoc cref="KeepShot.MakeJsonRecord"/>
    public void Keep(KeepShot shots, bool isCurrShotRecord)
    {
        string name = $"{KeepShot.Unnamed}{shotUniqueID.ToString(CultureInfo.InvariantCulture)}";
        shotRecordList.Add($"{{\n{shots.MakeJsonRecord(isCurrShotRecord, shotUniqueID++)}\n}}");
        StoreAll(ShotRecordCurrentCount);
        LogFile.Write($"Shot Record Data : {name}");
    }

    /// <summary>Null for a place without a record, and for a text that can't be read.</summary>
    public RecordNode? GetShotRecordRootNode(int index) => IsThere(index) ? RecordNode.Read(shotRecordList[index]) : null;

    /// <summary>By which the server knows it; 0 for a place without a record.</summary>
    public long GetShotRecordSerial(int index) => GetShotRecordRootNode(index)?["record_serial"].Long ?? 0;

    /// <param name="place">Where it was posted; the record has a number for each.</param>
    public void CountPost(int index, string place) => Set(index, place, $"{GetShotRecordRootNode(index)?[place].Int + 1}");

    public void RemoveShotRecord(int index)
    {
        if (!IsThere(index)) return;
        int before = ShotRecordCurrentCount;
        shotRecordList.RemoveAt(index);
        StoreAll(before);
    }

    public void RecordRename(int index, string recordName) => Set(index, "record_name", recordName);

    /// <summary>By which the video site knows the shot.</summary>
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

    /// <param name="before">So many were stored. Those beyond the end go, or they would come back with the next start.</param>
    void StoreAll(int before)
    {
        for (int i = 0; i < ShotRecordCurrentCount; i++) PrefsX.SetString(Key(i), shotRecordList[i]);
        for (int i = ShotRecordCurrentCount; i < Math.Max(before, PAM.Instant.ShotRecordMaxCount); i++) PrefsX.DeleteKey(Key(i));
        PrefsX.SetInt(uniqueIDKey, shotUniqueID);
    }
}
