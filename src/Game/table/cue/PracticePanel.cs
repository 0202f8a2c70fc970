/*
 * Lets the player change practice rules and act on the table from one panel. The two switches
 * write straight into the shared ExerciseOption and are read back from it whenever the panel is
 * enabled, while the two buttons add a skittle or put the balls back.
 */
namespace Felthaven.Game.Table.Cue;

/// <summary>The options that a player can change in practice.</summary>
sealed class PracticePanel : Slab
{
    readonly Switch aimLine;
    readonly Switch ballInHand;
    readonly MenuButton obstacle;
    readonly MenuButton shotBack;

    public PracticePanel()
        : base(Planes.Panel, 300, 302)
    {
        Name = "Practice panel";
        With = [new HitArea()];
        Children =
        [
            new Label("", TextStyles.Item) { Key = Say.Practice, Pivot = Pivot.Left, At = new Vector2(-126f, 118f) },
            Line(Say.AimLine, 68f),
            aimLine = new Switch { Name = "ExerCheck1", At = new Vector2(98f, 68f), Changed = OnExerAimClick },
            Line(Say.MoveAnyBall, 16f),
            ballInHand = new Switch { Name = "ExerCheck2", At = new Vector2(98f, 16f), Changed = OnExerFreeballClick },
            obstacle = Button("Add an obstacle", Say.AddAnObstacle, -52f, OnExerObstacleClick),
            shotBack = Button("Shot back", Say.TakeBack, -104f, OnExerShotBackClick),
        ];
    }

    static ExerciseOption? Options => KWGameManager.Instant?.ExerOpt;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The option is stored the other way round: optNoLine true shows the switch off. Without
        // any options the aim line reads as on and ball in hand as off.
        aimLine.Value = Options is not { optNoLine: true };
        ballInHand.Value = Options is { optFreeball: true };
    }

    protected override void OnFrame()
    {
        // Checked again each frame, because the match state can change while the panel stays open.
        obstacle.Usable = Obstacles.CanMove;
        shotBack.Usable = MatchHelper.isUseItemPossible() && MatchHelper.GetMatchState() == MatchState.ShotWait;
    }

    static Label Line(string key, float y) => new("", TextStyles.Name) { Pivot = Pivot.Left, At = new Vector2(-126f, y), Key = key };

    static MenuButton Button(string name, string key, float y, Action clicked)
    {
        // At 252 wide and centred, a button reaches from -126 to 126, so its left edge lines up
        // with the labels.
        MenuButton button = new("", ButtonKind.Secondary, ButtonSize.Small)
        {
            Name = name,
            Width = 252,
            At = new Vector2(0f, y),
            Clicked = clicked,
        };
        button.Label.Key = key;
        return button;
    }

    static void OnExerAimClick(bool shown) => Options!.optNoLine = !shown;

    static void OnExerFreeballClick(bool inHand) => Options!.optFreeball = inHand;

    static void OnExerObstacleClick() => Obstacles.Instant?.Add();

    static void OnExerShotBackClick()
    {
        // The balls go back first; only then is the cue turned on and given the best angle.
        MatchHelper.BackPreviousBalls();
        CueController.Instant?.TurnOn();
        CueController.Instant?.SetRecommendedCueAngle(MatchHelper.GetBestCueAngle());
    }
}
