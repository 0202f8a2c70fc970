namespace Felthaven.Game.Rooms.Matching;

/// <summary>Whether the two play again, and what the player hears when the other one goes.</summary>
sealed partial class Matching1v1Controller
{
    /// <summary>What the server says to a wish that it can't grant.</summary>
    const int CoinsShort = 2, OpponentGone = 24;

    const float LowerRail = -222f;

    readonly MenuButton replay = new(Say.OneMoreGame, ButtonKind.Primary, ButtonSize.Large) { Name = "Again", Width = 256, At = new Vector2(304f, -300f), On = false };

    bool opponentLeft;

    /// <summary>The player's own line was lost after the match, and the server has parted the two.</summary>
    bool isCutOff;

    /// <summary>The opponent is still there, and could be played again.</summary>
    public bool OffersReplay => IsActive && replay.On;

    /// <summary>He has read the result: now comes what would have covered it, such as a new level.</summary>
    void AskForReplay()
    {
        replay.On = false;
        QueueManager.AddAfterMatch(AgreeToReplay);
        QueueManager.IterateAfterMatchQueue();
    }

    void AgreeToReplay()
    {
        if (IsActive && !opponentLeft) NetworkSession.Instant.On_rq_pvp_reentry();
    }

    [Hears]
    void OnReentry(rs_pvp_reentry message)
    {
        if (!IsActive || Data.CurrMatchState != Matching1v1Model.MatchState.Replay) return;
        if (State.isMySerialID(message.userSerial)) Speak(own, Texts.Get(Say.OneMoreGame));
        else if (!exitDisabled) Speak(other, Texts.Get(Say.OneMoreGame));
    }

    [Hears]
    void OnClosed(rs_pvp_closed message)
    {
        if (!IsActive) return;
        if (HasRoundAhead) LoseCup();
        else OpponentGoes();
    }

    [Hears]
    void OnLeave(rs_pvp_leave message)
    {
        if (IsActive && !State.isMySerialID(message.userSerial)) OpponentGoes();
    }

    void OpponentGoes()
    {
        if (Data.CurrMatchState == Matching1v1Model.MatchState.Start)
        {
            if (!waiting) LookAgain();
            // He has come too late, and nobody looks for an opponent any more.
            else if (isCalled) LookAnew(Say.YourOpponentHasLeftTheRoom);
            return;
        }

        // Nobody plays a round of a cup again.
        if (Cup.IsPlayed) return;
        opponentLeft = true;
        if (exitDisabled && !entered) return;
        // A rematch that was agreed on doesn't begin any more.
        meets = false;
        story?.Stop();
        AllowExit(true);
        SayOpponentLeft();
    }

    /// <summary>The words take the place of the sign that he has won.</summary>
    void Speak(PlayerBall player, string words)
    {
        if (player == (HasWon ? own : other)) winner.On = false;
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

        Speak(other, Texts.Get(Say.IHaveToGoBye));
        Announce(Texts.Get(Say.YourOpponentHasLeftTheRoom));
    }

    void SayNoRematch()
    {
        Speak(own, Texts.Get(Say.SomethingWentWrong));
        Announce(Texts.Get(Say.TheRematchCouldNotBeArranged));
    }

    /// <summary>On the lower rail: the upper one belongs to what the two say.</summary>
    internal static void Announce(string words) => PopupManager.Instant.AddToastMsg(null, words)?.Row = LowerRail;

    [Hears]
    void OnError(rs_error message)
    {
        if (!IsActive || message.cmd is not (CoinsShort or OpponentGone)) return;
        if (Data.CurrMatchState == Matching1v1Model.MatchState.Start)
        {
            if (message.cmd == CoinsShort) Refuse(Say.YouDontHaveEnoughGold);
            return;
        }

        // His farewell has crossed the wish.
        if (message.cmd == OpponentGone && opponentLeft) return;
        if (message.cmd == OpponentGone)
        {
            SayNoRematch();
            return;
        }

        Speak(own, Texts.Get(Say.NotEnoughGoldForARematch));
        Announce(Texts.Get(Say.NotEnoughGoldForARematch));
        NetworkSession.Instant.On_rq_pvp_unregister();
    }
}
