// Dormant until the game can film shots, and there is a discussion board or social network to post the videos to.
namespace Felthaven.Game.Dormant;

/// <summary>The saved shots, and how often each was posted.</summary>
public sealed class MyShotClipMenuModel : MenuModel<MyShotClipMenuModel>
{
    const int MostCards = 10;

    public List<ShotMetaData> metaData { get; private set; } = [];

    public ShotClipConfig shotClipConfigData { get; set; } = new();

    public CafeKit Cafe { get; set; } = new();

    /// <summary>Whether shots may be posted in the social network.</summary>
    public static bool isFacebookReviewed => PAM.Instant.isShotMovieFacebookService;

    public bool isFirstReward => isFacebookReviewed && shotClipConfigData.HasReward;

    /// <summary>The last post, which <see cref="CountPost"/> adds to its shot's record.</summary>
    public (ShotMetaData Shot, PostPlace Place)? Posted { get; set; }

    static ShotRecordManager Records => ShotRecordManager.Instant;

    public void LoadMetaData() => metaData =
    [
        .. Enumerable.Range(0, Math.Min(Records.ShotRecordCurrentCount, MostCards))
            .Select(static index => ShotMetaData.From(Records.GetShotRecordRootNode(index))),
    ];

    /// <summary>Among the saved shots; -1 for one that was deleted meanwhile.</summary>
    public int IndexOf(ShotMetaData shot) => metaData.FindLastIndex(card => card.serialNum == shot.serialNum);

    public void CountPost()
    {
        if (Posted is not var (shot, place) || IndexOf(shot) is not (>= 0 and var index)) return;
        Records.CountPost(index, place switch
        {
            PostPlace.Gallery => "movie_local_save",
            PostPlace.Cafe => "naver_cafe",
            _ => "facebook",
        });
        LoadMetaData();
    }
}
