namespace Felthaven.Game.Rooms.Matching;

/// <summary>From the queue to the table.</summary>
sealed partial class Matching1v1Controller
{
    const float ReadyDelay = 0.1f;

    /// <summary>Players who are near each other get time to look up.</summary>
    const float NearbyReadyDelay = 5f;

    bool entered;
    bool found;

    /// <summary>The server has somebody, and wants to know whether the player is there.</summary>
    bool isCalled;

    /// <summary>The two are on their way to the table.</summary>
    bool meets;

    /// <summary>Number of the connection that told of the opponent.</summary>
    int call;

    /// <summary>The player has left one queue for another. Until the server says so too, whatever it tells is about the first.</summary>
    bool changing;

    void Queue()
    {
        (entered, found, meets, waited, waiting, isCalled, changing) = (false, false, false, 0f, true, false, false);
        table.LampDown();
        prize.On = line.HasBoth = false;
        line.On = true;
        ghost.On = wheel.On = ball.On = true;
        coin.On = false;
        ball.Turn(true);
        (wheel.Light, wheel.Radius) = (Palette.Chalk, SightWheel.WideRadius);
        JukeBox.Instant.Play(UIDefine.SFX_MatchStart, false);
        story = Run(Enter());
    }

    IEnumerator<Wait> Enter()
    {
        yield return Wait.Seconds(EnterTime);
        entered = true;
        ShowNextOpponent();
        MeetOpponent();
    }

    /// <summary>The server knows two who want to play; both say that they are there.</summary>
    [Hears]
    void OnMatched(rs_pvp_matched message)
    {
        if (!IsActive || changing) return;
        (waited, isCalled) = (0f, true);
        StopLooking();
        CancelCall(GetReady);
        CallLater(GetReady, GlobalGameData.Instant.isGeoMatch ? NearbyReadyDelay : ReadyDelay);
    }

    static void GetReady() => NetworkSession.Instant.On_rq_pvp_ready();

    [Hears]
    void OnMatchInfo(rs_pvp_match_info_b message)
    {
        if (!IsActive || changing) return;
        if (Cup.IsPlayed) BeginRound();
        found = meets = true;
        if (Data.Friend != 0) tip.On = false;
        waiting = false;
        call = NetworkSession.Instant.ConnectCount;
        AllowExit(false);
        MeetOpponent();
    }

    void TakeSmallerStake()
    {
        changing = true;
        CancelCall(GetReady);
        if (RoomUtils.ComboModeChangeRoom()) return;
        HideView();
    }

    [Hears]
    void OnUnregistered(rs_pvp_unregister _) => changing = false;

    /// <summary>The answer may come before the screen is there, or long after.</summary>
    void MeetOpponent()
    {
        if (!found || !entered) return;
        found = false;
        story?.Stop();
        story = Run(Data.CurrMatchState is Matching1v1Model.MatchState.Start or Matching1v1Model.MatchState.Tournament ? Introduce() : PlayAgain());
    }

    IEnumerator<Wait> Introduce()
    {
        wheel.On = false;
        ball.Turn(false);
        ShowOther();
        if (!other.IsIn) other.MoveIn();
        yield return Wait.Until(() => !other.IsRolling);
        ghost.On = false;
        line.HasBoth = true;
        table.LampUp();
        JukeBox.Instant.Play(UIDefine.SFX_MatchFound, false);
        Tween caption = prize.Show(State.MatchPrizeText);
        yield return Wait.Until(() => !caption.Enabled);
        yield return Wait.Seconds(StartDelay);
        GoToTable();
    }

    /// <summary>This time the other one begins.</summary>
    IEnumerator<Wait> PlayAgain()
    {
        State.matchInfo.ownBall = 1 - State.matchInfo.ownBall;
        WearBalls();
        yield return Wait.Seconds(StartDelay);
        GoToTable();
    }

    /// <summary>With the line the match is gone too; once he is back, the player looks for another one.</summary>
    void GoToTable()
    {
        if (NetworkSession.isConnected && NetworkSession.Instant.ConnectCount == call) MatchDoor.Open();
    }

    /// <summary>The server has refused to put the player into the queue: the search ends, and he reads why.</summary>
    [Hears]
    void OnRegistered(rs_pvp_register message)
    {
        if (message.result == (int)RegisterAnswer.Welcome || !waiting) return;
        Refuse((RegisterAnswer)message.result switch
        {
            RegisterAnswer.CoinsShort => Say.YouDontHaveEnoughGold,
            RegisterAnswer.LevelTooLow => Say.YourLevelIsTooLow,
            _ => Say.ThisRoomIsClosed,
        });
    }

    [Hears]
    void OnRegisteredNearby(rs_pvp_register_geomatch message)
    {
        if (message.result == 1 && waiting) PopupManager.Instant.AddMsgBoxOk(GoBack, Texts.Get(Say.ThereIsNoPlayerNear), Wording.OK);
    }

    /// <summary>The friend doesn't come; the lobby tells why.</summary>
    [Hears]
    void OnFriendRefused(rs_pvp_invite message)
    {
        if (!IsActive || message.result == 0 || message.partnerSerial != Data.Friend || Data.CurrMatchState != Matching1v1Model.MatchState.Start) return;
        HideView();
    }

    void Refuse(string reason)
    {
        PopupManager.Instant.AddToastMsg(null, Texts.Get(reason));
        meets = false;
        HideView();
    }

    /// <summary>The server forgets who waits as soon as his line ends, and calls off a match that hasn't begun. Back again, he goes on looking; after a match he reads that there won't be another one.</summary>
    [Hears]
    void OnSignedIn(rs_login message)
    {
        if (!IsActive || message.result != 1) return;
        if (Data.CurrMatchState == Matching1v1Model.MatchState.Start)
        {
            if (waiting || meets) LookAnew(Say.YourLineWasLostAskAgain);
        }
        else if (HasRoundAhead)
        {
            AwaitRound();
        }
        else if (meets || (Data.CurrMatchState == Matching1v1Model.MatchState.Replay && !opponentLeft))
        {
            isCutOff = true;
            OpponentGoes();
        }
    }

    /// <summary>The opponent went when both were at the table already, but before the first turn. Another cup would cost another fee.</summary>
    void LookOn()
    {
        if (!Cup.IsPlayed && Data.Friend == 0 && RoomUtils.currentGameTable is { } room && RoomEntry.Register(room) != null) EnterMatching1v1();
        else OpenNext();
    }

    /// <summary>The opponent went before the table was there: the player goes on looking for another one.</summary>
    void LookAgain()
    {
        if (Data.Friend == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YourOpponentHasLeftTheRoom));
        LookAnew(Say.YourOpponentHasLeftTheRoom);
    }

    /// <param name="whyNot">A match with a friend can only be asked for again.</param>
    void LookAnew(string whyNot)
    {
        story?.Stop();
        if (Data.Friend != 0)
        {
            Refuse(whyNot);
            return;
        }

        if (meets) other.MoveOut();
        State.ForgetGroup();
        ShowBracket();
        AllowExit(true);
        Data.CurrMatchState = Matching1v1Model.MatchState.Start;
        if (RoomUtils.currentGameTable is { } room && RoomEntry.Register(room) != null) Queue();
        else Refuse(Say.ThisRoomIsClosed);
    }
}
