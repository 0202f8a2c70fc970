namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Steps come fifty times a second, pictures more often. While the player aims, each picture shows the cue as the next step
/// would have it if it came now, with the newest place of the finger. Only what one sees is ahead: the table learns of it
/// with the step.
/// </summary>
public sealed partial class CueController
{
    protected override void OnPicture()
    {
        if (Clock.Ahead == 0f || IsPutAway() || !MayAim()) return;
        int cueBall = MatchHelper.GetCurrCueBallIndex();
        if (isFreeCueBallMove())
        {
            ballInHand.FollowFinger();
            GameManager.Instant!.UpdateBallVisual();
            ShowMovingMark(ballInHand.Index);
            return;
        }

        double steps = Clock.Ahead / Clock.FixedStep;
        AimSweep coming = sweep;
        double toTurn = deltaTargetAngle + coming.Count(CueBallOnScreen) * PAM.Instant.CueSensitivity;
        double angle = currCueAngle + toTurn * Eased(OwnTurning, steps);
        double pull = cuePower + deltaCuePower * (deltaCuePower < LeastPull ? 1 : Eased(OwnPull, steps));
        view.Place(BPUIHelper.BallToUIPosition(cueBall), (float)angle, PullBack(pull));

        GameManager table = GameManager.Instant!;
        Vect promised = table.GetCurrentWhiteBallFCV();
        aimLine.Draw(cueBall, angle, isMine: true);
        table.SetWhiteBallFCV(promised);
    }

    /// <summary>What so many steps, whole or not, take of a way when each takes one part of the rest.</summary>
    static double Eased(double parts, double steps) => 1 - Math.Pow(1 - 1 / parts, steps);
}
