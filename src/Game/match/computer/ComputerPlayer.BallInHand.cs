namespace Felthaven.Game.Match.Computer;

/// <summary>Moves a cue ball in hand to its planned place, slowly at first and at the end.</summary>
public abstract partial class ComputerPlayer
{
    const double FirstPace = 0.01, Quicker = 0.005, MostPace = 0.1;

    readonly ElapsedTimer sendNetTimer = new();
    Vect freeBallCurrPos;
    double freeBallSpeed;

    void BeginGlide()
    {
        freeBallCurrPos = GameManager.Instant!.GetCueBallPos();
        freeBallSpeed = FirstPace;
        sendNetTimer.StartTimer(PAM.Instant.NetCueMoveSyncTime);
    }

    void Glide(float elapsed)
    {
        Vect goal = plan.CueBall!.Value;
        bool isThere = ++steps >= Stage.Random.Whole(60, 120);
        freeBallCurrPos = isThere ? goal : freeBallCurrPos + ((goal - freeBallCurrPos) * freeBallSpeed);
        freeBallSpeed = Math.Min(freeBallSpeed + Quicker, MostPace);
        sendNetTimer.UpdateFrame(elapsed);
        if (match.isExerciseMatch) GameManager.Instant!.SetCueBallPos(freeBallCurrPos.x, freeBallCurrPos.y);
        else if (isThere || sendNetTimer.isFinish)
        {
            // The ball on this table follows at once. If it waited for the server's answer, it could be moved after the stroke.
            Cue?.NetSyncFreeBallPos(freeBallCurrPos.x, freeBallCurrPos.y);
            NetworkSession.Instant.On_rq_pvp_ball_inhand_b(freeBallCurrPos.x, freeBallCurrPos.y);
            sendNetTimer.Reset();
        }

        if (!isThere) return;
        Cue?.NetSyncFreeBallPosFinish();
        ChangeAIState(PlayerAIState.AI_CueAngle);
    }
}
