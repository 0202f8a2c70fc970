using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Input;

/// <summary>
/// A box that takes touches for the components of its object. It needs no picture: a full-screen one keeps touches
/// from everything below it as long as it is on.
/// </summary>
public sealed class HitArea : Component
{
    Rect? area;

    /// <summary>
    /// In the object's own space. If none is set, the area of the object's widget, or else the visible part of its panel.
    /// </summary>
    public Rect Area
    {
        get => area ?? Object.Get<Widget>()?.Area ?? Object.Get<Panel>()?.View ?? default;
        set => area = value;
    }

    public Vector2 Size
    {
        get => Area.Size;
        set => area = Rect.Centred(area?.Centre ?? default, value.X, value.Y);
    }

    public Vector2 Centre
    {
        get => Area.Centre;
        set => area = Rect.Centred(value, Area.Width, Area.Height);
    }

    /// <summary>Takes touches also while its widget is invisible. Other areas don't, since nobody presses what they can't see.</summary>
    public bool WorksUnseen { get; init; }

    /// <summary>
    /// Takes only presses of the right mouse button, which no other area takes. Where another area lies above this one, they do nothing.
    /// </summary>
    public bool IsForRightButton { get; init; }

    protected internal override void OnEnabled() => HitAreas.Join(this);

    protected internal override void OnDisabled() => HitAreas.Leave(this);

    internal bool Covers(Vector3 scenePoint)
    {
        Vector3 scale = Object.SceneScale;
        if (scale.X == 0f || scale.Y == 0f) return false;
        Vector3 local = Object.FromScenePoint(scenePoint);
        return Area.Contains(new Vector2(local.X, local.Y));
    }
}
