using System.Numerics;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>
/// A value from 0 to 1 along a track, which is the widget of its object: a fill grows with it, and a thumb stands at
/// the fill's end.
/// </summary>
public class ProgressBar : Component
{
    float value;

    /// <summary>From 0 to 1. A change by code runs <see cref="WhenChanged"/>, too.</summary>
    public float Value
    {
        get => value;
        set
        {
            float next = float.IsNaN(value) ? 0f : Math.Clamp(value, 0f, 1f);
            if (next == this.value) return;
            this.value = next;
            UpdateNow();
            WhenChanged?.Invoke(next);
        }
    }

    /// <summary>Shows the value by its width, or by its height where the track stands upright.</summary>
    public Widget? Fill { get; set; }

    /// <summary>Stands where the value lies on the track.</summary>
    public SceneObject? Thumb { get; set; }

    /// <summary>From the bottom to the top.</summary>
    public bool Upright { get; set; }

    /// <summary>How far the thumb's middle stays away from the track's ends, in units.</summary>
    public float Inset { get; set; }

    /// <summary>Set when the object is built, and kept by copies.</summary>
    public Action<float>? WhenChanged { get; set; }

    /// <summary>Has to be called when the track has another size.</summary>
    public void UpdateNow()
    {
        if (!HasObject || Object.Get<Widget>() is not { } track) return;
        Drawing.Rect area = track.Area;
        float length = Upright ? area.Height : area.Width;
        float reach = Inset + value * (length - 2f * Inset);
        Vector2 place = Upright ? new Vector2(area.Centre.X, area.Bottom + reach) : new Vector2(area.Left + reach, area.Centre.Y);
        if (Thumb != null) Thumb.Position = new Vector3(place, Thumb.Position.Z);
        if (Fill == null) return;
        Fill.Pivot = Upright ? Pivot.Bottom : Pivot.Left;
        Fill.At = Upright ? new Vector2(area.Centre.X, area.Bottom) : new Vector2(area.Left, area.Centre.Y);
        int whole = value == 0f ? 0 : (int)MathF.Round(reach);
        if (Upright) Fill.Height = whole;
        else Fill.Width = whole;
    }

    protected internal override void OnStart() => UpdateNow();
}
