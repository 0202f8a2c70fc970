namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>After a match, or the last game of a series: the two may play again.</summary>
sealed partial class MatchResult : Result
{
    readonly MenuButton replay = new(Say.OneMoreGame, ButtonKind.Primary, ButtonSize.Large) { Name = "Again", Width = 256, At = new Vector2(304f, -300f), On = false };

    /// <summary>Both want to play again, and are on their way to the table.</summary>
    Routine? rematch;

    /// <summary>He may have gone while the player was still at the table.</summary>
    bool opponentLeft = NetData.Instant.OpponentLeft || NetData.Instant.matchInfo.pvpClosed;

    /// <summary>The player's own line was lost, and the server has parted the two.</summary>
    bool isCutOff;

    public MatchResult()
    {
        replay.Clicked = AskForReplay;
        Children = [replay];
    }

    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.Replay;

    public override bool IsOnTheWay => rematch != null;

    public bool OffersReplay => replay.On;

    /// <summary>Whoever has lost at carom and goes. Over the result it would lie on the way out, and who plays on needs no comfort.</summary>
    bool NeedsComfort => IsRead && !Matching.GoesElsewhere && !Data.HasWon && !Discipline.Current.IsPool && !GlobalGameData.Instant.isGeoMatch
        && BackButtonManager.Instant is { EnterFriendMatch1v1: false, EnterFriendMatch: false } && SendToSingleMissionPopupController.SendToSingleMissionPopupQueued;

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

    /// <summary>The player reads it as soon as he could have asked for another game. One that was agreed on doesn't begin any more.</summary>
    protected override void LoseOpponent()
    {
        opponentLeft = true;
        if (!IsRead) return;
        rematch?.Stop();
        rematch = null;
        Matching.AllowExit(true);
        SayOpponentLeft();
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

    /// <summary>This time the other one begins.</summary>
    IEnumerator<Wait> PlayAgain()
    {
        int call = NetworkSession.Instant.ConnectCount;
        MatchInfo match = NetData.Instant.matchInfo;
        match.ownBall = 1 - match.ownBall;
        Matching.WearBalls();
        yield return Wait.Seconds(Matching1v1Controller.StartDelay);
        MatchDoor.Open(call);
    }

    /// <summary>He has read the result: now comes what would have covered it, such as a new level.</summary>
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

    /// <summary>The words take the place of the sign that he has won.</summary>
    void Speak(PlayerBall player, string words)
    {
        if (player == (Data.HasWon ? Matching.Own : Matching.Other)) Matching.Board.HideWinner();
        player.Speak(words);
    }

    void SayOpponentLeft()
    {
        replay.On = false;
        if (isCutOff)
        {
            SayNoRematch();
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

    /// <summary>What the opponent says before all was shown, he says once more after it.</summary>
    [Hears]
    void OnReentry(rs_pvp_reentry message)
    {
        if (NetData.Instant.isMySerialID(message.userSerial)) Speak(Matching.Own, Texts.Get(Say.OneMoreGame));
        else if (IsRead && rematch == null) Speak(Matching.Other, Texts.Get(Say.OneMoreGame));
    }

    /// <summary>There is no other game. Where the opponent has left already, his farewell has crossed the wish.</summary>
    [Hears]
    void OnError(rs_error message)
    {
        if ((ERROR_CMD)message.cmd == ERROR_CMD.ERROR_COIN_NOT_ENOUGH)
        {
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
