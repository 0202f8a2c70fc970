/*
 * Joins neighbouring spheres, or neighbouring shadows, into runs that the canvas draws as custom
 * drawings. Add finds or starts a run through Latest, and Draw hands its lists to the one painter
 * that all runs share. Run objects are used again by their position on the canvas, so each can
 * compare its new content with what it drew last.
 */
using System.Runtime.InteropServices;
using Felthaven.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Spheres;

/// <summary>Spheres or shadows that follow each other on the canvas; they are drawn together.</summary>
sealed class SphereRun : ICustomDrawing
{
    static readonly List<SphereRun> runs = [];
    static SpherePainter? painter;

    readonly List<Sphere> spheres = [];
    readonly List<Shadow> shadows = [];
    readonly List<Sphere> shownSpheres = [];
    readonly List<Shadow> shownShadows = [];

    /// <summary>Balls at rest needn't be drawn again.</summary>
    bool ICustomDrawing.MayHaveChanged => !Same(spheres, shownSpheres) || !Same(shadows, shownShadows);

    public static void Add(Canvas canvas, in Sphere sphere) => Latest(canvas, ofShadows: false).spheres.Add(sphere);

    public static void Add(Canvas canvas, in Shadow shadow) => Latest(canvas, ofShadows: true).shadows.Add(shadow);

    void ICustomDrawing.Draw(GL gl, in DrawingPlace place)
    {
        painter ??= new SpherePainter(gl);
        // A run holds only one kind; the call with the empty list returns at once.
        painter.Draw(shadows, place.Picture.Size);
        painter.Draw(spheres, place.Picture.Size);
        // Needs a copy, because Latest clears and refills the run's own lists.
        Keep(spheres, shownSpheres);
        Keep(shadows, shownShadows);
    }

    /// <summary>The last thing on the canvas, if that is a run of this kind; otherwise a new one.</summary>
    static SphereRun Latest(Canvas canvas, bool ofShadows)
    {
        ReadOnlySpan<DrawCall> calls = canvas.Calls;
        // Add fills a run as soon as it gets it, so the shadow count tells its kind. Sphere,
        // sphere, shadow, sphere gives three runs and keeps the painting order.
        if (calls.Length > 0 && calls[^1].Custom is SphereRun last && last.shadows.Count > 0 == ofShadows) return last;
        // With two runs already on the canvas, the next is runs[2], made only if the list is that
        // short.
        int used = 0;
        foreach (ref readonly DrawCall call in calls)
        {
            if (call.Custom is SphereRun) used++;
        }

        if (used == runs.Count) runs.Add(new SphereRun());
        SphereRun run = runs[used];
        // The shown lists stay, as MayHaveChanged still compares with them.
        run.spheres.Clear();
        run.shadows.Clear();
        canvas.Custom(run);
        return run;
    }

    static bool Same<T>(List<T> one, List<T> other) where T : IEquatable<T> =>
        CollectionsMarshal.AsSpan(one).SequenceEqual(CollectionsMarshal.AsSpan(other));

    static void Keep<T>(List<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(from);
    }
}
