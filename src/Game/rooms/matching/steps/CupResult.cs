namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>Ends the cup for a player who has won it, or is out and sees how far they came. A cup has no rematches.</summary>
sealed class CupResult : Result
{
    readonly bool isFinal = Cup.IsOver;

    public override Matching1v1Model.MatchState Phase =>
        isFinal ? Matching1v1Model.MatchState.TournamentFinal : Matching1v1Model.MatchState.Tournament;

    public override bool IsOnTheWay => false;

    public override void Begin()
    {
        MissedEnd.Forget();
        Matching.ShowOutcome(Texts.Get(isFinal ? Say.WinsTheCup : Say.Winner), isFinal);
        if (!Data.HasWon) Matching.Own.Speak(Cup.HowFar);
        if (!isFinal) Run(ShowDefeat());
        else if (Data.HasWon && UIControllerManager.Find<CupWonPopup>() is { } celebration) Celebrate(celebration);
        else Run(Reward(isCup: true));
    }

    protected override void LoseOpponent() { }

    protected override void ComeBack() { }

    protected override void BeginMatch() { }

    /// <summary>Shows the prize at once when the celebration closes: its trophy has just shrunk to that place.</summary>
    void Celebrate(CupWonPopup celebration)
    {
        // If the game has to sign in from the title before the player has seen the celebration, the next lobby begins with it.
        Data.ResultDue = true;
        celebration.Show(
            $"{RoomUtils.currentGameTable?.game_RoomName}", Won,
            then: () =>
            {
                if (!Destroyed) Run(Reward(isCup: true, after: 0f));
            },
            whenSeen: static () => Data.ResultDue = false);
    }

    IEnumerator<Wait> ShowDefeat()
    {
        Matching.Ball.On = true;
        yield return Wait.Seconds(Matching1v1Controller.EnterTime);
        ShowPrizes();
        AllowActions();
    }
}
