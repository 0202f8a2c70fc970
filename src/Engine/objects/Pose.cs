using System.Numerics;

namespace Felthaven.Engine.Objects;

/// <summary>Where an object stands. Scale 0 on an axis is legal, so nothing here may divide by it unguarded.</summary>
public sealed partial class SceneObject
{
    const float Degrees = 180f / MathF.PI;

    Vector3 position;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;
    Matrix4x4 toScene = Matrix4x4.Identity;
    bool moved = true;

    /// <summary>Relative to the parent.</summary>
    public Vector3 Position
    {
        get => position;
        set
        {
            if (Destroyed || position == value) return;
            BeginMove();
            position = value;
            MarkMoved();
        }
    }

    public Quaternion Rotation
    {
        get => rotation;
        set
        {
            if (Destroyed || rotation == value) return;
            BeginMove();
            rotation = value;
            MarkMoved();
        }
    }

    public Vector3 Scale
    {
        get => scale;
        set
        {
            if (Destroyed || scale == value) return;
            BeginMove();
            scale = value;
            MarkMoved();
        }
    }

    /// <summary>Degrees about x, y and z; turned about z first, then x, then y.</summary>
    public Vector3 Angles
    {
        get => AnglesOf(rotation);
        set => Rotation = FromAngles(value);
    }

    public Vector3 ScenePosition
    {
        get => ToScene.Translation;
        set => Position = Parent == null ? value : Parent.FromScenePoint(value);
    }

    public Quaternion SceneRotation
    {
        get => Parent == null ? rotation : Parent.SceneRotation * rotation;
        set => Rotation = Parent == null ? value : Quaternion.Conjugate(Parent.SceneRotation) * value;
    }

    /// <summary>The product of all scales upwards; exact as long as turned parents are scaled evenly.</summary>
    public Vector3 SceneScale
    {
        get => Parent == null ? scale : Parent.SceneScale * scale;
        set => Scale = Parent == null ? value : Divide(value, Parent.SceneScale);
    }

    /// <summary>Turns local points into scene points.</summary>
    public ref readonly Matrix4x4 ToScene
    {
        get
        {
            if (moved)
            {
                Matrix4x4 own = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
                own.Translation = position;
                toScene = Parent == null ? own : own * Parent.ToScene;
                moved = false;
            }

            return ref toScene;
        }
    }

    public Vector3 ToScenePoint(Vector3 local) => Vector3.Transform(local, ToScene);

    public Vector3 FromScenePoint(Vector3 point)
    {
        Vector3 local = (Parent == null ? point : Parent.FromScenePoint(point)) - position;
        // Every hit area asks for this in every frame, and hardly any object is turned or scaled.
        if (!rotation.IsIdentity) local = Vector3.Transform(local, Quaternion.Conjugate(rotation));
        return scale == Vector3.One ? local : Divide(local, scale);
    }

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees.Y / Degrees)
        * Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees.X / Degrees)
        * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees.Z / Degrees);

    static Vector3 AnglesOf(Quaternion q)
    {
        float sineX = Math.Clamp(2f * (q.W * q.X - q.Y * q.Z), -1f, 1f);
        Vector3 angles;
        if (MathF.Abs(sineX) > 0.99999f)
        {
            // Looking straight up or down: y and z turn about the same line, so all of it is given to y.
            angles = new Vector3(MathF.CopySign(90f, sineX), 2f * MathF.Atan2(q.Y, q.W) * Degrees, 0f);
        }
        else
        {
            angles = new Vector3(
                MathF.Asin(sineX) * Degrees,
                MathF.Atan2(2f * (q.W * q.Y + q.X * q.Z), 1f - 2f * (q.X * q.X + q.Y * q.Y)) * Degrees,
                MathF.Atan2(2f * (q.W * q.Z + q.X * q.Y), 1f - 2f * (q.X * q.X + q.Z * q.Z)) * Degrees);
        }

        return new Vector3(Positive(angles.X), Positive(angles.Y), Positive(angles.Z));
    }

    static float Positive(float degrees) => degrees < 0f ? degrees + 360f : degrees;

    static Vector3 Divide(Vector3 value, Vector3 by) => new(
        by.X == 0f ? 0f : value.X / by.X,
        by.Y == 0f ? 0f : value.Y / by.Y,
        by.Z == 0f ? 0f : value.Z / by.Z);

    void MarkMoved()
    {
        // A moved object has only moved objects below it, so the walk ends at the first one already marked.
        if (moved) return;
        moved = true;
        for (int i = 0; i < children.Count; i++) children[i].MarkMoved();
    }

    Pose ReadScenePose() => new(ScenePosition, SceneRotation, SceneScale);

    void WriteScenePose(in Pose pose)
    {
        ScenePosition = pose.Position;
        SceneRotation = pose.Rotation;
        SceneScale = pose.Scale;
    }
}
