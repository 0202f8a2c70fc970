namespace Felthaven.Game.Table.Cue;

/// <summary>Moves a ball instead of the cue, by the player's finger or as the opponent does.</summary>
public sealed partial class CueController
{
    /// <summary>Whether the player is moving a ball. At carom only practice and missions allow that.</summary>
    public bool isFreeCueBallMove() => ballInHand.IsHeld
        && (Discipline.Current.IsPool
            || GlobalGameData.Instant.matchType is MatchType.Exercise or MatchType.MissionStage);

    /// <summary>Puts down a ball in hand at the end of a turn.</summary>
    public void TurnFinish()
    {
        if (!Discipline.Current.IsPool) return;
        if (MatchHelper.isMyTurn()) FreeBallTouchUp();
        NetSyncFreeBallPosFinish();
    }

    /// <summary>Moves the cue ball, which was put back on the table, off any ball that lies there.</summary>
    public void HoleInFreeBallCollision()
    {
        int cueBall = MatchHelper.GetCurrCueBallIndex();
        BallInHand.Place(cueBall, BPCoordinateConverter.FooToViewPosition(GameManager.Instant!.GetBall(cueBall)!));
    }

    public void NetSyncFreeBallPos(double x, double y) => ballInHand.Expect(x, y);

    public void NetSyncFreeBallPosFinish() => ballInHand.Arrive();

    /// <summary>
    /// Picks up the touched ball: any ball where practice allows that, else only the cue ball, for a break or with ball in hand.
    /// </summary>
    void PickUpBall(Vector2 touchPos)
    {
        if (KWGameManager.isExerciseFreeball && !MatchHelper.isMissionStage())
        {
            int ball = BallInHand.FindBall(touchPos, BallInHand.Exactly);
            if (ball >= 0) ballInHand.PickUp(ball, touchPos);
            return;
        }

        if (!MatchHelper.isBreakCueBall() && !MatchHelper.isFreeCueBall()) return;
        int cueBall = MatchHelper.GetCurrCueBallIndex();
        if (BallInHand.IsNear(cueBall, touchPos, BallInHand.Roughly)) ballInHand.PickUp(cueBall, touchPos);
    }

    void FreeBallTouchUp()
    {
        if (ballInHand.IsHeld && !MatchHelper.isExerciseMatch() && !MatchHelper.isRaceMatch() && !MatchHelper.isClubRaceMatch())
            SendBallInHand();
        if (ballInHand.IsHeld && MatchHelper.isExerciseMatch() && MatchHelper.isShotClipSave())
            ShotClipManager.Instant.ClearShotReplayMode();
        ballInHand.PutDown();
    }

    void FreeCueBallUpdate(float elapsed)
    {
        HideCue();
        ballInHand.FollowFinger();
        if (ballInHand.IsHeld) ShowMovingMark(ballInHand.Index);
        view.BreakArea.On = MatchHelper.isBreakCueBall();
        sendNetTimer.UpdateFrame(elapsed);
        if (!sendNetTimer.isFinish) return;
        SendBallInHand();
        sendNetTimer.Reset();
    }

    void NetSyncFreeCueBallUpdate()
    {
        HideCue();
        ballInHand.ComeNearer();
        ShowMovingMark(MatchHelper.GetCurrCueBallIndex());
    }

    void ShowMovingMark(int ball)
    {
        view.MovingMark.On = true;
        view.MovingMark.ScenePosition = new Vector3(BPUIHelper.BallToUIPosition(ball), 0f);
    }

    void OfferCueBall()
    {
        view.HandMark.On = true;
        view.PlaceHandMark(BPUIHelper.BallToUIPosition(MatchHelper.GetCurrCueBallIndex()));
    }

    static void SendBallInHand()
    {
        Vect ball = GameManager.Instant!.GetBall(MatchHelper.GetCurrCueBallIndex())!.r;
        NetworkSession.Instant.On_rq_pvp_ball_inhand_b(ball.x, ball.y);
    }
}
