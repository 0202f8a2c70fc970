/*
 * Takes the server's answers about shared shots, puts what they bring into SharedShots, and tells
 * the player the outcome in a toast. Menus learn of new data through ReferenceManager or through
 * the model's own methods, after the model has been filled. After a successful share, like or
 * reward the numbers aren't changed here but requested again from the server.
 */
namespace Felthaven.Game.Shots;

/// <summary>Receives the server's messages about shots that players share, watch and like.</summary>
sealed partial class ShotAnswers : Answers
{
    const string ShareFailed = Say.ThatDidntWorkPleaseTryAgain;

    static SharedShots Model => SharedShots.Instant;

    [Hears] void Points(rs_shot_clip_info message) => Model.globalShareShotBaseInfoConfig = GlobalShareShotBaseInfoConfig.From(message);

    [Hears]
    void MyClips(rs_shot_clip_list message)
    {
        // Stored before the menus are told, because the cards then read their state from the
        // model.
        Model.SetMyClips(message);
        ReferenceManager.ReceiveGlobalMyShotClipInfo();
    }

    [Hears]
    void Share(rs_shot_clip_share message)
    {
        // A code without an arm of its own, such as -4, gets the general failure text.
        Speak(message.result switch
        {
            0 => Say.YourShotIsSharedGoodLuck,
            1 => Say.ShotSharedBefore,
            2 => Say.ThisShotIsOne,
            -1 => Say.ThisShotCantBeShared,
            -2 => Say.ThisShotIsTooLarge,
            -3 => Say.PleaseChooseOtherBadges,
            -5 => Say.SharingHasEndedForThisRound,
            -6 => Say.GoldIsShortForShot,
            -7 => Say.YouCantShareMoreShotsToday,
            _ => ShareFailed,
        });
        // A refusal leaves the popup open, so that after -3, for example, the player can pick
        // other badges there.
        if (message.result != 0) return;
        ReferenceManager.HideGlobalMyShotClipSavePopup();
        SharedShots.RequestMyClips();
        // The next shot costs more to share, and this one has brought points.
        NetworkSession.Instant.On_rq_shot_clip_info();
    }

    [Hears] void Shared(rs_share_shot_list message) => Model.AddPage(message);

    [Hears] void Best(rs_best_shot_list message) => Model.SetBestShots(message);

    /// <summary>
    /// With no shot being watched, Watched?.Serial is null, which equals no serial, so the answer
    /// is dropped.
    /// </summary>
    [Hears]
    void Watch(rs_play_share_shot message)
    {
        // The answer may belong to an earlier shot, which the player no longer wants to watch.
        if (message.clipSerial != Model.Watched?.Serial) return;
        if (message.result == 0) ReferenceManager.ShowGlobalRsPlayShareShotSave(message);
        else Speak(Say.ThisShotIsntThereAnyMore);
    }

    [Hears]
    void Like(rs_share_shot_recommand message)
    {
        const int LikedBefore = 2;
        Speak(message.result switch
        {
            0 => Say.ThankYouForYourLike,
            1 => Say.ThisShotIsntThereAnyMore,
            LikedBefore => Say.YouHaveLikedThisShotAlready,
            _ => Say.YourLikeCouldNotBeCounted,
        });
        // The answer to the first like may have been lost.
        if (message.result is not (0 or LikedBefore)) return;
        // Adds the serial to the stored list of likes.
        SharedShots.RememberLike(message.clipSerial);
        // The list on show contains like counts and is fetched again: best shots for category 0,
        // the shared list from its first row for category 1. The player's own shots need no new
        // list.
        byte category = MatchHelper.isVideoPlayMenuMode();
        if (category != GlobalShareVideoMenuController.MyShots)
            Model.RequestAgain(bestShots: category == GlobalShareVideoMenuController.BestShots);
    }

    [Hears]
    void Reward(rs_share_shot_point_reward message)
    {
        // Every result but 0 clears the flag, and without it the menu's ShowRewards does nothing.
        // For result 2 the toast reckons with the points last received: a maximum of 100 and 70
        // held leave 30 to go.
        Model.shareShotRewardReady = message.result == 0;
        GlobalShareShotBaseInfoConfig points = Model.globalShareShotBaseInfoConfig;
        if (message.result == 0) NetworkSession.Instant.On_rq_shot_clip_info();
        else if (message.result == 1) Speak(Say.ThisRewardIsntReadyYet);
        else if (message.result == 2) PopupManager.Instant.AddToastMsg(null, Say.PointsToGo(points.maxClipPoint - points.clipPoint));
    }

    /// <summary>
    /// Expects a key for Texts.Get; a text with a number already in it, as from PointsToGo, goes to
    /// the toast directly.
    /// </summary>
    static void Speak(string text) => PopupManager.Instant.AddToastMsg(null, Texts.Get(text));
}
