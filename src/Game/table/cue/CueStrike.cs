using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Table.Cue;

/// <summary>Makes a stroke for the player, the computer or a replay, with the inputs that the table holds.</summary>
public static class CueStrike
{
    const double StrongShot = 0.5;

    public static PlayedShot Play(GameManager table, double power, double speed)
    {
        bool breakShot = MatchHelper.isBreakCueBall();
        // Has to be read before QueueShot, which sets it back to zero.
        Vect lineParam = table.GetCurrentWhiteBallFCV();
        CueController.Instant?.CueShot();
        BallSpinButtonUI.Instant?.CueShot();
        table.SetCuePower(power);
        table.QueueShot(breakShot, speed);

        // The balls begin to move only in the next step, so the table still is as it was when the player aimed.
        PlayedShot shot = PlayedShot.On(table, power, speed, lineParam);
        // In practice the shots of both seats are kept.
        bool isKept = MatchHelper.isShotRecordSave() && (MatchHelper.isMyTurn() || MatchHelper.isExerciseMatch());
        if (table.GetObstaclesType().obs.Count > 0)
        {
            // Records don't contain obstacles, so the balls of a replay would go other ways.
            ShotRecordManager.Instant.ClearKeepShot();
            isKept = false;
        }

        if (isKept) ShotRecordManager.Instant.SaveGameStatusData();
        MatchHelper.ChangeMatchState(MatchState.Shot);
        MissionStageMatch.Instant?.Keep(shot);
        if (!MatchHelper.isExerciseMatch() || MissionStageMatch.Instant != null) Send(shot);
        if (isKept) ShotRecordManager.Instant.SaveShotData(shot);
        PlaySound(table);
        return shot;
    }

    /// <summary>Plays the sound of a cue that hits the ball: the stronger the stroke, the brighter.</summary>
    public static void PlaySound(GameManager table)
    {
        double power = table.GetCurrentCuePower();
        string sound = power < StrongShot ? "CUE_COLLISION_WEAK" : "CUE_COLLISION_STRONG";
        JukeBox.Instant.Play(sound, false, pitch: 0.85f + 0.3f * (float)power, pan: TableSounds.Pan(table.GetCueBall().r));
    }

    /// <summary>Sends the shot to the server, which plays it on a table of its own.</summary>
    public static void Send(PlayedShot shot) => NetworkSession.Instant.On_rq_pvp_shot_b(
        shot.CueBallPos.x, shot.CueBallPos.y, shot.SpinX, shot.SpinY, shot.CueAngle, shot.CuePower, shot.Speed, shot.LineParam,
        shot.CutShotValue, shot.MasseAngle);
}
