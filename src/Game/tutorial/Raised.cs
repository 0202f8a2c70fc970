namespace Felthaven.Game.Tutorial;

/// <summary>
/// Something of the scene that shines out of the dark and can be pressed there. It stays where it belongs, so it goes along when its
/// menu slides or closes; only another camera draws it meanwhile.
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
