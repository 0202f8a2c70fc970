namespace Felthaven.Game.Table.Cue;

/// <summary>The finger that moves a ball instead of the cue.</summary>
public sealed partial class CueController
{
    /// <summary>A pool player holds a ball only when the rules let him; at carom only practice does.</summary>
    public bool isFreeCueBallMove() => ballInHand.IsHeld
        && (Discipline.Current.IsPool
            || GlobalGameData.Instant.matchType is MatchType.Exercise or MatchType.MissionStage);

    /// <summary>The turn is over: nobody holds a ball any more.</summary>
    public void TurnFinish()
    {
        if (!Discipline.Current.IsPool) return;
        if (MatchHelper.isMyTurn()) FreeBallTouchUp();
        NetSyncFreeBallPosFinish();
    }

    /// <summary>The cue ball came back onto the table; it mustn't lie on another ball.</summary>
    public void HoleInFreeBallCollision()
    {
        int cueBall = MatchHelper.GetCurrCueBallIndex();
        BallInHand.Place(cueBall, BPCoordinateConverter.FooToViewPosition(GameManager.Instant!.GetBall(cueBall)!));
    }

    public void NetSyncFreeBallPos(double x, double y) => ballInHand.Expect(x, y);

    public void NetSyncFreeBallPosFinish() => ballInHand.Arrive();

    /// <summary>Practice may let the player move any ball; else only the cue ball, where he breaks or has it in hand.</summary>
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
        if (ballInHand.IsHeld && !MatchHelper.isExerciseMatch() && !MatchHelper.isRaceMatch() && !MatchHelper.isClubRaceMatch()) SendBallInHand();
        if (ballInHand.IsHeld && MatchHelper.isExerciseMatch() && MatchHelper.isShotClipSave()) ShotClipManager.Instant.ClearShotReplayMode();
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
