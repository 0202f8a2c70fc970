using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

public sealed partial class SceneObject
{
    /// <summary>
    /// In heights of the picture a second. Balls and menus are slower; a faster object was put somewhere else, and isn't shown on its way.
    /// </summary>
    const float FastestWay = 12f;

    PoseWay? way;
    long appeared = -1;

    /// <summary>
    /// Shows the object at its new place at once, not on its way there, because it was put there instead of moving. Holds for all its
    /// changes in this frame.
    /// </summary>
    public void Jump() => appeared = Clock.FrameNumber;

    /// <summary>Shows the object and all below it at their new places at once.</summary>
    public void JumpBelow()
    {
        Jump();
        for (int i = 0; i < children.Count; i++) children[i].JumpBelow();
    }

    /// <summary>The object moved in the last frame, and pictures show it on its way.</summary>
    internal bool IsOnItsWay =>
        way != null && way.Frame == Clock.FrameNumber && appeared != Clock.FrameNumber && !IsTooFar(way.Former.Position);

    /// <summary>Called before any change of the pose, to remember the former one.</summary>
    void BeginMove()
    {
        if (!Active) return;
        if (Interpolation.ByHand)
        {
            Interpolation.HandMoved = true;
            Jump();
        }

        if (appeared == Clock.FrameNumber || way?.Frame == Clock.FrameNumber) return;
        way ??= new PoseWay(this);
        way.Frame = Clock.FrameNumber;
        way.Former = new Pose(position, rotation, scale);
        Interpolation.Add(way);
    }

    bool IsTooFar(Vector3 former)
    {
        if (former == position || Camera.Of(layer) is not { } camera) return false;
        Vector3 way = (position - former) * (Parent?.SceneScale ?? Vector3.One);
        return way.Length() > FastestWay * 2f * camera.HalfHeight * Clock.RealDelta;
    }

    readonly record struct Pose(Vector3 Position, Quaternion Rotation, Vector3 Scale);

    /// <summary>Shows an object on its way from where it was before the last frame to where it is now.</summary>
    sealed class PoseWay(SceneObject traveller) : IInterpolated
    {
        Pose present;
        Pose shown;

        public long Frame { get; set; }

        public Pose Former { get; set; }

        public void Interpolate(float share)
        {
            shown = present = new Pose(traveller.position, traveller.rotation, traveller.scale);
            if (!traveller.IsOnItsWay) return;
            shown = new Pose(
                Vector3.Lerp(Former.Position, present.Position, share),
                Quaternion.Slerp(Former.Rotation, present.Rotation, share),
                Vector3.Lerp(Former.Scale, present.Scale, share));
            traveller.Take(shown);
        }

        public void EndInterpolation()
        {
            // A draw callback may have moved the object; then its new pose stays.
            if (shown != present && shown == new Pose(traveller.position, traveller.rotation, traveller.scale)) traveller.Take(present);
        }
    }

    void Take(in Pose pose)
    {
        (position, rotation, scale) = pose;
        MarkMoved();
    }
}
