namespace Felthaven.Game.Table.Cue;

/// <summary>What a player may change while he practises.</summary>
sealed class PracticePanel : Slab
{
    readonly Switch aimLine;
    readonly Switch ballInHand;
    readonly MenuButton shotBack;

    public PracticePanel()
        : base(Planes.Panel, 300, 250)
    {
        Name = "Practice panel";
        With = [new HitArea()];
        Children =
        [
            new Label("", Letters.Item) { Key = "10100007", Pivot = Pivot.Left, At = new Vector2(-126f, 92f) },
            Line("11100100", 42f),
            aimLine = new Switch { Name = "ExerCheck1", At = new Vector2(98f, 42f), Changed = OnExerAimClick },
            Line("11100101", -10f),
            ballInHand = new Switch { Name = "ExerCheck2", At = new Vector2(98f, -10f), Changed = OnExerFreeballClick },
            shotBack = new MenuButton("", ButtonKind.Secondary, ButtonSize.Small) { Name = "Shot back", At = new Vector2(0f, -78f), Clicked = OnExerShotBackClick },
        ];
        shotBack.Label.Key = "22000400";
    }

    static ExerciseOption? Options => KWGameManager.Instant?.ExerOpt;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        aimLine.Value = Options is not { optNoLine: true };
        ballInHand.Value = Options is { optFreeball: true };
    }

    protected override void OnFrame() => shotBack.Usable = MatchHelper.isUseItemPossible() && MatchHelper.GetMatchState() == MatchState.ShotWait;

    static Label Line(string key, float y) => new("", Letters.Name) { Pivot = Pivot.Left, At = new Vector2(-126f, y), Key = key };

    static void OnExerAimClick(bool shown) => Options!.optNoLine = !shown;

    static void OnExerFreeballClick(bool inHand) => Options!.optFreeball = inHand;

    static void OnExerShotBackClick()
    {
        MatchHelper.BackPreviousBalls();
        CueController.Instant?.TurnOn();
        CueController.Instant?.SetRecommendedCueAngle(MatchHelper.GetBestCueAngle());
    }
}
