using Felthaven.Engine.Services.Resources;

namespace Felthaven.Game.App.Assets;

/// <summary>Makes scene objects, empty or from resources, and finds them.</summary>
public static partial class AssetObject
{
    /// <summary>Creates an empty object. Position and rotation are those in the scene, the scale is relative to the parent.</summary>
    public static SceneObject NewSceneObject(
        string name = "", SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null, Vector3? scale = null) =>
        Place(Stage.CreateEmpty(name), parent, position, rotation, scale);

    /// <summary>
    /// Creates an object from the template at this path, and names it like the template. Null, with a line in the log, if there is none.
    /// </summary>
    public static SceneObject? CreateSceneObject(
        string path, SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null, Vector3? scale = null) =>
        AssetFiles.Instant.LoadAsset(path) is { } asset ? CreateSceneObject(asset, parent, position, rotation, scale) : null;

    /// <summary>Copies a template or an object. Null for any other resource.</summary>
    public static SceneObject? CreateSceneObject(
        object asset, SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null, Vector3? scale = null) =>
        CreateAsset(asset) is SceneObject copy ? Place(copy, parent, position, rotation, scale) : null;

    /// <summary>Copies any resource. Texts and pictures never change, so they are returned themselves.</summary>
    public static object? CreateAsset(object? asset) => asset switch
    {
        Template template => template.Build() is { } tree ? Stage.Add(tree) : null,
        SceneObject original => original.Copy(),
        _ => asset,
    };

    public static object? CreateAsset(string path) => CreateAsset(AssetFiles.Instant.LoadAsset(path));

    /// <summary>An active object by name, or by a path of names.</summary>
    public static SceneObject? FindSceneObject(string name) => Stage.Find(name);

    /// <summary>The object itself or the first below it that bears the name, switched on or not.</summary>
    public static SceneObject? FindSceneObject(SceneObject root, string name) => root.Find(name);

    /// <summary>Keeps the object when the scene changes.</summary>
    public static void DontDestroyOnLoad(SceneObject sceneObject) => Stage.KeepAlive(sceneObject);

    static SceneObject Place(SceneObject made, SceneObject? parent, Vector3? position, Quaternion? rotation, Vector3? scale)
    {
        if (position is { } place) made.Position = place;
        if (rotation is { } turn) made.Rotation = turn;
        if (parent != null) made.AttachTo(parent);
        if (scale is { } size) made.Scale = size;
        return made;
    }
}
