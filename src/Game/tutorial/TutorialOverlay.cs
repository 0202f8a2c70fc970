namespace Felthaven.Game.Tutorial;

/// <summary>
/// What the tutorial shows above all scenes: a dark cover with one thing raised above it, an arrow, and Cuby. It hides while a pop-up or
/// one of the match's menus is open.
/// </summary>
sealed class TutorialOverlay : Component
{
    public const string Template = "GUI/UI_Global/UI Root Tutorial";

    const string Layer = "Tutorial";
    const int AboveScenes = 95, DarkDepth = 2000, RaisedDepth = 2001, WordsDepth = 2002;
    const float Darkness = 0.85f;

    /// <summary>The bubble at the top stands this far to the right of the place that it is given.</summary>
    const float BesidePlace = 60f;

    readonly Camera camera = new() { Name = "GUICamera", Order = AboveScenes, Layers = [Layer] };
    readonly Dimmer dark = new() { Name = "BlackBG", Alpha = Darkness };
    readonly UIButtonX darkButton = new();
    readonly SceneObject words;
    readonly CubyBox box = new() { Name = "MessageBoxNPC" };
    readonly Bubble bubble = new() { Name = "MessageBoxTop", At = new Vector2(0f, 308f) };
    readonly PointingArrow arrow = new();
    readonly SceneObject mark = new("Mark");

    SceneObject? target;
    Raised? raised;
    bool isDark;

    TutorialOverlay()
    {
        Name = "CenterAnchor";
        dark.With = [darkButton];
        words = new SceneObject("Words") { Components = [new Panel { Depth = WordsDepth }], Children = [mark, arrow, bubble, box] };
        Children = [new SceneObject("Dark") { Components = [new Panel { Depth = DarkDepth }], Children = [dark] }, words];
        dark.On = false;
    }

    [Template(Template)]
    public static SceneObject Build()
    {
        TutorialOverlay overlay = new();
        overlay.camera.Children = [overlay];
        InterfaceRoot root = new() { Name = "UI Root Tutorial", Children = [overlay.camera] };
        root.Object.SetLayerBelow(Layers.Number(Layer));
        return root;
    }

    /// <summary>Called when the button in Cuby's box is pressed.</summary>
    public Action? Answered
    {
        set => box.Answered = value;
    }

    /// <summary>Called when the dark cover is pressed.</summary>
    public Action? DarkPressed
    {
        set => darkButton.WhenClicked = value;
    }

    /// <summary>Whether the tutorial hides, because something else needs the player's attention.</summary>
    public bool IsAside
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            words.On = !value;
            Arrange();
        }
    }

    /// <summary>Whether the thing that was raised above the dark cover is still there.</summary>
    public bool HasTarget => target.IsAlive() && target.Active;

    public void EnableBlackBG(bool on)
    {
        isDark = on;
        Arrange();
    }

    /// <param name="alpha">From 0 to 1.</param>
    public void SetDarkness(float alpha) => dark.Alpha = alpha;

    /// <summary>Raises something above the dark cover, where it can be pressed.</summary>
    public void MoveTarget(SceneObject sceneObject)
    {
        RollbackTarget();
        target = sceneObject;
        Arrange();
    }

    public void RollbackTarget()
    {
        raised?.Lower();
        (raised, target) = (null, null);
    }

    /// <summary>Returns an object for the arrow to point at where there is only a place, such as a ball on the table.</summary>
    public SceneObject Mark(Vector2 scenePoint)
    {
        mark.ScenePosition = new Vector3(scenePoint, 0f);
        return mark;
    }

    public void ShowArrow(SceneObject at, string side, string x = "", string y = "") => arrow.Show(at, side, x, y);

    public void HideArrow() => arrow.Hide();

    public void ShowTouchBox(string side) => ShowTouchBox(side, Texts.Get(PointingArrow.SideOf(side) switch
    {
        ArrowSide.Left => Say.ClickHereToTheLeft,
        ArrowSide.Right => Say.ClickHereToTheRight,
        ArrowSide.Top => Say.ClickHereAbove,
        _ => Say.ClickHereBelow,
    }));

    public void ShowTouchBox(string side, string text) => arrow.Speak(text);

    public void HideTouchBox() => arrow.HideWords();

    public void ShowMessageTop(string message, float? place = null) => bubble.Speak(Clean(message), place + BesidePlace ?? 0f);

    public void HideMessageTop() => bubble.On = false;

    public void ShowPopupTexture(string sprite) => bubble.Show(sprite);

    public void HidePopupTexture() => bubble.HidePicture();

    public void ShowMessageNPC(string title, string message, string button, bool isShowDia) =>
        box.Speak(title, Clean(message), button, isShowDia);

    public void ShowMessageTexture(string title, string button, string link) => box.ShowPage(title, button, link);

    public void HideMessage() => box.On = false;

    /// <summary>Hides everything.</summary>
    public void Clear()
    {
        RollbackTarget();
        EnableBlackBG(false);
        HideArrow();
        HideMessageTop();
        HidePopupTexture();
        HideMessage();
    }

    /// <summary>Fits the tutorial to a picture that isn't 16:9. The game's own always is, so nothing moves.</summary>
    public void Adjust(bool on)
    {
        const float Usual = 1.78f;
        float high = (float)Screen.Width / Screen.Height / Usual;
        camera.Viewport = on ? new Rect(0f, (1f - high) * 0.5f, 1f, high) : new Rect(0f, 0f, 1f, 1f);
    }

    protected override void OnDestroyed() => RollbackTarget();

    void Arrange()
    {
        dark.On = isDark && !IsAside;
        bool shines = target.IsAlive() && !IsAside;
        if (shines == (raised != null)) return;
        if (!shines) raised!.Lower();
        raised = shines ? new Raised(target!, Layer, RaisedDepth) : null;
    }

    static string Clean(string message) =>
        message.Replace("\"", "", StringComparison.Ordinal).Replace("\\n", "\n", StringComparison.Ordinal);
}
