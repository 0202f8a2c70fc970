namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>An opponent is found, and both players are on their way to the table.</summary>
sealed class Meeting : MatchingStep
{
    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.Start;

    public override bool IsOnTheWay => true;

    public override void Begin() => Run(Matching.Introduce());

    public override void GoBack() { }

    /// <summary>Looks for another opponent, unless this one was a friend.</summary>
    protected override void LoseOpponent()
    {
        if (Data.Friend == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YourOpponentHasLeftTheRoom));
        Matching.LookAgain(Say.YourOpponentHasLeftTheRoom);
    }

    protected override void ComeBack() => Matching.LookAgain(Say.YourConnectionWasLostAskAgain);

    protected override void BeginMatch() => Matching.Begin(new Meeting());
}
