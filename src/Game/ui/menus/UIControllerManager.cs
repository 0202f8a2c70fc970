namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// The lobby's menus. When a lobby begins, they are taken from the <see cref="ResourceManager"/> and their handlers start; when it ends,
/// the handlers stop. Menus that the scene brings along itself, such as the home screen, start last.
/// </summary>
public sealed class UIControllerManager : Component
{
    readonly List<Controller> hearing = [];

    /// <summary>Null outside the lobby.</summary>
    public static UIControllerManager? Instant { get; private set; }

    /// <summary>The bar shared by all menus in <see cref="objComponentMenu"/>.</summary>
    public ComponentVP Top { get; } = new();

    public SceneObject objComponentMenu { get; } = new("ComponentMenu");

    public SceneObject objFullScreenMenu { get; } = new("FullScreenMenu");

    public SceneObject objPopupMenu { get; } = new("PopupMenu");

    /// <summary>Whether the menus can be opened yet.</summary>
    public bool isReady { get; private set; }

    public static T? Find<T>() where T : Controller => Instant?.hearing.OfType<T>().FirstOrDefault();

    /// <summary>Finds a menu by the name of its template.</summary>
    public static Controller? Find(string template) => Instant?.hearing.Find(menu => menu.Name == template);

    protected override void OnCreated()
    {
        Instant = this;
        // Creates the manager, which has to exist before the first menu opens.
        _ = BackButtonManager.Instant;
    }

    protected override void OnStart()
    {
        ResourceManager.Instant.FinishNow();
        Controller[] own = [.. Object.Root.GetAllInChildren<Controller>(inactiveToo: true)];
        foreach (PreloadUnitAtomic menu in ResourceManager.Instant.BuiltMenus)
        {
            menu.obj.AttachTo(ParentOf(menu.path), keepPose: false);
            // Pages inside a menu are found here as well, so that no menu has to start their handlers.
            LetHear(menu.obj.GetAllInChildren<Controller>(inactiveToo: true));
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
