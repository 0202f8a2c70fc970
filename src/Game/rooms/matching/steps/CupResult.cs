namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>Ends the cup for a player who has won it, or is out and sees how far they came. A cup has no rematches.</summary>
sealed class CupResult : Result
{
    readonly bool isFinal = Cup.IsOver;

    public override Matching1v1Model.MatchState Phase => isFinal ? Matching1v1Model.MatchState.TournamentFinal : Matching1v1Model.MatchState.Tournament;

    public override bool IsOnTheWay => false;

    public override void Begin()
    {
        Matching.ShowOutcome(Texts.Get(isFinal ? Say.WinsTheCup : Say.Winner), isFinal);
        if (!Data.HasWon) Matching.Own.Speak(Cup.HowFar);
        Run(isFinal ? Reward(isCup: true) : ShowDefeat());
    }

    protected override void LoseOpponent() { }

    protected override void ComeBack() { }

    protected override void BeginMatch() { }

    IEnumerator<Wait> ShowDefeat()
    {
        Matching.Ball.On = true;
        yield return Wait.Seconds(Matching1v1Controller.EnterTime);
        ShowPrizes();
        AllowActions();
    }
}
