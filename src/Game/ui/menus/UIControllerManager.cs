namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// The lobby's menus. As a lobby begins it takes them from the store and lets them hear; when it ends they hear no more. It
/// does the same for the menus that a scene brings along by itself, such as the home screen, after all others.
/// </summary>
public sealed class UIControllerManager : Component
{
    readonly List<Controller> hearing = [];

    /// <summary>Null outside the lobby.</summary>
    public static UIControllerManager? Instant { get; private set; }

    /// <summary>What the menus below <see cref="objComponentMenu"/> share.</summary>
    public ComponentVP Top { get; } = new();

    public SceneObject objComponentMenu { get; } = new("ComponentMenu");

    public SceneObject objFullScreenMenu { get; } = new("FullScreenMenu");

    public SceneObject objPopupMenu { get; } = new("PopupMenu");

    /// <summary>All menus can be opened.</summary>
    public bool isReady { get; private set; }

    public static T? Find<T>() where T : Controller => Instant?.hearing.OfType<T>().FirstOrDefault();

    /// <summary>By the name of its template.</summary>
    public static Controller? Find(string template) => Instant?.hearing.Find(menu => menu.Name == template);

    protected override void OnCreated()
    {
        Instant = this;
        // Whoever closes menus has to be there before the first one opens.
        _ = BackButtonManager.Instant;
    }

    protected override void OnStart()
    {
        ResourceManager.Instant.FinishNow();
        Controller[] own = [.. Object.Root.AllBelow<Controller>(inactiveToo: true)];
        foreach (PreloadUnitAtomic menu in ResourceManager.Instant.Made)
        {
            menu.obj.AttachTo(ParentOf(menu.path), keepPose: false);
            // Pages hear by themselves, so that no menu has to think of them.
            LetHear(menu.obj.AllBelow<Controller>(inactiveToo: true));
        }

        LetHear(own);
        isReady = true;
    }

    protected override void OnDestroyed()
    {
        foreach (Controller menu in hearing) menu.Unsubscribe();
        if (Instant == this) Instant = null;
    }

    void LetHear(IEnumerable<Controller> menus)
    {
        foreach (Controller menu in menus)
        {
            menu.Subscribe();
            hearing.Add(menu);
        }
    }

    SceneObject ParentOf(string path) =>
        path.Contains("/ComponentMenu/", StringComparison.Ordinal) ? objComponentMenu
        : path.Contains("/FullScreenMenu/", StringComparison.Ordinal) ? objFullScreenMenu
        : objPopupMenu;
}
