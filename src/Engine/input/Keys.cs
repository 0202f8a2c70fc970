namespace Felthaven.Engine.Input;

/// <summary>Keys that went down or up in this frame, and text that was typed.</summary>
public static class Keys
{
    static readonly HashSet<Key> down = [];
    static readonly HashSet<Key> went = [];
    static readonly HashSet<Key> left = [];

    /// <summary>Text typed since the last frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>
    /// What follows the typed text, but may still change: a Korean syllable, for example. A field sets it to nothing to keep the text as it
    /// is.
    /// </summary>
    public static string Unfinished { get; set; } = "";

    public static bool IsDown(Key key) => down.Contains(key);

    public static bool WentDown(Key key) => went.Contains(key);

    /// <summary>Whether any key was pressed, also one that only writes.</summary>
    public static bool AnyWentDown => went.Count > 0 || Typed != "";

    public static bool WentUp(Key key) => left.Contains(key);

    public static bool IsShiftDown => IsDown(Key.LeftShift) || IsDown(Key.RightShift);

    /// <summary>Whether Shift was held when the last key went down. After a quick press both are up before the frame begins.</summary>
    public static bool WithShift { get; private set; }

    /// <summary>Whether Ctrl was held when the last key went down.</summary>
    public static bool WithControl { get; private set; }

    /// <summary>
    /// Called by the window or a test. During the next frame <see cref="WentDown"/> or <see cref="WentUp"/> is true for the key.
    /// </summary>
    public static void Report(Key key, bool isDown)
    {
        if (isDown ? !down.Add(key) : !down.Remove(key)) return;
        (isDown ? comingDown : comingUp).Add(key);
        if (!isDown) return;
        WithShift = IsShiftDown;
        WithControl = IsDown(Key.LeftControl) || IsDown(Key.RightControl);
    }

    public static void Type(string text) => comingText += text;

    static readonly HashSet<Key> comingDown = [];
    static readonly HashSet<Key> comingUp = [];
    static string comingText = "";

    internal static void BeginFrame()
    {
        Move(comingDown, went);
        Move(comingUp, left);
        Typed = comingText;
        comingText = "";
    }

    internal static void Reset()
    {
        down.Clear();
        comingDown.Clear();
        comingUp.Clear();
        comingText = Unfinished = "";
        WithShift = WithControl = false;
        BeginFrame();
    }

    static void Move(HashSet<Key> from, HashSet<Key> to)
    {
        to.Clear();
        if (from.Count == 0) return;
        to.UnionWith(from);
        from.Clear();
    }
}

/// <summary>The keys that the game listens to, by what is written on them.</summary>
public enum Key
{
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Space,
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Right,
    Left,
    Down,
    Up,
    Home,
    End,
    LeftShift,
    RightShift,
    LeftControl,
    RightControl,
}
