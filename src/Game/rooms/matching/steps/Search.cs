namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>Looks for an opponent, or waits for a friend.</summary>
sealed partial class Search : MatchingStep
{
    const float WaitToastTime = 10f;

    /// <summary>Seconds in which a cup's first round begins if both players are there.</summary>
    const float TimeToBegin = 3f;

    GenericToast? stillLooking;
    float waited;

    /// <summary>Whether the server has found an opponent, and waits for the player to get ready.</summary>
    bool isCalled;

    /// <summary>Whether the player has left the queue. Until the server confirms that, its messages are about the old one.</summary>
    bool changing;

    /// <summary>Whether the screen closes as soon as the server has confirmed that the player is out of the queue.</summary>
    bool isLeaving;

    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.Start;

    public override bool IsOnTheWay => false;

    public override void Begin() => Matching.ShowSearch();

    /// <summary>
    /// Once the player was called, the match may begin before the server hears that the player leaves. So the screen stays until the server
    /// has answered: otherwise this match would open in the room that the player chooses next. A cup that has begun goes on, since its fee
    /// is paid.
    /// </summary>
    public override void GoBack()
    {
        if (!isCalled)
        {
            Matching.HideView();
            return;
        }

        (isLeaving, changing) = (true, !Cup.IsPlayed);
        CancelCall(GetReady);
        Matching.AllowExit(false);
        SayGoodbye();
    }

    public override void SayGoodbye() => NetworkSession.Instant.On_rq_pvp_unregister();

    /// <summary>
    /// Joins the queue again if the player got ready too late for an opponent: the server has then dropped the player from the queue.
    /// </summary>
    protected override void LoseOpponent()
    {
        if (isCalled && !isLeaving) Matching.LookAgain(Say.YourOpponentHasLeftTheRoom);
    }

    /// <summary>
    /// Does nothing yet: a cup may have begun without the player, who has paid for it. The server's next messages show whether it has.
    /// </summary>
    protected override void ComeBack() { }

    protected override void BeginMatch()
    {
        if (!changing) Matching.Begin(Cup.IsPlayed ? new RoundMeeting() : new Meeting());
    }

    protected override void AnswerCall()
    {
        if (changing || isLeaving) return;
        (waited, isCalled) = (0f, true);
        StopLooking();
        // A cup costs its fee as soon as both players are ready, and leaving then doesn't bring it back. If nothing has begun by then, the
        // opponent's window is minimised, which may last for minutes.
        if (Cup.IsPlayed)
        {
            Matching.AllowExit(false);
            CallLater(() => Matching.AllowExit(true), TimeToBegin);
        }

        base.AnswerCall();
    }

    protected override void OnFrame()
    {
        if (GiveWayToEnd() || Data.Friend != 0 || !NetworkSession.isConnected) return;
        waited += Clock.Delta;
        bool forStakes = RoomUtils.IsCurrentMatchComboModeExtra(GlobalGameData.Instant.CurrentRoomIndex);
        if (waited < (forStakes ? PAM.Instant.ComboMatchingWaitTime : WaitToastTime)) return;
        waited = 0f;
        if (forStakes) TakeSmallerStake();
        else stillLooking = PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.StillLookingForAnOpponent));
    }

    protected override void OnDestroyed()
    {
        StopLooking();
        base.OnDestroyed();
    }

    void TakeSmallerStake()
    {
        changing = true;
        CancelCall(GetReady);
        if (!RoomUtils.ComboModeChangeRoom()) Matching.HideView();
    }

    /// <summary>Removes the message that the search goes on.</summary>
    void StopLooking() => stillLooking.OrNull()?.Object.Destroy();

    [Hears]
    void OnUnregistered(rs_pvp_unregister message)
    {
        changing = false;
        if (isLeaving) Matching.Close();
    }

    /// <summary>Called after each login. Room 0 means that no match goes on for the player.</summary>
    [Hears]
    void OnRejoinable(rs_pvp_rejoinable_match message)
    {
        if (message.stageIndex != 0) return;
        if (isLeaving) Matching.Close();
        else Matching.LookAgain(Say.YourConnectionWasLostAskAgain);
    }

    /// <summary>
    /// Called before <see cref="OnRejoinable"/> if a cup has begun and the player has lost it while away. Another cup would cost another
    /// fee, so the search ends.
    /// </summary>
    [Hears]
    void OnLost(rs_pvp_lost_away message)
    {
        if (!Cup.IsPlayed) return;
        PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.YourLastMatchEndedWhile), Wording.OK);
        Matching.Close();
    }

    /// <summary>Called when a cup's first round goes on that began without the player.</summary>
    [Hears]
    void OnRejoin(rs_pvp_rejoin_match message)
    {
        if (NetData.Instant.matchRejoin != null) Matching.Begin(new RoundMeeting { IsLate = true });
    }

    /// <summary>
    /// Called when a cup's first round ends before the player is back at the table. Other results belong to a match that the player has
    /// left.
    /// </summary>
    [Hears]
    void OnResult(rs_pvp_result message)
    {
        if (NetData.Instant.matchRejoin != null) WinWithoutTable(message);
    }

    /// <summary>Called when the player is already through to a cup's second round, because the first opponent has given up.</summary>
    [Hears] void OnNextRound(rs_pvp_next_round message) => Matching.Begin(new BetweenRounds());

    /// <summary>If the server doesn't let the player into the queue, ends the search and shows the reason.</summary>
    [Hears]
    void OnRegistered(rs_pvp_register message)
    {
        if (message.result == (int)RegisterAnswer.Welcome) return;
        Matching.Refuse((RegisterAnswer)message.result switch
        {
            RegisterAnswer.CoinsShort => Say.YouDontHaveEnoughGold,
            RegisterAnswer.LevelTooLow => Say.YourLevelIsTooLow,
            _ => Say.ThisRoomIsClosed,
        });
    }

    [Hears]
    void OnRegisteredNearby(rs_pvp_register_geomatch message)
    {
        if (message.result == 1) PopupManager.Instant.AddMsgBoxOk(Matching.GoBack, Texts.Get(Say.ThereIsNoPlayerNear), Wording.OK);
    }

    /// <summary>Ends the wait when the friend won't come. The lobby shows the reason.</summary>
    [Hears]
    void OnFriendRefused(rs_pvp_invite message)
    {
        if (message.result != (int)InviteAnswer.Asked && message.partnerSerial == Data.Friend) Matching.HideView();
    }

    /// <summary>
    /// The player may have spent the fee since joining the queue. If the server has failed to put the player into the queue, the lobby says
    /// so. Other requests that fail meanwhile don't end the search.
    /// </summary>
    [Hears]
    void OnError(rs_error message)
    {
        var why = (ERROR_CMD)message.cmd;
        if (why == ERROR_CMD.ERROR_COIN_NOT_ENOUGH) Matching.Refuse(Say.YouDontHaveEnoughGold);
        else if (why == ERROR_CMD.ERROR_UNKNOWN_ERROR && IsAboutQueue((PROTOCOL)message.param) && !isCalled) Matching.HideView();

        static bool IsAboutQueue(PROTOCOL asked) =>
            asked is PROTOCOL.RQ_PVP_REGISTER or PROTOCOL.RQ_PVP_REGISTER_B or PROTOCOL.RQ_PVP_REGISTER_GEOMATCH;
    }
}
