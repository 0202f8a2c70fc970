/*
 * Builds an interface root that outlives scene changes and hangs the fader and the loading screen
 * on its centre anchor. Creation only calls Ready, so the properties stay null until Initialize or
 * CreateDefaultUI has run. Other code can hang objects on the same anchor; ClearCenterAnchor then
 * removes those whose names aren't on the shared list of names to keep.
 */
namespace Felthaven.Game.Ui.Layers;

/// <summary>An interface root that stays until the program ends, with the black fader for changes between scenes.</summary>
public sealed class GlobalGUI : MonoSingleton<GlobalGUI>
{
    const string RootPath = "GUI/UI Root (2D)";
    const string LoadingPath = "GUI/UI_Global/UI_LoadingScreen";
    /// <summary>
    /// Must match the names of the camera and its child in Build, or the anchor isn't found.
    /// </summary>
    const string CenterPath = "GUICamera/CenterAnchor";
    /// <summary>
    /// Shared by the root and its camera, which is given no other layer to draw.
    /// </summary>
    const string Layer = "Fader";
    const int AboveScenes = 90;

    List<string> dontDestroyChildUIList = [];

    public InterfaceRoot? GuiRoot { get; private set; }

    public SceneObject? GuiCenterAnchor { get; private set; }

    public UIBlind? GuiBlind { get; private set; }

    [Template(RootPath)]
    public static SceneObject Build()
    {
        InterfaceRoot root = new();
        root.Object.LayerName = Layer;
        root.Children =
        [
            new Camera { Name = "GUICamera", Order = AboveScenes, Layers = [Layer], Children = [new SceneObject("CenterAnchor")] },
        ];
        return root;
    }

    public bool Initialize() => CreateDefaultUI();

    public bool CreateDefaultUI()
    {
        if (AssetObject.CreateSceneObject(RootPath) is { } root)
        {
            GuiRoot = root.Get<InterfaceRoot>();
            GuiCenterAnchor = root.FindPath(CenterPath);
            AssetObject.DontDestroyOnLoad(root);
        }

        // Without an anchor or a fader this still returns true, GuiBlind stays null and the
        // loading screen is skipped.
        if (GuiCenterAnchor == null || Stage.Create("GUI/BlindResource") is not { } blind) return true;
        blind.AttachTo(GuiCenterAnchor, keepPose: false);
        GuiBlind = blind.Get<UIBlind>();
        // Switches the fader off, so that it blocks no touches before its first use.
        GuiBlind!.Unlock();
        AddDontDestroyUI(blind.Name);
        if (AssetObject.CreateSceneObject(LoadingPath) is { } loading) loading.AttachTo(GuiCenterAnchor, keepPose: false);
        return true;
    }

    public void AddDontDestroyUI(string name)
    {
        // Holds a name once, so that a single DeleteDontDestroyUI is enough to release it.
        if (!dontDestroyChildUIList.Contains(name)) dontDestroyChildUIList.Add(name);
    }

    public void DeleteDontDestroyUI(string name) => dontDestroyChildUIList.Remove(name);

    /// <summary>Destroys all children except those named by <see cref="AddDontDestroyUI"/>, and drops names that no child has.</summary>
    public void ClearCenterAnchor()
    {
        if (!GuiCenterAnchor.IsAlive()) return;
        // Loops over a copy, because destroying a child may change the collection.
        foreach (SceneObject child in GuiCenterAnchor.Children.ToArray())
        {
            if (!dontDestroyChildUIList.Contains(child.Name)) child.Destroy();
        }

        dontDestroyChildUIList = [.. GuiCenterAnchor.Children.Select(static child => child.Name).Distinct()];
    }

    protected override void OnCreated() => Ready();
}
