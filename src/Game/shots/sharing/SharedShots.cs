using System.Globalization;

namespace Felthaven.Game.Shots.Sharing;

/// <summary>What the server has sent about shared shots: the state of the player's own, and the lists of all.</summary>
public sealed class SharedShots : MenuModel<SharedShots>
{
    readonly ServerCall<rs_share_shot_recommand> liking;

    /// <summary>Group and mode of the list that was asked for last; answers to earlier requests are dropped.</summary>
    (int Group, int Mode) asked;

    int bestShotsMode;

    /// <summary>The state of the player's own shots, by the shot's serial.</summary>
    IReadOnlyDictionary<long, sbyte> myShotClips = new Dictionary<long, sbyte>();

    public SharedShots() => liking = new(this);

    public GlobalShareShotBaseInfoConfig globalShareShotBaseInfoConfig { get; set; } = new();

    /// <summary>All rows of the list that have come so far.</summary>
    public rs_share_shot_list save_rs_share_shot_list { get; private set; } = new();

    public rs_best_shot_list save_rs_best_shot_list { get; private set; } = new();

    /// <summary>
    /// The shared shot that the player has chosen to watch. Answers about other shots are ignored, and a like goes to this one.
    /// </summary>
    public SharedShot? Watched { get; internal set; }

    /// <summary>The player's own shot that was watched last.</summary>
    public GlbalSelectMyShotMetaData glbalSelectMyShotMetaData { get; } = new();

    static string Likes => UIDefine.likeSaveClipSerial + PlayerSetting.Instant.NameEnd;

    static string LikeTime => UIDefine.likeSaveClipTime + PlayerSetting.Instant.NameEnd;

    /// <summary>Whether the server has granted the reward that the player last asked for.</summary>
    public bool shareShotRewardReady { get; set; }

    /// <summary>Whether all rows have come, or as many as a list shows at most.</summary>
    public bool IsListComplete =>
        save_rs_share_shot_list.clipSerial.Count >= Math.Min(
            save_rs_share_shot_list.totalCount, GlobalGameData.Instant.videoShareListLastMaxCount);

    public void SetMyClips(rs_shot_clip_list message) => myShotClips =
        message.shotClipId.Zip(message.clipStatus).DistinctBy(static clip => clip.First)
            .ToDictionary(static clip => clip.First, static clip => clip.Second);

    public SharedState StateOf(long shotClipId) =>
        myShotClips.GetValueOrDefault(shotClipId) is >= (sbyte)SharedState.Shared and <= (sbyte)SharedState.Winner and var state
            ? (SharedState)state
            : SharedState.None;

    /// <summary>Asks the server which of the player's stored shots are shared, and which are among the best.</summary>
    /// <param name="asker">The <see cref="ServerCall"/> of a menu that waits for the answer, if any.</param>
    public static void RequestMyClips(IRequestSender? asker = null) => (asker ?? NetworkSession.Instant).On_rq_shot_clip_list(
    [
        .. Enumerable.Range(0, ShotRecordManager.Instant.ShotRecordCurrentCount)
            .Select(static index => ShotRecordManager.Instant.GetShotRecordSerial(index)),
    ]);

    /// <param name="groupType">
    /// The players whose shots are listed: 0 for everybody, 1 for friends, 2 for the club, 3 for the country.
    /// </param>
    /// <param name="modeType">8-ball, 9-ball or carom, from 0.</param>
    /// <param name="start">0 for a new list, else how many rows have come already.</param>
    /// <param name="count">How many rows to send at most.</param>
    /// <param name="asker">The <see cref="ServerCall"/> of a menu that waits for the answer, if any.</param>
    public void RequestList(int groupType, int modeType, int start, int count, IRequestSender? asker = null)
    {
        asked = (groupType, modeType);
        (asker ?? NetworkSession.Instant).On_rq_share_shot_list(groupType, modeType, "", start, (sbyte)Math.Min(count, sbyte.MaxValue));
    }

    /// <summary>Asks for the rows after those that have come already.</summary>
    /// <param name="asker">The <see cref="ServerCall"/> of the menu that waits for the answer.</param>
    public void RequestRest(IRequestSender asker)
    {
        GlobalGameData game = GlobalGameData.Instant;
        int held = save_rs_share_shot_list.clipSerial.Count;
        RequestList(asked.Group, asked.Mode, held, Math.Min(game.videoShareListOneMaxCount, game.videoShareListLastMaxCount - held), asker);
    }

    /// <param name="modeType">8-ball, 9-ball or carom, from 0.</param>
    /// <param name="asker">The <see cref="ServerCall"/> of a menu that waits for the answer, if any.</param>
    public void RequestBestShots(int modeType, IRequestSender? asker = null)
    {
        bestShotsMode = modeType;
        (asker ?? NetworkSession.Instant).On_rq_best_shot_list(modeType);
    }

    /// <summary>Asks for the same list again, because likes have changed.</summary>
    public void RequestAgain(bool bestShots)
    {
        if (bestShots) RequestBestShots(bestShotsMode);
        else RequestList(asked.Group, asked.Mode, 0, GlobalGameData.Instant.videoShareListOneMaxCount);
    }

    /// <summary>
    /// Adds a page to the list. Drops it if the player looks at another list by now, if it leaves a gap, or if it comes twice. If a like
    /// has moved a shot from one page to the next meanwhile, asks for the whole list again, or the shot would appear twice.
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

    /// <summary>Keeps the list, unless the player is looking at another game by now.</summary>
    public void SetBestShots(rs_best_shot_list message)
    {
        if (message.modeType != bestShotsMode) return;
        save_rs_best_shot_list = message;
        ReferenceManager.ShowGlobalRsBestShotListSave(message);
    }

    /// <summary>
    /// Likes the shot that the player has watched. If the connection breaks, the like is sent again, which the server counts only once.
    /// </summary>
    public void Like() => liking.On_rq_share_shot_recommand(Watched!.Serial);

    public static bool IsLiked(long clipSerial) => PrefsX.GetStringArray(Likes).Contains(Written(clipSerial));

    /// <summary>Remembers the like, so that the player isn't asked about this shot again.</summary>
    public static void RememberLike(long clipSerial) =>
        PrefsX.SetStringArray(Likes, [.. PrefsX.GetStringArray(Likes), Written(clipSerial)]);

    /// <summary>Forgets all likes once a day. After that, only the server knows which shots the player has liked.</summary>
    public static void ForgetOldLikes()
    {
        long now = Clock.Wall.DateTime.Ticks;
        bool isKnown = long.TryParse(PrefsX.GetString(LikeTime), CultureInfo.InvariantCulture, out long since);
        if (isKnown && since + TimeSpan.TicksPerDay >= now) return;
        if (isKnown) PrefsX.DeleteKey(Likes);
        PrefsX.SetString(LikeTime, Written(now));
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
