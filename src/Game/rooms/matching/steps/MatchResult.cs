namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>The result of a match or of a whole series. The two players may play again.</summary>
sealed partial class MatchResult : Result
{
    readonly MenuButton replay = new(Say.OneMoreGame, ButtonKind.Primary, ButtonSize.Large)
    {
        Name = "Again",
        Width = 256,
        At = new Vector2(304f, -300f),
        On = false,
    };

    /// <summary>
    /// Takes the button's place when the player has asked for a rematch: the opponent may be away, with a minimised window.
    /// </summary>
    readonly Label waiting = new("", TextStyles.Body) { Key = Say.WaitingForYourOpponent, At = new Vector2(304f, -300f), On = false };

    /// <summary>Leads to the table once both players want a rematch; null until then.</summary>
    Routine? rematch;

    /// <summary>Asks whether the player stakes everything again.</summary>
    GenericPopup? question;

    /// <summary>True from the start if the opponent left while the player was still at the table.</summary>
    bool opponentLeft = NetData.Instant.OpponentLeft || NetData.Instant.matchInfo.pvpClosed;

    /// <summary>
    /// Whether the player's own connection was lost, or the window minimised for too long: either makes a rematch impossible.
    /// </summary>
    bool isCutOff;

    /// <summary>The game time at which the server called both players to the rematch.</summary>
    float called = -1f;

    public MatchResult()
    {
        replay.Clicked = ChooseReplay;
        Children = [replay, waiting];
    }

    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.Replay;

    public override bool IsOnTheWay => rematch != null;

    public bool OffersReplay => replay.On;

    /// <summary>
    /// Whether to suggest the missions to a player who has lost at carom and leaves. Before that, the box would cover the button to leave,
    /// and players who want a rematch don't need it.
    /// </summary>
    bool NeedsComfort =>
        IsRead && !Matching.GoesElsewhere && !Data.HasWon && !Discipline.Current.IsPool && !GlobalGameData.Instant.isGeoMatch
        && BackButtonManager.Instant is { EnterFriendMatch1v1: false, EnterFriendMatch: false }
        && SendToSingleMissionPopupController.SendToSingleMissionPopupQueued;

    public override void Begin()
    {
        Matching.ShowOutcome(Texts.Get(Say.Winner));
        Run(Reward(isCup: false));
    }

    public override void SayGoodbye()
    {
        base.SayGoodbye();
        if (NeedsComfort) QueueManager.AddAfterMatch(ReferenceManager.ShowSendToSingleMissionPopup);
    }

    /// <summary>Cancels an agreed rematch, and says that the opponent has left, but not before the whole result was shown.</summary>
    protected override void LoseOpponent()
    {
        opponentLeft = true;
        waiting.On = false;
        question.OrNull()?.HideView();
        if (!IsRead) return;
        rematch?.Stop();
        rematch = null;
        Matching.AllowExit(true);
        SayOpponentLeft();
    }

    /// <summary>
    /// If the rematch was called in the same frame, the window was minimised until now, and the opponent has waited in vain.
    /// </summary>
    protected override void LoseMatch()
    {
        isCutOff |= called == Clock.Game;
        LoseOpponent();
    }

    protected override void AnswerCall()
    {
        called = Clock.Game;
        base.AnswerCall();
    }

    protected override void ComeBack()
    {
        if (opponentLeft) return;
        isCutOff = true;
        LoseOpponent();
    }

    protected override void BeginMatch()
    {
        Matching.AllowExit(false);
        waiting.On = false;
        HideOffers();
        rematch?.Stop();
        rematch = Run(PlayAgain());
    }

    protected override void AllowActions()
    {
        base.AllowActions();
        replay.On = true;
        if (NetData.Instant.MatchPlayer.WantsRematch) Speak(Matching.Other, Texts.Get(Say.OneMoreGame));
        if (opponentLeft) SayOpponentLeft();
    }

    /// <summary>Goes to the table. The players take turns to begin, so at carom they swap their balls.</summary>
    IEnumerator<Wait> PlayAgain()
    {
        int call = NetworkSession.Instant.ConnectCount;
        MatchInfo match = NetData.Instant.matchInfo;
        match.ownBall = 1 - match.ownBall;
        Matching.WearBalls();
        yield return Wait.Seconds(Matching1v1Controller.StartDelay);
        MatchEntry.Open(call);
    }

    /// <summary>
    /// The rematch of an all-in is another all-in, so it asks the same question as the room. A player who has lost everything only reads
    /// that the gold isn't enough.
    /// </summary>
    void ChooseReplay()
    {
        if (RoomUtils.currentGameTable is { IsAllIn: true } room && RoomUtils.UserMoneyCheckToEnter(room))
            question = RoomEntry.AskForAllCoins(AskForReplay);
        else AskForReplay();
    }

    /// <summary>Shows news such as a new level, which would have covered the result, and then asks for a rematch.</summary>
    void AskForReplay()
    {
        replay.On = false;
        QueueManager.AddAfterMatch(AgreeToReplay);
        QueueManager.IterateAfterMatchQueue();
    }

    void AgreeToReplay()
    {
        if (!Destroyed && !opponentLeft) NetworkSession.Instant.On_rq_pvp_reentry();
    }

    /// <summary>Lets a player say something. The winner's words take the place of the caption that names the winner.</summary>
    void Speak(PlayerBall player, string words)
    {
        if (player == (Data.HasWon ? Matching.Own : Matching.Other)) Matching.Board.HideWinner();
        player.Speak(words);
    }

    void SayOpponentLeft()
    {
        // Nobody has to read that there is no rematch if neither player has asked for one.
        bool isWanted = !replay.On || NetData.Instant.MatchPlayer.WantsRematch;
        replay.On = false;
        if (isCutOff)
        {
            if (isWanted) SayNoRematch();
            return;
        }

        Speak(Matching.Other, Texts.Get(Say.IHaveToGoBye));
        Matching1v1Controller.Announce(Texts.Get(Say.YourOpponentHasLeftTheRoom));
    }

    void SayNoRematch()
    {
        Speak(Matching.Own, Texts.Get(Say.SomethingWentWrong));
        Matching1v1Controller.Announce(Texts.Get(Say.TheRematchCouldNotBeArranged));
    }

    /// <summary>
    /// Lets a player who wants a rematch say so. If the whole result wasn't shown yet, <see cref="AllowActions"/> does it for the opponent.
    /// </summary>
    [Hears]
    void OnReentry(rs_pvp_reentry message)
    {
        if (NetData.Instant.isMySerialID(message.userSerial))
        {
            Speak(Matching.Own, Texts.Get(Say.OneMoreGame));
            waiting.On = true;
        }
        else if (IsRead && rematch == null)
        {
            Speak(Matching.Other, Texts.Get(Say.OneMoreGame));
        }
    }

    /// <summary>Called when the server refuses a rematch. If the opponent has left, the player has been told already.</summary>
    [Hears]
    void OnError(rs_error message)
    {
        if ((ERROR_CMD)message.cmd == ERROR_CMD.ERROR_COIN_NOT_ENOUGH)
        {
            waiting.On = false;
            Speak(Matching.Own, Texts.Get(Say.NotEnoughGoldForARematch));
            Matching1v1Controller.Announce(Texts.Get(Say.NotEnoughGoldForARematch));
            NetworkSession.Instant.On_rq_pvp_unregister();
        }
        else if ((ERROR_CMD)message.cmd == ERROR_CMD.ERROR_SPOT_NOT_JOIN && !opponentLeft)
        {
            SayNoRematch();
        }
    }
}
