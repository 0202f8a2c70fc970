namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>The cup is over for the player: he has won it, or reads how far he came. Nobody plays a round again.</summary>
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
