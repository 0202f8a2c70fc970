namespace Felthaven.Game.Cues;

/// <summary>The player's cues as the server last sent them, and the cues in use.</summary>
public static partial class CueModel
{
    /// <summary>The cue that players use before they own one.</summary>
    internal const int HouseCue = 1101;

    /// <summary>A stat has its full effect from here on.</summary>
    public const int MaxStat = 400;

    static CueInfo? mine;
    static CueInfo? opponents;
    static CueInfo? missions;
    static bool firstLoad = true;

    static CueModel() => MenuModels.Forgotten += static () =>
    {
        mine = opponents = missions = null;
        firstLoad = true;
        MyCueData.Clear();
        MyCuePiecesSerial.Clear();
    };

    /// <summary>By serial, in the order in which the server sent them.</summary>
    public static OrderedDictionary<long, CueData> MyCueData { get; } = [];

    public static CueInfo MyCue => mine ??= new CueInfo { ThisCueData = CreateShopCueData(HouseCue, 1) };

    public static CueInfo OpponentCue => opponents ??= new CueInfo();

    static ProfileAccount Account => NetData.Instant.AccountProfile.account;

    /// <summary>The equipped cue, or the best one while none is.</summary>
    public static CueData? MyEquippedCueData() => MyCueData.GetValueOrDefault(Account.equippedCueSerial) ?? Best;

    public static bool IsMyEquippedCue(long serial) => Account.equippedCueSerial == serial;

    public static bool isOwnedFromCueIndex(int index) => MyCueData.Values.Any(cue => cue.Index == index);

    /// <summary>The message holds the whole list: cues that are missing from it are removed.</summary>
    public static void SetCueData(rs_cue_load message)
    {
        HashSet<long> listed = [.. message.cueSerial];
        foreach (long gone in MyCueData.Keys.Except(listed).ToArray()) MyCueData.Remove(gone);
        for (int i = 0; i < message.cueSerial.Count; i++)
        {
            CueData cue = Owned(message.cueSerial[i], message.cueIndex[i]);
            cue.Grade = message.cueGrade[i];
            cue.CurrLvl = message.cueLevel[i];
            cue.CurrExp = message.cueExp[i];
            cue.CurrStatLvs = [message.cueAdvStat1[i], message.cueAdvStat2[i], message.cueAdvStat3[i], message.cueAdvStat4[i]];
            SetTrial(cue, message.destroyType[i], message.destroyTime[i]);
        }

        // Renews the stats of the cue in use. If the server named that cue before it listed it, the cue is found only now.
        SetMyCue(Account.equippedCueSerial);
        if (!firstLoad) return;
        firstLoad = false;
        if (!MyCueData.ContainsKey(Account.equippedCueSerial) && Best is { } best) Equip(best);
        ReferenceManager.UpdateMyEquipmentAlarm();
    }

    public static void CreateCueData(rs_cue_create message)
    {
        CueData cue = Owned(message.cueSerial, message.cueIndex);
        cue.Grade = message.grade;
        cue.CurrLvl = message.level;
        cue.CurrExp = message.exp;
        cue.CurrStatLvs = FourParts(message.cueAdvStat);
        SetTrial(cue, message.destroyType, message.destroyTime);
        // If this is the cue in use, its new stats have to be taken over.
        SetMyCue(Account.equippedCueSerial);
        // A cue on trial is used at once, so that the player tries it.
        if (!cue.Permanent) Equip(cue);
    }

    public static void DestroyCueData(long cueSerial) => MyCueData.Remove(cueSerial);

    /// <summary>Nothing changes for a cue that the player doesn't own.</summary>
    public static void SetMyCue(long serial)
    {
        if (MyCueData.TryGetValue(serial, out CueData? cue)) MyCue.ThisCueData = cue;
    }

    public static void SetOpponentCue(int cueIndex, int cueGrade, int cueLevel, IEnumerable<int> cueAdvStat) =>
        OpponentCue.ThisCueData = new CueData
        {
            Index = cueIndex,
            Grade = cueGrade,
            CurrLvl = cueLevel,
            CurrStatLvs = FourParts(cueAdvStat),
        };

    static CueData? Best => MyCueData.Values.MaxBy(static cue => (cue.Grade, cue.CurrLvl));

    /// <summary>Only asks the server. The cue changes when the answer arrives.</summary>
    static void Equip(CueData cue) => NetworkSession.Instant.On_rq_cue_change(cue.Serial);

    /// <summary>Returns the record that exists already, if any, because cards hold on to it.</summary>
    static CueData Owned(long serial, int index)
    {
        if (!MyCueData.TryGetValue(serial, out CueData? cue) || cue.Index != index)
            MyCueData[serial] = cue = new CueData { Serial = serial, Index = index, Grade = 1, CurrLvl = 1, Owned = true };
        return cue;
    }

    static void SetTrial(CueData cue, int destroyType, long secondsLeft)
    {
        cue.Permanent = destroyType == 0;
        cue.RemainingTime = cue.Permanent ? 0 : secondsLeft + ServerTime.CurrentTime;
    }

    static int[] FourParts(IEnumerable<int> levels) => [.. levels.Concat([1, 1, 1, 1]).Take(4)];
}
