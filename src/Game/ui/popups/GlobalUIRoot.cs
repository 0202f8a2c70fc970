namespace Felthaven.Game.Ui.Popups;

/// <summary>
/// The root of everything that can appear in any scene: message boxes, toasts, banners, the loading screen. It has a camera of its own, so
/// that it needs nothing from the scene.
/// </summary>
public sealed class GlobalUIRoot : Component
{
    const string Layer = "GlobalUI";
    const int AboveScenes = 100;

    static GlobalUIRoot? instant;

    /// <summary>Null before the first scene.</summary>
    public static GlobalUIRoot? Instant => instant.OrNull();

    public SceneObject objCenterAnchor { get; } = new("CenterAnchor");

    public static SceneObject Build()
    {
        InterfaceRoot root = new() { Name = "UI Root Global" };
        root.Object.LayerName = Layer;
        GlobalUIRoot global = root.Object.Add<GlobalUIRoot>();
        root.Children = [new Camera { Name = "GUICamera", Order = AboveScenes, Layers = [Layer] }, global.objCenterAnchor];
        return root;
    }

    protected override void OnCreated()
    {
        instant = this;
        Stage.KeepAlive(Object);
    }

    protected override void OnDestroyed()
    {
        if (instant == this) instant = null;
    }
}
