using Felthaven.Game.App;

namespace Felthaven.Game.Ui;

/// <summary>Knows what lies above what, from the background to the loading screen.</summary>
public sealed class DepthManager : MonoSingleton<DepthManager>
{
    const int Layers = 6;

    readonly List<SceneObject>[] layers = new List<SceneObject>[Layers];

    public IReadOnlyList<SceneObject> this[int layer] => layers[layer];

    public bool Initialize()
    {
        for (int i = 0; i < Layers; i++) layers[i] = [];
        return true;
    }
}
