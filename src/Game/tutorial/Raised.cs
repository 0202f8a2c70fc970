namespace Felthaven.Game.Tutorial;

/// <summary>
/// A part of the scene that is drawn above the tutorial's dark cover, where it can be pressed. It stays in its menu, and moves or closes
/// with it: only another camera draws it meanwhile.
/// </summary>
sealed class Raised
{
    readonly SceneObject target;
    readonly int layer;
    readonly Panel panel;

    public Raised(SceneObject target, string toLayer, int depth)
    {
        (this.target, layer) = (target, target.Layer);
        panel = Panel.Raise(target, depth);
        target.SetLayerBelow(Layers.Number(toLayer));
    }

    public void Lower()
    {
        if (!target.IsAlive()) return;
        target.SetLayerBelow(layer);
        panel.Lower();
    }
}
