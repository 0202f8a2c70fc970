using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table.Cue;

/// <summary>The pictures of the cue, and the marks for a ball in hand.</summary>
sealed class CueView
{
    const float CUE_RENDER_2DOFFSET = -0.05f;
    const float CUE_RENDER_MAXSPIN_2DOFFSET = 0.035f;
    const string HouseCue = "GUI/UI_Table/UI_Cue/corner_maple_1.png";
    const int Long = 430;
    const int Thick = 18;

    /// <summary>Keeps a small gap between the cue's tip and the ball.</summary>
    const float Air = 5f;

    static readonly Colour opponents = Colour.White.WithAlpha(0.5f);
    static readonly PlaneStyle shadowStyle = new() { Radius = PlaneStyle.Round, Shadow = new PlaneShadow(0, 5, 0.5f) };

    readonly Picture cue = new() { Name = "Picture", Size = (Long, Thick), Pivot = Pivot.Right, At = new Vector2(-Air, 0f) };
    readonly Slab shadow = new(shadowStyle, Long, 9) { Name = "Cue's shadow", Pivot = Pivot.Right };
    readonly CueStroke stroke = new();
    readonly RaisedCue raised = new();
    readonly SceneObject cueObject;
    SceneObject? effect;
    Vector2 ballPlace;

    public CueView()
    {
        cueObject = new SceneObject("Cue") { Children = [cue] };
        HandMark = new Sprite("aim_hand", 34, 40) { Name = "Hand", Pivot = Pivot.TopLeft, On = false };
        MovingMark = new Sprite("aim_move", 66, 66) { Name = "Moving ball", On = false };
        BreakArea = BuildBreakArea();
        OnCloth = [BreakArea, shadow];
        OverBalls = [MovingMark, cueObject, raised.Whole, stroke, HandMark];
        Dress(AssetFiles.Instant.LoadAsset<Texture>(HouseCue), 1f);
    }

    /// <summary>Drawn below the aim line; <see cref="OverBalls"/> is drawn above it.</summary>
    public IReadOnlyList<SceneObject> OnCloth { get; }
    public IReadOnlyList<SceneObject> OverBalls { get; }

    /// <summary>A hand that shows that the player may move the cue ball.</summary>
    public SceneObject HandMark { get; }

    /// <summary>Surrounds a ball that is being moved.</summary>
    public SceneObject MovingMark { get; }

    /// <summary>Where the cue ball may lie for a break.</summary>
    public SceneObject BreakArea { get; }

    /// <summary>Shows the current player's cue; without a picture, the last one stays.</summary>
    public void Dress(Texture? picture, float scale)
    {
        if (picture != null) cue.Texture = raised.Texture = picture;
        cueObject.Scale = new Vector3(1.05f, scale == 1f ? 0.8f : scale, 1.05f);
    }

    /// <summary>Shows the light effects of a special cue, and removes those of the last one.</summary>
    public void Adorn(BS_CUE_EVOLUTION? cueRecord)
    {
        effect?.Destroy();
        effect = CueUtils.AddCueEffectInGame(cueObject, cueRecord);
    }

    public void Place(Vector2 ball, float angle, float pullBack)
    {
        ballPlace = ball;
        (float sine, float cosine) = MathF.SinCos(angle * MathF.PI / 180f);
        Vector2 along = new(cosine, sine), aside = new(sine, -cosine);
        float spin = (float)(GameManager.Instant?.GetCurrentCueSpinUIX() ?? 0);
        Vector2 offset = along * (pullBack + CUE_RENDER_2DOFFSET) + aside * (CUE_RENDER_MAXSPIN_2DOFFSET * spin);
        Quaternion turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle * MathF.PI / 180f);
        Put(cueObject, ball + offset, turn);
        // The cue is held above the cloth, so its shadow lies a little beside it.
        Put(shadow.Object, ball + offset + new Vector2(4f, -11f) / Screen.UnitsPerScene, turn);
        Put(raised.Whole, ball + offset * 0.3f, turn);
        if (HandMark.On) PlaceHandMark(ball);
    }

    public void PlaceHandMark(Vector2 ball) => HandMark.ScenePosition = new Vector3(ball + new Vector2(0.02f, -0.003f), 0f);

    public void Show(bool isMine)
    {
        double masse = GameManager.Instant?.GetCurrentCueMasseAngle() ?? BallPoolDef.INIT_MASSE_VALUE;
        bool isRaised = masse > BallPoolDef.INIT_MASSE_VALUE;
        raised.Whole.On = isRaised;
        cueObject.On = shadow.On = !isRaised;
        cue.Colour = raised.Colour = isMine ? Colour.White : opponents;
        if (isRaised) raised.Raise((float)masse);
    }

    public void Hide() => cueObject.On = shadow.On = raised.Whole.On = false;

    /// <summary>Shows the cue shooting forward to the ball's place, where it fades.</summary>
    public void Strike()
    {
        if (cueObject.On) stroke.Begin(cue, cueObject, ballPlace);
    }

    static void Put(SceneObject target, Vector2 place, Quaternion turn)
    {
        target.ScenePosition = new Vector3(place, 0f);
        target.Rotation = turn;
    }

    static Slab BuildBreakArea()
    {
        // The table lies on its side: what is across on the table is up and down on the screen.
        double wide = (BallPoolDef.TABLE_L / 2 + BallPoolDef.QUEUE_BALL_INIT_Y) * TableCamera.UnitsPerMetre;
        double high = BallPoolDef.TABLE_W * TableCamera.UnitsPerMetre;
        double left = -BallPoolDef.TABLE_L / 2 * TableCamera.UnitsPerMetre;
        return new Slab(
            new PlaneStyle
            {
                Radius = 6,
                Face = Colour.White.WithAlpha(0.1f),
                Edge = new EdgeLine(2, new GradientStop(0, Palette.Chalk.WithAlpha(0.5f))),
            },
            (int)wide, (int)high)
        {
            Name = "Break area",
            Pivot = Pivot.Left,
            At = new Vector2((float)left, -TableCamera.BelowMiddle),
            On = false,
        };
    }
}
