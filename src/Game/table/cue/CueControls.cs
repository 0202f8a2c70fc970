using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table.Cue;

/// <summary>Builds everything that a player aims with, for the interface of the match.</summary>
static class CueControls
{
    /// <summary>The table with its rails, and some room around it for a finger that turns the cue from afar.</summary>
    public static readonly Rect TouchArea = Rect.Centred(new Vector2(0f, -TableCamera.BelowMiddle), 1080f, 592f);

    /// <summary>Drawn right above the table, below all panels.</summary>
    public static SceneObject OverTable()
    {
        CueView view = new();
        AimLine aimLine = new();
        AimTrail aimTrail = new();
        return new SceneObject("Cue and aim")
        {
            Components = [new Panel { Depth = -100 }, new CueController(view, aimLine, aimTrail)],
            Children =
            [
                new CueInputUI(TouchArea), .. view.OnCloth,
                new BallMarks { Name = "Ball marks" },
                new Obstacles(), aimTrail.Whole, aimLine.Whole, .. view.OverBalls, new RuleCallMarkUI(),
            ],
        };
    }

    /// <summary>Controls in the corners that the ball return and the power bar leave free.</summary>
    public static SceneObject BesideTable() => new("Shot controls")
    {
        Components = [new Panel { Depth = 50 }],
        Children =
        [
            new BallSpinButtonUI { At = new Vector2(590f, 218f) },
            new InGameFineControlUI { At = new Vector2(-590f, 258f) },
            new CueMasseUI(),
            new PracticeOptions { At = new Vector2(-590f, 318f) },
            new RaceShotBack { At = new Vector2(-590f, 318f) },
            new BallSpinUI(),
        ],
    };
}
