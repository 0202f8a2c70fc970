using Felthaven.Game.News.Promotions;

namespace Felthaven.Game.State;

/// <summary>Messages, announcements and offers from the server.</summary>
sealed partial class NoticeAnswers : Answers
{
    static NetData State => NetData.Instant;

    [Hears] void Box(rs_messagebox message) => PopupManager.Instant.AddMsgBoxOk(null, message.message, Wording.OK);

    /// <summary>A new announcement takes the place of all earlier ones.</summary>
    [Hears]
    void Announce(rs_announce_data message)
    {
        const int Banner = 0, LobbyLine = 1;
        State.queuedAnnounceData = message;
        State.queuedAnnouncePlayedMessagesCount = State.queuedAnnounceTotalPlayCount = 0;
        State.announcementTimerStart = false;
        Fill(State.queuedGlobalAnnounceDataTexts, Banner);
        Fill(State.queuedLocalAnnounceDataTexts, LobbyLine);
        State.queuedGlobalAnnounceDataExists |= State.queuedGlobalAnnounceDataTexts.Count > 0;
        State.queuedLocalAnnounceDataExists |= State.queuedLocalAnnounceDataTexts.Count > 0;

        void Fill(List<string> texts, int type)
        {
            texts.Clear();
            texts.AddRange(message.texts.Where((_, i) => message.types[i] == type));
        }
    }

    /// <summary>Announces that a player has won a rare cue or character.</summary>
    [Hears]
    void Chat(rs_send_chat message)
    {
        const int RareCue = 5, RareCharacter = 9;
        if (message.chatIndex is RareCue or RareCharacter) ReferenceManager.ReceivedGachaQueueData(message);
    }

    [Hears] void Races(rs_stage_event_data message) => MainLobbyModel.Instant.RaceModeEventData(message);

    [Hears] void RaceRewards(rs_stage_event_group_data message) => MainLobbyModel.Instant.RaceModeEventRewardData(message);

    [Hears] void Promotion(rs_cross_promotion message) => CrossPromotionModel.Instant.Set(message);

    [Hears] void Guide(rs_user_guide_list message) => GuidePopupModel.Instant.Set(message);

    [Hears] void GuideReward(rs_complete_user_guide message) => ReferenceManager.ShowGuideRewardResult(message);

    /// <summary>The server has received the link by which the player came to the game. It mustn't be sent again.</summary>
    [Hears]
    void InstallLink(rs_set_installlink message)
    {
        State.linkKeyValue = "";
        if (message.result is >= 0 and <= 3) PopupManager.Instant.AddToastMsg(null, Texts.Get($"{22000301 + message.result}"));
        // Misspelt on purpose: the device knows the function by this name.
        Stage.Host.Call("ResetInstallRefereer");
    }

    [Hears]
    void AccountDeleted(rs_unregist_account message)
    {
        if (!NetData.IsDeletionAsked) return;
        PopupManager.Instant.HideLoadingScreen();
        if (message.result != 1)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheAccountCouldNotBeDeleted));
            return;
        }

        State.ForgetDeletedAccount();
        Stage.Quit();
    }
}
