using System.Globalization;

namespace Felthaven.Game.Hud.Look;

/// <summary>
/// The power bar's rail with a cue ball on it. The player pulls the ball down, the rail fills with yellow behind it, and at the stroke the
/// ball shoots back up. A hollow marks how far the current cue can be pulled.
/// </summary>
public sealed class PowerRail : Widget
{
    /// <summary>Screen units for each unit of the pull. With it, the longest pull takes the whole rail.</summary>
    public const float Stretch = 1.4f;

    /// <summary>
    /// Where the ball's middle rests, in units of the pull. Top is the same place in screen units above the rail's middle.
    /// </summary>
    const float BallRest = 178f;
    const float Top = 213f;

    const int Wide = 48;
    const int High = 480;
    const float Inside = 18f;
    const int Sights = 9;
    const float SightStep = 43.2f;
    const float StrikeTime = 0.07f;
    const float HeldScale = 1.12f;

    static readonly PlaneStyle rail = new()
    {
        Radius = PlaneStyle.Round,
        Face = Palette.Ink1,
        Edge = new EdgeLine(1, new GradientStop(0, Colour.White.WithAlpha(0.09f))),
    };

    static readonly PlaneStyle end = new()
    {
        Radius = PlaneStyle.Round,
        Face = Palette.Ink0.WithAlpha(0.55f),
        Edge = new EdgeLine(2, new GradientStop(0, Palette.Ink4)),
    };

    /// <summary>The yellow part of the rail. Its fixed radius keeps the end as round as the rail's, however short the part is.</summary>
    static readonly PlaneStyle charge = new() { Radius = Inside, Face = Palette.One };
    static readonly PlaneStyle cancelled = charge with { Face = Palette.Ink4 };
    static readonly Colour sightOnCharge = 0x8A5D00;

    readonly Sprite ball;
    readonly Label number;
    readonly Label hint;
    readonly SceneObject pull;
    float struckFrom;
    float strike = 1f;
    int shown;
    bool hints;

    public PowerRail()
    {
        Name = "Rail";
        Size = (Wide, High);
        Children =
        [
            // A warm glow that grows with the power of the shot: its alpha is set to that power.
            GaugeBack = new Slab(new PlaneStyle { Radius = PlaneStyle.Round, Face = 0x5A3D08 }, 36, High - 12)
            {
                Name = "GaugeBack",
                Alpha = 0f,
            },
            new RailFace(this),
            Title = new Label("", TextStyles.Label)
            {
                Key = Say.Power,
                At = new(0f, High / 2f + 22f),
                Colour = Palette.QuietOnInk,
                FontSize = 15,
            },
            hint = new Label("", TextStyles.Caption)
            {
                Name = "ShotText",
                Key = Say.PullDownHere,
                At = new(0f, -High / 2f - 36f),
                Colour = Palette.One,
                LineWidth = 92f,
                On = false,
            },
            number = new Label("", TextStyles.Item)
            {
                Name = "PowerValue",
                At = new(0f, -High / 2f - 24f),
                Writing = { EvenDigits = true },
            },
            pull = new SceneObject("Pull")
            {
                Scale = new Vector3(Stretch, Stretch, 1f),
                Position = new Vector3(0f, Top - BallRest * Stretch, 0f),
                Children =
                [
                    Input = new SceneObject("PowerCueInput"),
                    Indicator = new Slab(end, 26, 26) { Name = "PowerIndicator" },
                    Cue = new SceneObject("PowerCue")
                    {
                        Position = new Vector3(0f, BallRest, 0f),
                        Children = [ball = new Sprite("UI_BALL_00", 39, 39)
                        {
                            Name = "Ball",
                            Children = [new Sprite("icon_down", 17, 17) { Colour = Palette.Ink0 }],
                        }],
                    },
                ],
            },
        ];
    }

    /// <summary>The pull is measured by the pointer's place relative to this object.</summary>
    public SceneObject Input { get; }

    /// <summary>Holds the ball that the player pulls.</summary>
    public SceneObject Cue { get; }

    /// <summary>Marks where the longest pull of the current cue ends.</summary>
    public Slab Indicator { get; }

    public Slab GaugeBack { get; }

    public Label Title { get; }

    /// <summary>Whether a text below the rail says how to shoot. It is hidden during a pull.</summary>
    public bool Hints
    {
        set => hint.On = (hints = value) && shown == 0;
    }

    /// <summary>Where the ball's middle rests, in units above the rail's middle.</summary>
    public static float RestY => Top;

    public static float EndY(float longestPull) => Top - longestPull * Stretch;

    /// <summary>False while letting go would cancel the shot.</summary>
    public bool Fires { get; set; } = true;

    /// <summary>Whether the player holds the ball, which is drawn larger meanwhile.</summary>
    public bool Held
    {
        set => ball.Object.Scale = new Vector3(value ? HeldScale : 1f, value ? HeldScale : 1f, 1f);
    }

    /// <summary>The pull as shown below the rail, in percent of the longest one. 0 shows nothing.</summary>
    public int Value
    {
        set
        {
            if (shown == value) return;
            shown = value;
            number.Text = value == 0 ? "" : value.ToString(CultureInfo.InvariantCulture);
            hint.On = hints && value == 0;
        }
    }

    /// <summary>Shoots the ball back up, at the moment when the cue strikes.</summary>
    public void Strike()
    {
        struckFrom = BallRest - Cue.Position.Y;
        strike = 0f;
        Hints = false;
    }

    /// <summary>Makes the ball ready for the next pull.</summary>
    public void Rest() => struckFrom = 0f;

    protected override void OnMotion()
    {
        if (strike >= 1f) return;
        strike = MathF.Min(1f, strike + Clock.Delta / StrikeTime);
        GaugeBack.Alpha *= 1f - strike;
    }

    protected override void OnLayout() => ball.At = new Vector2(0f, struckFrom * strike * strike);

    protected override void Paint(Canvas canvas) => canvas.Plane(rail, Area, Colour);

    /// <summary>Drawn above the glow: the yellow part of the rail, and the marks that measure it.</summary>
    sealed class RailFace : Widget
    {
        readonly PowerRail owner;

        public RailFace(PowerRail owner)
        {
            this.owner = owner;
            Size = (Wide, High);
        }

        protected override void Paint(Canvas canvas)
        {
            float ballY = BallY;
            Rect area = Area;
            float top = area.Top - 6f;
            if (ballY < Top - 1f)
            {
                float bottom = MathF.Min(ballY - 6f, top - 2f * Inside);
                canvas.Plane(owner.Fires ? charge : cancelled, new Rect(-Inside, bottom, 2f * Inside, top - bottom), Colour);
            }

            for (int i = 0; i < Sights; i++)
            {
                float y = (Sights / 2 - i) * SightStep;
                float side = i == Sights / 2 ? 10f : 6f;
                canvas.Sprite("sight", Rect.Centred(new Vector2(0f, y), side, side), y > ballY ? sightOnCharge : Palette.Ink4);
            }
        }

        float BallY => owner.pull.Position.Y + (owner.Cue.Position.Y + owner.ball.At.Y) * Stretch;
    }
}
