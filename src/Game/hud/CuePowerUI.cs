using Felthaven.Game.Table.Cue;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>
/// The power bar. The player pulls its ball down, the cue on the table draws back with it, and letting go is the stroke.
/// </summary>
public sealed partial class CuePowerUI : Component
{
    public enum CuePowerState
    {
        /// <summary>The bar hasn't slid in yet.</summary>
        None = 0,
        In = 1,

        /// <summary>The bar isn't sliding: it is either on the screen or beside it.</summary>
        Idle = 2,
        Out = 3,
    }

    const float INIT_POS_X = -658f;
    const float OUT_POS_X = -716f;
    const float SlideSpeed = 100f;

    /// <summary>A slide counts as finished this close to its end, since rounding may leave the bar just short of it.</summary>
    const float Tolerance = 0.01f;

    /// <summary>How far a cue without any power can be pulled; the strongest one reaches MAX_SLIDE_VALUE.</summary>
    const float MIN_ABILITY_SLIDE_VALUE = 180f;
    public const float MAX_SLIDE_VALUE = 305f;
    const float MIN_INDICATOR_VALUE = -2f;

    /// <summary>The rail's middle, measured from the bar. Sliding out, the rail runs ahead of the bar by up to ExtraWay.</summary>
    const float RailX = 68f;
    const float ExtraWay = 40f;

    /// <summary>Factor for each tenth of the pull. Short pulls count less, so that soft shots are easier to measure.</summary>
    static readonly double[] powerCurve = [0.5, 0.55, 0.6, 0.65, 0.7, 0.75, 0.8, 0.9, 1.0, 1.0, 1.0];

    readonly PowerRail rail = new() { At = new(RailX, -44f) };
    readonly HitArea boxCollider = new() { Area = new Rect(18f, -344f, 98f, 600f), Enabled = false };

    /// <summary>With the right mouse button, the player pulls the ball from anywhere over the table.</summary>
    readonly HitArea overTable = new() { Area = CueControls.TouchArea.Moved(-INIT_POS_X, 0f), IsForRightButton = true, Enabled = false };
    readonly TouchListener eventListener = new();
    readonly Vector3 initLocalPos;
    readonly Vector3 initLocalScale;

    /// <summary>How far the ball is pulled down: 0 at rest, negative below.</summary>
    double currOffsetY;
    double cuePower;

    public CuePowerUI()
    {
        Name = "CuePowerUI";
        At = new(OUT_POS_X, 0f);
        With = [boxCollider, overTable, eventListener];
        Children = [rail];
        initLocalPos = rail.Cue.Position;
        initLocalScale = rail.Cue.Scale;
        AddGuide();
    }

    /// <summary>Null outside a match.</summary>
    public static CuePowerUI? Instant { get; private set; }

    public CuePowerState State { get; private set; }

    /// <summary>The place on the screen where the current cue's longest pull ends.</summary>
    public Vector2 End => new Vector2(rail.Indicator.Object.ScenePosition.X, rail.Indicator.Object.ScenePosition.Y) * Screen.UnitsPerScene;

    /// <summary>The bar's name. It is hidden while a hint's arrow needs its place.</summary>
    public Label Title => rail.Title;

    public void TurnOn() => ChangeCuePowerState(CuePowerState.In);

    public void TurnOff() => ChangeCuePowerState(CuePowerState.Out);

    public void ChangeCuePowerState(CuePowerState state)
    {
        if (State == state) return;
        State = state;
        if (state is not (CuePowerState.In or CuePowerState.Out)) return;
        currOffsetY = 0;
        cueDragEnable = false;
        boxCollider.Enabled = overTable.Enabled = state == CuePowerState.In;
        if (state == CuePowerState.Out)
        {
            InGameFineControlUI.Instant?.Out();
            CueMasseUI.Instant?.TurnOff();
            return;
        }

        rail.Rest();
        PlaceCue(0);
        if (MatchHelper.isVideoReplay()) return;
        ShowShotText(true);
        InGameFineControlUI.Instant?.In();
        CueMasseUI.Instant?.TurnOn();
    }

    /// <summary>Speed of the cue ball at full power. For a break it varies a little by chance, so ask only once for each shot.</summary>
    public float GetCueSpeed()
    {
        PAM parameters = PAM.Instant;
        if (!Net.Session.NetworkSession.isActivated) return parameters.B8_QBMinSpeed;
        int stat = CueModel.MyCue.CurrStats[0], character = MatchHelper.GetCurrTunrPlayer_CharPower();
        bool isBreak = MatchHelper.isBreakCueBall();
        float speed = parameters.GetAbilityPower(GlobalGameData.Instant.gameMode, isBreak, stat, character);
        return isBreak ? speed + (float)Stage.Random.Fraction(0, parameters.B8_BSMinSpeedDelta) : speed;
    }

    /// <summary>Pulls the bar for a replay, and returns the power that this gives.</summary>
    public double VideoReplayOffsetY(double offsetY, double maxCuePower)
    {
        currOffsetY = Math.Clamp(offsetY, -GetMaxSlideValue(), 0);
        cuePower = Math.Min(CalcCuePower(), maxCuePower);
        PlaceCue(cuePower);
        CueController.Instant?.CuePower(cuePower);
        return cuePower;
    }

    protected override void OnCreated()
    {
        Instant = this;
        eventListener.Pressed += down => rail.Held = down && MatchHelper.isMyTurn() && State == CuePowerState.Idle;
        eventListener.DragStarted += OnCueDragStart;
        eventListener.Dragged += _ => OnCueDrag();
        eventListener.DragEnded += OnCueDragEnd;
        BeginGuide();
    }

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    /// <summary>A pull must not become a shot when the player returns to a window that was minimised.</summary>
    protected override void OnPaused(bool paused) => TakeBack();

    protected override void OnFrame()
    {
        rail.Indicator.At = new Vector2(rail.Indicator.At.X, MIN_INDICATOR_VALUE - (GetMaxSlideValue() - MIN_ABILITY_SLIDE_VALUE));
        UpdateGuide();
    }

    protected override void OnFixedStep()
    {
        Slide();
        SendPull();
    }

    protected override void OnLayout()
    {
        float away = (INIT_POS_X - At.X) / (INIT_POS_X - OUT_POS_X);
        rail.At = new Vector2(RailX - ExtraWay * away * away, rail.At.Y);
        rail.Alpha = 1f - away * away;
        rail.Value = guide.On ? 0 : (int)Math.Round(-currOffsetY / GetMaxSlideValue() * 100);
        rail.Fires = cueDragInputValid;
    }

    void Slide()
    {
        float way = SlideSpeed * Clock.FixedStep;
        if (State == CuePowerState.In)
        {
            if (SlideTo(At.X + way, At.X + way >= INIT_POS_X - Tolerance, INIT_POS_X)) rail.GaugeBack.Alpha = 0f;
        }
        else if (State == CuePowerState.Out && SlideTo(At.X - way, At.X - way <= OUT_POS_X + Tolerance, OUT_POS_X))
        {
            ShowShotText(false);
        }
    }

    bool SlideTo(float x, bool arrived, float end)
    {
        At = new Vector2(arrived ? end : x, 0f);
        if (arrived) State = CuePowerState.Idle;
        return arrived;
    }

    static CueInfo Cue => MatchHelper.GetVideoReplay() == null ? CueModel.MyCue : MatchHelper.GetCurrCue();

    float GetMaxSlideValue()
    {
        if (GlobalGameData.Instant.localGamePlay) return MAX_SLIDE_VALUE;
        float rate = PAM.GetAbilityPowerRate(Cue.CurrStats[0], MatchHelper.GetCurrTunrPlayer_CharPower());
        return MathF.Min(rate * 1.1f, 1f) * (MAX_SLIDE_VALUE - MIN_ABILITY_SLIDE_VALUE) + MIN_ABILITY_SLIDE_VALUE;
    }

    double CalcCuePower()
    {
        double pull = Math.Abs(currOffsetY) / GetMaxSlideValue();
        return pull * powerCurve[Math.Clamp((int)(pull * 10), 0, powerCurve.Length - 1)];
    }

    void PlaceCue(double power)
    {
        rail.Cue.Position = new Vector3(initLocalPos.X, initLocalPos.Y + (float)currOffsetY, 0f);
        rail.GaugeBack.Alpha = (float)power;
    }
}
