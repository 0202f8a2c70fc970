namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>An opponent is looked for, or a friend awaited.</summary>
sealed partial class Search : MatchingStep
{
    const float WaitToastTime = 10f;

    GenericToast? stillLooking;
    float waited;

    /// <summary>The server has somebody, and wants to know whether the player is there.</summary>
    bool isCalled;

    /// <summary>The player has left one queue for another. Until the server says so too, whatever it tells is about the first.</summary>
    bool changing;

    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.Start;

    public override bool IsOnTheWay => false;

    public override void Begin() => Matching.ShowSearch();

    public override void GoBack() => Matching.HideView();

    public override void SayGoodbye() => NetworkSession.Instant.On_rq_pvp_unregister();

    /// <summary>Where the player was called he has come too late, and nobody looks for an opponent any more.</summary>
    protected override void LoseOpponent()
    {
        if (isCalled) Matching.LookAgain(Say.YourOpponentHasLeftTheRoom);
    }

    protected override void ComeBack() => Matching.LookAgain(Say.YourLineWasLostAskAgain);

    protected override void BeginMatch()
    {
        if (!changing) Matching.Begin(Cup.IsPlayed ? new RoundMeeting() : new Meeting());
    }

    protected override void AnswerCall()
    {
        if (changing) return;
        (waited, isCalled) = (0f, true);
        StopLooking();
        base.AnswerCall();
    }

    protected override void OnFrame()
    {
        if (GiveWayToEnd() || Data.Friend != 0) return;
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

    /// <summary>What the player was told of it isn't true any more.</summary>
    void StopLooking() => stillLooking.OrNull()?.Object.Destroy();

    [Hears] void OnUnregistered(rs_pvp_unregister message) => changing = false;

    /// <summary>The server has refused to put the player into the queue: the search ends, and he reads why.</summary>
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

    /// <summary>The friend doesn't come; the lobby tells why.</summary>
    [Hears]
    void OnFriendRefused(rs_pvp_invite message)
    {
        if (message.result != 0 && message.partnerSerial == Data.Friend) Matching.HideView();
    }

    /// <summary>Something may have been bought meanwhile.</summary>
    [Hears]
    void OnError(rs_error message)
    {
        if ((ERROR_CMD)message.cmd == ERROR_CMD.ERROR_COIN_NOT_ENOUGH) Matching.Refuse(Say.YouDontHaveEnoughGold);
    }
}
