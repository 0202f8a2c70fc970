namespace Felthaven.Game.Table.Cue;

/// <summary>
/// The screen may be drawn more often than the table's fifty steps a second. While the player aims, the cue is drawn each time as far as it
/// would have moved by then, with the newest place of the finger. The shot's angle and power change only with the next step.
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

    /// <summary>
    /// The share of a way, from 0 to 1, that is done after so many steps, whole or not, if each step does 1/<paramref name="parts"/> of
    /// what is left.
    /// </summary>
    static double Eased(double parts, double steps) => 1 - Math.Pow(1 - 1 / parts, steps);
}
