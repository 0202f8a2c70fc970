using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Particles;

/// <summary>
/// Lets small pictures fly. It begins whenever it is switched on, and forgets all particles when it is switched off.
/// <code>card.Children = [new Emitter("sight") { Burst = 24, Speed = new(80, 240), Life = 0.8f }]</code>
/// </summary>
public sealed class Emitter(string picture) : Visual, IInterpolated
{
    Particle[] particles = [];
    int alive;
    float time;
    float owed;
    float behind;

    public string Picture { get; set; } = picture;

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles that start together, at the beginning and again in each loop.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds of emission.</summary>
    public float Duration { get; set; } = 1f;

    public bool Loops { get; set; }

    /// <summary>Never more than so many at a time.</summary>
    public int Most { get; set; } = 100;

    /// <summary>In seconds.</summary>
    public Between Life { get; set; } = 1f;

    /// <summary>Units a second at the start.</summary>
    public Between Speed { get; set; } = 100f;

    /// <summary>Units across at the start.</summary>
    public Between Size { get; set; } = 16f;

    /// <summary>Part of the size that is left at the end.</summary>
    public float EndSize { get; set; } = 1f;

    /// <summary>Where particles fly, in degrees from the right, counterclockwise.</summary>
    public Between Direction { get; set; } = new(0f, 360f);

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; set; }

    /// <summary>Particles start anywhere in a box of this size.</summary>
    public Vector2 Source { get; set; }

    /// <summary>Acceleration of all particles, in units a second for each second.</summary>
    public Vector2 Pull { get; set; }

    /// <summary>How strongly particles are slowed down: each second divides their speed by e to the power of this.</summary>
    public float Drag { get; set; }

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Share of its life from which on a particle fades away.</summary>
    public float FadesFrom { get; set; } = 0.6f;

    /// <summary>Emitted particles stay where they are when the object moves on.</summary>
    public bool InSceneSpace { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>No particle is left, and none will come.</summary>
    public bool IsOver => !IsPlaying && alive == 0;

    /// <summary>The particles that are flying. Code may change them in place, to lead them somewhere.</summary>
    public Span<Particle> Alive => particles.AsSpan(0, alive);

    /// <summary>Starts from the beginning, burst included. Particles that are flying already go on.</summary>
    public void Play()
    {
        IsPlaying = true;
        time = owed = 0f;
    }

    /// <summary>Emits no more. Particles that are flying finish their way.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Emits no more, and lets the particles that are flying fade away within this many seconds.</summary>
    public void FadeOut(float seconds)
    {
        Stop();
        float life = seconds / MathF.Max(0.01f, 1f - FadesFrom);
        foreach (ref Particle particle in Alive)
        {
            if (particle.Share < FadesFrom) (particle.Age, particle.Life) = (FadesFrom * life, life);
        }
    }

    protected internal override void OnCreated()
    {
        particles = [];
        alive = 0;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        alive = 0;
        Play();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        IsPlaying = false;
        alive = 0;
    }

    protected internal override void OnMotion()
    {
        float step = Clock.Delta;
        Advance(step);
        if (alive > 0) Interpolation.Add(this);
        if (!IsPlaying) return;
        // The burst comes with the first frame, not when the emitter is switched on: by then the effect has its place.
        if (time == 0f) Emit(Burst);
        time += step;
        owed += Rate * step;
        Emit((int)owed);
        owed -= (int)owed;
        if (time < Duration) return;
        if (Loops) time = 0f;
        else IsPlaying = false;
    }

    protected internal override void Paint(Canvas canvas)
    {
        if (alive == 0 || Camera.Of(Object.Layer) is not { } camera) return;
        Matrix3x2 place = InSceneSpace ? camera.Place(Matrix4x4.Identity) : camera.Place(Object);
        for (int i = 0; i < alive; i++)
        {
            ref readonly Particle particle = ref particles[i];
            float share = particle.Share;
            float size = particle.Size * float.Lerp(1f, EndSize, share);
            Matrix3x2 own = Matrix3x2.CreateRotation(particle.Angle * MathF.PI / 180f);
            own.Translation = particle.Position - particle.Velocity * behind;
            canvas.Place(own * place, share <= FadesFrom ? 1f : (1f - share) / (1f - FadesFrom));
            canvas.Sprite(Picture, Rect.Centred(size, size), particle.Colour);
        }
    }

    void IInterpolated.Interpolate(float share) => behind = (1f - share) * Clock.Delta;

    void IInterpolated.EndInterpolation() => behind = 0f;

    void Advance(float step)
    {
        float slower = Drag > 0f ? MathF.Exp(-Drag * step) : 1f;
        float unit = InSceneSpace ? Object.SceneScale.X : 1f;
        for (int i = 0; i < alive; i++)
        {
            ref Particle particle = ref particles[i];
            particle.Age += step;
            if (particle.Age >= particle.Life)
            {
                // The last particle takes the place of the dead one; their order never shows.
                particle = particles[--alive];
                i--;
                continue;
            }

            particle.Velocity = (particle.Velocity + Pull * (unit * step)) * slower;
            particle.Position += particle.Velocity * step;
            particle.Angle += particle.Spin * step;
        }
    }

    void Emit(int count)
    {
        if (particles.Length != Most) Array.Resize(ref particles, Most);
        alive = Math.Min(alive, Most);
        for (; count > 0 && alive < Most; count--) particles[alive++] = Create();
    }

    Particle Create()
    {
        float direction = Chosen(Direction) * MathF.PI / 180f;
        (float sine, float cosine) = MathF.SinCos(direction);
        Particle particle = new()
        {
            Position = new Vector2(Chosen(new Between(-0.5f, 0.5f)), Chosen(new Between(-0.5f, 0.5f))) * Source,
            Velocity = new Vector2(cosine, sine) * Chosen(Speed),
            Size = Chosen(Size),
            Angle = Chosen(Spin) == 0f ? 0f : Chosen(new Between(0f, 360f)),
            Spin = Chosen(Spin),
            Life = Chosen(Life),
            Colour = Colour,
        };
        if (!InSceneSpace) return particle;
        Vector3 origin = Object.ToScenePoint(Vector3.Zero), place = Object.ToScenePoint(new Vector3(particle.Position, 0f));
        Vector3 ahead = Object.ToScenePoint(new Vector3(particle.Velocity, 0f)) - origin;
        particle.Position = new Vector2(place.X, place.Y);
        particle.Velocity = new Vector2(ahead.X, ahead.Y);
        particle.Size *= Object.SceneScale.X;
        return particle;
    }

    static float Chosen(Between between) => Stage.Random.Fraction(between.Least, between.Most);
}
