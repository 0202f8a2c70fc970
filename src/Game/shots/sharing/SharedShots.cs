using System.Globalization;

namespace Felthaven.Game.Shots.Sharing;

/// <summary>What the server knows of shared shots: the player's own, and those that he looks at.</summary>
public sealed class SharedShots : MenuModel<SharedShots>
{
    /// <summary>Group and mode of the list that was asked for last; answers to earlier questions are dropped.</summary>
    (int Group, int Mode) asked;

    int bestShotsMode;

    /// <summary>By the serial of the player's shot.</summary>
    IReadOnlyDictionary<long, sbyte> myShotClips = new Dictionary<long, sbyte>();

    public GlobalShareShotBaseInfoConfig globalShareShotBaseInfoConfig { get; set; } = new();

    /// <summary>All rows of the list so far.</summary>
    public rs_share_shot_list save_rs_share_shot_list { get; private set; } = new();

    public rs_best_shot_list save_rs_best_shot_list { get; private set; } = new();

    /// <summary>The shot that the player has chosen to watch. It alone is played, and a like goes to it.</summary>
    public SharedShot? Watched { get; internal set; }

    /// <summary>The own shot that the player has watched last.</summary>
    public GlbalSelectMyShotMetaData glbalSelectMyShotMetaData { get; } = new();

    /// <summary>Points were turned into a reward.</summary>
    public bool shareShotRewardReady { get; set; }

    /// <summary>As many rows as a list shows, or all that there are.</summary>
    public bool IsListComplete =>
        save_rs_share_shot_list.clipSerial.Count >= Math.Min(save_rs_share_shot_list.totalCount, GlobalGameData.Instant.videoShareListLastMaxCount);

    public void SetMyClips(rs_shot_clip_list message) => myShotClips =
        message.shotClipId.Zip(message.clipStatus).DistinctBy(static clip => clip.First).ToDictionary(static clip => clip.First, static clip => clip.Second);

    public SharedState StateOf(long shotClipId) =>
        myShotClips.GetValueOrDefault(shotClipId) is >= (sbyte)SharedState.Shared and <= (sbyte)SharedState.Winner and var state ? (SharedState)state : SharedState.None;

    /// <summary>What has become of the shots that the player keeps.</summary>
    /// <param name="asker">The question of a menu that waits for it.</param>
    public static void RequestMyClips(IRequestSender? asker = null) => (asker ?? NetworkSession.Instant).On_rq_shot_clip_list(
        [.. Enumerable.Range(0, ShotRecordManager.Instant.ShotRecordCurrentCount).Select(static index => ShotRecordManager.Instant.GetShotRecordSerial(index))]);

    /// <param name="groupType">Everybody, friends, the club, the country.</param>
    /// <param name="modeType">8-ball, 9-ball, carom.</param>
    /// <param name="start">0 begins anew, else what is held already.</param>
    /// <param name="count">Rows.</param>
    /// <param name="asker">The question of a menu that waits for it.</param>
    public void RequestList(int groupType, int modeType, int start, int count, IRequestSender? asker = null)
    {
        asked = (groupType, modeType);
        (asker ?? NetworkSession.Instant).On_rq_share_shot_list(groupType, modeType, "", start, (sbyte)Math.Min(count, sbyte.MaxValue));
    }

    /// <summary>The rows behind those that are here.</summary>
    /// <param name="asker">The question of a menu that waits for them.</param>
    public void RequestRest(IRequestSender asker)
    {
        GlobalGameData game = GlobalGameData.Instant;
        int held = save_rs_share_shot_list.clipSerial.Count;
        RequestList(asked.Group, asked.Mode, held, Math.Min(game.videoShareListOneMaxCount, game.videoShareListLastMaxCount - held), asker);
    }

    /// <param name="modeType">8-ball, 9-ball, carom.</param>
    /// <param name="asker">The question of a menu that waits for it.</param>
    public void RequestBestShots(int modeType, IRequestSender? asker = null)
    {
        bestShotsMode = modeType;
        (asker ?? NetworkSession.Instant).On_rq_best_shot_list(modeType);
    }

    /// <summary>Likes have changed: the same list again.</summary>
    public void RequestAgain(bool bestShots)
    {
        if (bestShots) RequestBestShots(bestShotsMode);
        else RequestList(asked.Group, asked.Mode, 0, GlobalGameData.Instant.videoShareListOneMaxCount);
    }

    /// <summary>
    /// A page that nobody waits for any more is dropped, as is one that leaves a gap or comes twice. When a like has moved a shot from one
    /// page to the next meanwhile, all begins anew, or it would stand there twice.
    /// </summary>
    public void AddPage(rs_share_shot_list page)
    {
        rs_share_shot_list list = save_rs_share_shot_list;
        if ((page.groupType, page.modeType) != asked) return;
        if (page.start == 0) save_rs_share_shot_list = page;
        else if (page.start != list.clipSerial.Count) return;
        else if (page.clipSerial.Exists(list.clipSerial.Contains))
        {
            RequestAgain(bestShots: false);
            return;
        }
        else Append(list, page);
        ReferenceManager.ShowGlobalRsShareShotListSave(page);
    }

    /// <summary>One of a game whose list nobody looks at any more is dropped.</summary>
    public void SetBestShots(rs_best_shot_list message)
    {
        if (message.modeType != bestShotsMode) return;
        save_rs_best_shot_list = message;
        ReferenceManager.ShowGlobalRsBestShotListSave(message);
    }

    public static bool IsLiked(long clipSerial) => PrefsX.GetStringArray(UIDefine.likeSaveClipSerial).Contains(Written(clipSerial));

    /// <summary>So that nobody likes a shot twice.</summary>
    public static void RememberLike(long clipSerial) =>
        PrefsX.SetStringArray(UIDefine.likeSaveClipSerial, [.. PrefsX.GetStringArray(UIDefine.likeSaveClipSerial), Written(clipSerial)]);

    /// <summary>Likes are remembered for a day; then the server has to know.</summary>
    public static void ForgetOldLikes()
    {
        long now = Clock.Wall.DateTime.Ticks;
        bool isKnown = long.TryParse(PrefsX.GetString(UIDefine.likeSaveClipTime), CultureInfo.InvariantCulture, out long since);
        if (isKnown && since + TimeSpan.TicksPerDay >= now) return;
        if (isKnown) PrefsX.DeleteKey(UIDefine.likeSaveClipSerial);
        PrefsX.SetString(UIDefine.likeSaveClipTime, Written(now));
    }

    static string Written(long number) => number.ToString(CultureInfo.InvariantCulture);

    static void Append(rs_share_shot_list list, rs_share_shot_list page)
    {
        list.totalCount = page.totalCount;
        list.maxRecommandedCount = page.maxRecommandedCount;
        list.clipSerial.AddRange(page.clipSerial);
        list.userSerial.AddRange(page.userSerial);
        list.nickName.AddRange(page.nickName);
        list.profile.AddRange(page.profile);
        list.location.AddRange(page.location);
        list.grade.AddRange(page.grade);
        list.lv.AddRange(page.lv);
        list.guildSerial.AddRange(page.guildSerial);
        list.guildName.AddRange(page.guildName);
        list.guildEmblem.AddRange(page.guildEmblem);
        list.symbolMask.AddRange(page.symbolMask);
        list.recommandedCount.AddRange(page.recommandedCount);
        list.elapseTime.AddRange(page.elapseTime);
    }
}
