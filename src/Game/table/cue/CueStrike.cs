using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Table.Cue;

/// <summary>A stroke, whoever makes it: with the inputs that the table holds, told to the server and kept.</summary>
public static class CueStrike
{
    const double StrongShot = 0.5;

    public static PlayedShot Play(GameManager table, double power, double speed)
    {
        bool breakShot = MatchHelper.isBreakCueBall();
        // Read before the controls end the aim, because that sets it back to zero.
        Vect lineParam = table.GetCurrentWhiteBallFCV();
        CueController.Instant?.CueShot();
        BallSpinButtonUI.Instant?.CueShot();
        table.SetCuePower(power);
        table.QueueShot(breakShot, speed);

        // The balls begin to move at the next step, so everything still stands as it was aimed at.
        PlayedShot shot = PlayedShot.On(table, power, speed, lineParam);
        // Who practises keeps what either seat has played.
        bool isKept = MatchHelper.isShotRecordSave() && (MatchHelper.isMyTurn() || MatchHelper.isExerciseMatch());
        if (table.GetObstaclesType().obs.Count > 0)
        {
            // A record knows no obstacles: played again, the balls would go other ways.
            ShotRecordManager.Instant.ClearKeepShot();
            isKept = false;
        }

        if (isKept) ShotRecordManager.Instant.SaveGameStatusData();
        MatchHelper.ChangeMatchState(MatchState.Shot);
        MissionStageMatch.Instant?.Keep(shot);
        if (!MatchHelper.isExerciseMatch() || MissionStageMatch.Instant != null) Tell(shot);
        if (isKept) ShotRecordManager.Instant.SaveShotData(shot);
        PlaySound(power);
        return shot;
    }

    /// <summary>Of the cue on the ball, whoever has struck it.</summary>
    public static void PlaySound(double power) => JukeBox.Instant.Play(power < StrongShot ? "CUE_COLLISION_WEAK" : "CUE_COLLISION_STRONG", false);

    /// <summary>The server plays it on a table of its own.</summary>
    public static void Tell(PlayedShot shot) => NetworkSession.Instant.On_rq_pvp_shot_b(
        shot.CueBallPos.x, shot.CueBallPos.y, shot.SpinX, shot.SpinY, shot.CueAngle, shot.CuePower, shot.Speed, shot.LineParam,
        shot.CutShotValue, shot.MasseAngle);
}
