namespace Felthaven.Engine.Objects;

/// <summary>Names of drawing layers. Cameras choose by them what they draw.</summary>
public static class Layers
{
    static readonly List<string> names = ["Default", "GUI", "MainBall", "Ball", "HoleInMainBall", "HoleInBall"];

    /// <summary>The number of a layer; a new name gets the next free one.</summary>
    public static int Number(string name)
    {
        int number = names.IndexOf(name);
        if (number >= 0) return number;
        names.Add(name);
        return names.Count - 1;
    }

    public static string Name(int number) => number >= 0 && number < names.Count ? names[number] : "";
}

public sealed partial class SceneObject
{
    int layer;

    public int Layer
    {
        get => layer;
        set => layer = value;
    }

    public string LayerName
    {
        get => Layers.Name(layer);
        set => layer = Layers.Number(value);
    }

    /// <summary>Sets the layer of the object and of all below it.</summary>
    public void SetLayerBelow(int value)
    {
        layer = value;
        for (int i = 0; i < children.Count; i++) children[i].SetLayerBelow(value);
    }
}
