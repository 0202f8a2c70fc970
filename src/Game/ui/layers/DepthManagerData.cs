namespace Felthaven.Game.Ui.Layers;

/// <summary>One object in a layer.</summary>
public sealed class DepthManagerData(SceneObject sceneObject, int addedDepth)
{
    public SceneObject sceneObject { get; } = sceneObject;

    /// <summary>How far the object's panels have been raised above their original depths.</summary>
    public int addedDepth { get; set; } = addedDepth;
}
