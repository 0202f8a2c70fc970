namespace Felthaven.Engine.Widgets;

/// <summary>Remembers a product of alphas until any alpha or parent in the interface changes.</summary>
struct Opacity
{
    static int version = 1;

    int known;
    float value;

    public static void Changed() => version++;

    public float Of(Widget widget)
    {
        if (known == version) return value;
        value = widget.Alpha * widget.AlphaAbove;
        known = version;
        return value;
    }

    public float Of(Panel panel)
    {
        if (known == version) return value;
        value = panel.Alpha * panel.AlphaAbove;
        known = version;
        return value;
    }
}
