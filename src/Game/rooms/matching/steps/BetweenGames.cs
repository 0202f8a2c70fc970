namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>
/// The pause between two frames of an all-in. The next frame begins by itself, and a player who misses it loses the whole series.
/// </summary>
sealed partial class BetweenGames : MatchingStep
{
    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.AllInMatchPoint;

    public override bool IsOnTheWay => true;

    public override void Begin()
    {
        MissedEnd.WaitForGame();
        // The server may have closed the match while the player was still at the last table.
        if (NetData.Instant.matchInfo.pvpClosed)
        {
            LoseMatch();
            return;
        }

        Matching.ShowOutcome(Texts.Get(Say.NextGame));
        Matching.Board.ShowSeries();
        Matching.ShowTip(Texts.Get(Say.KeepThisWindowOpenInASeries));
        Run(CountDown());
    }

    public override void GoBack() { }

    /// <summary>Does nothing: an opponent who leaves loses the series, and the server sends that as a result.</summary>
    protected override void LoseOpponent() { }

    /// <summary>Called when the player has lost the series by being away for too long.</summary>
    protected override void LoseMatch()
    {
        PopupManager.Instant.AddMsgBoxOk(null, MissedEnd.Take(), Wording.OK);
        Matching.Close();
    }

    /// <summary>Does nothing: the match waits for the player, and the countdown still leads to the table.</summary>
    protected override void ComeBack() { }

    /// <summary>Does nothing: the opponent stays the same, and the countdown leads to the table.</summary>
    protected override void BeginMatch() { }

    IEnumerator<Wait> CountDown()
    {
        Matching.Ball.On = true;
        for (int left = 5; left >= 0; left--)
        {
            Matching.ShowNumber(left);
            yield return Wait.Seconds(1f);
        }

        // A player who has just reconnected would see another rack than the opponent.
        yield return Wait.Until(static () => NetData.Instant.matchRejoin is not { IsDescribed: false });
        MatchEntry.Open();
    }

    [Hears] void OnResult(rs_pvp_result message) => WinWithoutTable(message);

    /// <summary>
    /// Called after a lost connection. Room 0 means that the match is over, and the player has lost it: after a win or a failure of the
    /// server, an earlier message has already closed the screen.
    /// </summary>
    [Hears]
    void OnRejoinable(rs_pvp_rejoinable_match message)
    {
        if (message.stageIndex == 0) LoseMatch();
    }

    /// <summary>Called when the player has won the series while away. <see cref="MissedEnd"/> shows a message about that.</summary>
    [Hears] void OnWonAway(rs_pvp_won_away message) => Matching.Close();

    /// <summary>
    /// Called when the series has ended because the server had failed. <see cref="MissedEnd"/> shows a message about that.
    /// </summary>
    [Hears] void OnCalledOff(rs_pvp_called_off message) => Matching.Close();
}
