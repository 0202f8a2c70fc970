namespace Felthaven.Game.Shots;

/// <summary>Shots that players share, watch and like.</summary>
sealed partial class ShotAnswers : Answers
{
    const string ShareFailed = "62004008";

    static SharedShots Model => SharedShots.Instant;

    [Hears] void Points(rs_shot_clip_info message) => Model.globalShareShotBaseInfoConfig = GlobalShareShotBaseInfoConfig.From(message);

    [Hears]
    void MyClips(rs_shot_clip_list message)
    {
        Model.SetMyClips(message);
        ReferenceManager.ReceiveGlobalMyShotClipInfo();
    }

    [Hears]
    void Share(rs_shot_clip_share message)
    {
        Say(message.result switch
        {
            0 => "62004004",
            1 => "62004001",
            2 => "62004002",
            -1 => "62004005",
            -2 => "62004006",
            -3 => "62004007",
            -5 => "62004009",
            -6 => "62004022",
            -7 => "62004000",
            _ => ShareFailed,
        });
        if (message.result != 0) return;
        ReferenceManager.HideGlobalMyShotClipSavePopup();
        SharedShots.RequestMyClips();
        // The next one costs more, and points have come.
        NetworkSession.Instant.On_rq_shot_clip_info();
    }

    [Hears] void Shared(rs_share_shot_list message) => Model.AddPage(message);

    [Hears] void Best(rs_best_shot_list message) => Model.SetBestShots(message);

    [Hears]
    void Watch(rs_play_share_shot message)
    {
        // An earlier one that was given up may still come.
        if (message.clipSerial != Model.Watched?.Serial) return;
        if (message.result == 0) ReferenceManager.ShowGlobalRsPlayShareShotSave(message);
        else Say("62004010");
    }

    [Hears]
    void Like(rs_share_shot_recommand message)
    {
        Say(message.result switch
        {
            0 => "62004011",
            1 => "62004010",
            2 => "62004012",
            _ => "62004013",
        });
        if (message.result != 0) return;
        SharedShots.RememberLike(message.clipSerial);
        byte category = MatchHelper.isVideoPlayMenuMode();
        if (category != GlobalShareVideoMenuController.MyShots) Model.RequestAgain(bestShots: category == GlobalShareVideoMenuController.BestShots);
    }

    [Hears]
    void Reward(rs_share_shot_point_reward message)
    {
        Model.shareShotRewardReady = message.result == 0;
        GlobalShareShotBaseInfoConfig points = Model.globalShareShotBaseInfoConfig;
        if (message.result == 0) NetworkSession.Instant.On_rq_shot_clip_info();
        else if (message.result == 1) Say("62004014");
        else if (message.result == 2) PopupManager.Instant.AddToastMsg(null, Texts.Format("62004015", points.maxClipPoint - points.clipPoint));
    }

    static void Say(string text) => PopupManager.Instant.AddToastMsg(null, Texts.Get(text));
}
