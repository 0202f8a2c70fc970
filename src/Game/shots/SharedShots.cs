using System.Globalization;

namespace Felthaven.Game.Shots;

/// <summary>What the server knows of shared shots: the player's own, and those that he looks at.</summary>
public sealed class SharedShots : MenuModel<SharedShots>
{
    /// <summary>Group and mode of the list that was asked for last; answers to earlier questions are dropped.</summary>
    (int Group, int Mode) asked;

    int bestShotsMode;

    public GlobalShareShotBaseInfoConfig globalShareShotBaseInfoConfig { get; set; } = new();

    /// <summary>Whether the server has a shot of the player, by the shot's serial.</summary>
    public IReadOnlyDictionary<long, sbyte> MyShotClips { get; private set; } = new Dictionary<long, sbyte>();

    /// <summary>All rows of the list so far.</summary>
    public rs_share_shot_list save_rs_share_shot_list { get; private set; } = new();

    public rs_best_shot_list save_rs_best_shot_list { get; private set; } = new();

    /// <summary>The shot that is being watched, with its record.</summary>
    public rs_play_share_shot save_rs_play_share_shot { get; set; } = new();

    /// <summary>Points can be turned into a reward.</summary>
    public bool shareShotRewardReady { get; set; }

    public void SetMyClips(rs_shot_clip_list message) => MyShotClips =
        message.shotClipId.Zip(message.clipStatus).DistinctBy(static clip => clip.First).ToDictionary(static clip => clip.First, static clip => clip.Second);

    /// <summary>The same shots as before, after one of them was shared.</summary>
    public void RequestMyClips() => NetworkSession.Instant.On_rq_shot_clip_list([.. MyShotClips.Keys]);

    /// <param name="groupType">Everybody, friends, the club.</param>
    /// <param name="modeType">Game mode.</param>
    /// <param name="start">0 begins anew, else what is held already.</param>
    /// <param name="count">Rows.</param>
    public void RequestList(int groupType, int modeType, int start, int count)
    {
        asked = (groupType, modeType);
        NetworkSession.Instant.On_rq_share_shot_list(groupType, modeType, "", start, (sbyte)Math.Min(count, sbyte.MaxValue));
    }

    public void RequestBestShots(int modeType)
    {
        bestShotsMode = modeType;
        NetworkSession.Instant.On_rq_best_shot_list(modeType);
    }

    /// <summary>Likes have changed: the same list again.</summary>
    public void RequestAgain(bool bestShots)
    {
        if (bestShots) RequestBestShots(bestShotsMode);
        else RequestList(asked.Group, asked.Mode, 0, GlobalGameData.Instant.videoShareListOneMaxCount);
    }

    /// <summary>A page that nobody waits for any more is dropped, as is one that leaves a gap or comes twice.</summary>
    public void AddPage(rs_share_shot_list page)
    {
        rs_share_shot_list list = save_rs_share_shot_list;
        if ((page.groupType, page.modeType) != asked) return;
        if (page.start == 0) save_rs_share_shot_list = page;
        else if (page.start != list.clipSerial.Count) return;
        else Append(list, page);
        ReferenceManager.ShowGlobalRsShareShotListSave(page);
    }

    public void SetBestShots(rs_best_shot_list message)
    {
        save_rs_best_shot_list = message;
        ReferenceManager.ShowGlobalRsBestShotListSave(message);
    }

    /// <summary>So that nobody likes a shot twice.</summary>
    public static void RememberLike(long clipSerial) => PrefsX.SetStringArray(
        UIDefine.likeSaveClipSerial,
        [.. PrefsX.GetStringArray(UIDefine.likeSaveClipSerial), clipSerial.ToString(CultureInfo.InvariantCulture)]);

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
