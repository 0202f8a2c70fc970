// Dormant until panels have to replace each other by fading.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Shows one panel at a time: the old one fades out, then the new one in, and <see cref="GoBack"/> returns to the one
/// before.
/// </summary>
public sealed class UIPanelSwap : MonoSingleton<UIPanelSwap>
{
    const float Speed = 6f;
    const float SmallestScale = 0.9f;

    /// <summary>Panels on this layer also turn while they fade in.</summary>
    const int TurningLayer = 10;
    const float TurnedAway = -18f;
    const float Turn = 24f;

    readonly List<Panel> history = [];
    readonly List<Panel> fading = [];
    Panel? active;

    /// <summary>The panel that is shown or fading in; null if there is none.</summary>
    public static Panel? current => Verify ? Instant.active : null;

    /// <summary>Makes a panel that is already visible the current one, unless there is one.</summary>
    public static void Add(Panel window) => Instant.active ??= window;

    public static void Show(Panel window)
    {
        UIPanelSwap swap = Instant;
        if (swap.active == window) return;
        if (swap.active is { } old)
        {
            swap.fading.Add(old);
            swap.history.Add(old);
        }

        // A panel from the history may still be fading out. It keeps the alpha that it has reached.
        if (swap.history.Remove(window)) swap.fading.Remove(window);
        else window.Alpha = 0f;
        swap.active = window;
        window.On = true;
    }

    /// <summary>Returns to the panel before, if there is one.</summary>
    public static void GoBack()
    {
        UIPanelSwap swap = Instant;
        if (swap.history.Count == 0) return;
        if (swap.active is { } old) swap.fading.Add(old);
        swap.history.RemoveAll(static panel => !panel.IsAlive());
        swap.active = swap.history.LastOrDefault();
        if (swap.active is not { } before) return;
        swap.history.Remove(before);
        swap.fading.Remove(before);
        before.Alpha = 0f;
        before.On = true;
    }

    /// <summary>Fades out the current panel and forgets the earlier ones.</summary>
    public static void Close()
    {
        UIPanelSwap swap = Instant;
        if (swap.active is { } old) swap.fading.Add(old);
        swap.active = null;
        swap.history.Clear();
    }

    protected override void OnCreated() => Ready();

    protected override void OnFrame()
    {
        for (int i = fading.Count - 1; i >= 0; i--)
        {
            Panel panel = fading[i];
            if (panel.IsAlive()) Fade(panel, -Speed);
            if (panel.IsAlive() && panel.Alpha > 0f) continue;
            fading.RemoveAt(i);
            panel.On = false;
        }

        if (fading.Count > 0 || !active.IsAlive() || active.Alpha >= 1f) return;
        Fade(active, Speed);
        if (active.Object.Layer == TurningLayer) active.Object.Angles = new Vector3(0f, TurnedAway + Turn * active.Alpha, 0f);
    }

    static void Fade(Panel panel, float speed)
    {
        panel.Alpha = Math.Clamp(panel.Alpha + speed * Clock.Delta, 0f, 1f);
        panel.Object.Scale = new Vector3(SmallestScale + (1f - SmallestScale) * panel.Alpha);
    }
}
