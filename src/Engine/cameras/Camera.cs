using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Cameras;

/// <summary>
/// Looks along its object's z axis without perspective, as all cameras of the game do: straight down on the table,
/// straight at the interface.
/// </summary>
public sealed class Camera : Component
{
    static readonly List<Camera> active = [];

    IReadOnlyList<string> layers = [];
    ulong mask;
    int order;

    /// <summary>The cameras that are on, in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> All => active;

    /// <summary>Half of the height that it sees, in the scene. The interface's camera sees 2 units.</summary>
    public float HalfHeight { get; set; } = 1f;

    /// <summary>Part of the screen it draws into, in fractions from the lower left. It may exceed the screen and is cropped then.</summary>
    public Rect Viewport { get; set; } = new(0f, 0f, 1f, 1f);

    /// <summary>Low draws first.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            Sort();
        }
    }

    /// <summary>The layers that the camera draws. If none is set, it draws all that no other camera names.</summary>
    public IReadOnlyList<string> Layers
    {
        get => layers;
        set
        {
            layers = value;
            mask = 0;
            foreach (string name in value) mask |= 1UL << Objects.Layers.Number(name);
        }
    }

    /// <summary>The viewport in pixels, from the lower left.</summary>
    public Rect PixelViewport => new(
        Viewport.Left * Screen.Width, Viewport.Bottom * Screen.Height, Viewport.Width * Screen.Width, Viewport.Height * Screen.Height);

    public bool Sees(int layer)
    {
        if (mask != 0) return (mask >> layer & 1) != 0;
        for (int i = 0; i < active.Count; i++)
        {
            if ((active[i].mask >> layer & 1) != 0) return false;
        }

        return true;
    }

    /// <summary>The camera that draws a layer.</summary>
    public static Camera? Of(int layer)
    {
        foreach (Camera camera in active)
        {
            if (camera.Sees(layer)) return camera;
        }

        return null;
    }

    /// <summary>Pixel x and y, and how far in front of the camera the point lies.</summary>
    public Vector3 ToScreen(Vector3 scenePoint)
    {
        Vector3 seen = Vector3.Transform(scenePoint - Object.ScenePosition, Quaternion.Conjugate(Object.SceneRotation));
        Rect pixels = PixelViewport;
        float scale = pixels.Height / (2f * HalfHeight);
        return new Vector3(pixels.Centre.X + seen.X * scale, pixels.Centre.Y + seen.Y * scale, seen.Z);
    }

    /// <summary>The point at pixel x and y, so far in front of the camera as z says.</summary>
    public Vector3 ToScene(Vector3 screenPoint)
    {
        Rect pixels = PixelViewport;
        float scale = pixels.Height == 0f ? 0f : 2f * HalfHeight / pixels.Height;
        Vector3 seen = new((screenPoint.X - pixels.Centre.X) * scale, (screenPoint.Y - pixels.Centre.Y) * scale, screenPoint.Z);
        return Object.ScenePosition + Vector3.Transform(seen, Object.SceneRotation);
    }

    public Vector3 ToScene(Vector2 screenPoint) => ToScene(new Vector3(screenPoint, 0f));

    /// <summary>Where an object's flat x-y plane lies in the picture, in units of the interface from the middle.</summary>
    public Matrix3x2 Place(SceneObject sceneObject) => Place(sceneObject.ToScene);

    public Matrix3x2 Place(in Matrix4x4 toScene)
    {
        Quaternion back = Quaternion.Conjugate(Object.SceneRotation);
        Vector3 x = Vector3.Transform(new Vector3(toScene.M11, toScene.M12, toScene.M13), back);
        Vector3 y = Vector3.Transform(new Vector3(toScene.M21, toScene.M22, toScene.M23), back);
        Vector3 origin = Vector3.Transform(toScene.Translation - Object.ScenePosition, back);
        float scale = Screen.UnitsHigh * Viewport.Height / (2f * HalfHeight);
        Vector2 middle = (Viewport.Centre - new Vector2(0.5f)) * new Vector2(Screen.UnitsWide, Screen.UnitsHigh);
        return new Matrix3x2(
            x.X * scale, x.Y * scale, y.X * scale, y.Y * scale, middle.X + origin.X * scale, middle.Y + origin.Y * scale);
    }

    protected internal override void OnEnabled()
    {
        active.Add(this);
        Sort();
    }

    protected internal override void OnDisabled() => active.Remove(this);

    static void Sort() => active.Sort(static (a, b) => a.Order.CompareTo(b.Order));
}
