namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>An all-in is a series: the next game begins by itself, and whoever goes now has lost all of it.</summary>
sealed partial class BetweenGames : MatchingStep
{
    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.AllInMatchPoint;

    public override bool IsOnTheWay => true;

    public override void Begin()
    {
        MissedEnd.WaitForGame();
        // He may have heard it at the table that he comes from.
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

    /// <summary>The result that follows tells it.</summary>
    protected override void LoseOpponent() { }

    /// <summary>He was away for so long that he has lost the series.</summary>
    protected override void LoseMatch()
    {
        PopupManager.Instant.AddMsgBoxOk(null, MissedEnd.Take(), Wording.OK);
        Matching.Close();
    }

    /// <summary>The table waits for a while.</summary>
    protected override void ComeBack() { }

    /// <summary>The two know each other.</summary>
    protected override void BeginMatch() { }

    IEnumerator<Wait> CountDown()
    {
        Matching.Ball.On = true;
        for (int left = 5; left >= 0; left--)
        {
            Matching.ShowNumber(left);
            yield return Wait.Seconds(1f);
        }

        MatchDoor.Open();
    }

    [Hears] void OnResult(rs_pvp_result message) => WinWithoutTable(message);

    /// <summary>His line was lost too. The server tells whether there still is a match, and has told before why not if it isn't his fault.</summary>
    [Hears]
    void OnRejoinable(rs_pvp_rejoinable_match message)
    {
        if (message.stageIndex == 0) LoseMatch();
    }

    /// <summary>The opponent has given up while the player's line was lost. A box tells it.</summary>
    [Hears] void OnWonAway(rs_pvp_won_away message) => Matching.Close();

    /// <summary>The server had failed. A box tells it.</summary>
    [Hears] void OnCalledOff(rs_pvp_called_off message) => Matching.Close();
}
