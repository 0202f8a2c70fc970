using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Table;

/// <summary>
/// The table of the current match: a <see cref="TableWorld"/> that the scene shows. Controls set the inputs of the next shot, a stroke
/// queues it, and <see cref="KWGameManager"/> advances the table every fixed step.
/// </summary>
public sealed partial class GameManager : TableWorld
{
    bool firstUpdate = true;
    bool forgroundPause;

    /// <summary>Null outside a match.</summary>
    public static GameManager? Instant { get; private set; }

    /// <summary>Whether this table is showing a stored shot.</summary>
    public bool IsReplaying { get; set; }

    public void OnEnter(PhysicGameType gameType, int randomSeed, bool randomRoll)
    {
        Instant = this;
        BPUIHelper.Table = this;
        MasseSpinWeight = PAM.Instant.MasseSpinWeight;
        Enter(gameType, randomSeed, randomRoll);
        RackByHand(randomSeed);
        preview = new ShotPreview(gameType);
        if (MatchHelper.isShotClipSave()) ShotClipManager.Instant.Run();
    }

    public void OnExit()
    {
        if (Instant != this) return;
        Instant = null;
        BPUIHelper.Table = null;
    }

    /// <summary>One fixed step: 0.02 s of the player's time, 0.0075 s of the balls'.</summary>
    public void UpdateFrame()
    {
        Clock.Scale = 1;
        Clock.FixedStep = GlobalGameData.fixedDeltaTime;
        if (firstUpdate)
        {
            firstUpdate = false;
            InitFooPhysicToView();
        }

        if (!forgroundPause) FixedUpdateCustom();
        UpdateBallVisual();
    }

    /// <summary>
    /// Stops everything on the table, the ball return included, while a player who returns to a mission is asked whether to leave.
    /// </summary>
    public void SetForgroundPause(bool pause) => forgroundPause = pause;

    /// <summary>Sets the spin of the next shot and moves the marks that show it, as the spin picker does.</summary>
    public void SetSpinValue(double shotspin_x, double shotspin_y)
    {
        SetSpinStrength(shotspin_x, shotspin_y);
        BallSpinButtonUI.Instant?.SetSpin(shotspin_x, shotspin_y);
    }

    public void ShowAllBalls(bool visible)
    {
        for (int i = 0; i < balls.nr; i++) balls.ball[i].in_game = visible;
        UpdateBallVisual();
    }

    /// <summary>Puts balls that left the table back near its middle, if the parameters ask for it.</summary>
    public void ValidAreaCheck()
    {
        if (!PAM.Instant.isBallDieValidCheck) return;
        float x = 0;
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game || !ball.in_table_show || !IsOutside(ball.r)) continue;
            ball.r.x = x;
            ball.r.y = 0;
            x += 0.001f;
        }
    }

    /// <summary>How far a phone is tilted, in degrees; always the same on a desktop.</summary>
    public static float GetAccelRotation() => -90;

    void InitFooPhysicToView()
    {
        if (KWGameManager.Instant is not { } scene) return;
        for (int i = 0; i < balls.nr; i++) scene.SetBallPostion(i, balls.ball[i]);
    }

    internal void UpdateBallVisual()
    {
        if (KWGameManager.Instant is not { } scene) return;
        for (int i = 0; i < balls.nr; i++)
        {
            scene.SetBallPostion(i, balls.ball[i]);
            scene.SetBallRotate(i, balls.ball[i]);
        }

        KWTableManager.Instant?.UpdateShadowPosition();
    }
}
