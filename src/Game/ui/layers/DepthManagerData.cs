namespace Felthaven.Game.Ui.Layers;

/// <summary>One object in a layer.</summary>
public sealed class DepthManagerData(SceneObject sceneObject, int addedDepth)
{
    public SceneObject sceneObject { get; } = sceneObject;

    /// <summary>What its panels lie above the depths that they were made with.</summary>
    public int addedDepth { get; set; } = addedDepth;
}
