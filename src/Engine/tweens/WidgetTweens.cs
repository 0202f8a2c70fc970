/*
 * Connects tweens to what widgets show: the base class works out a value, and the setter here
 * passes it on. The colour, width, fill and bar tweens look for their widget at each read and
 * write; without one, a read gives a default and a write is dropped.
 */
using System.Globalization;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Widgets;
using Felthaven.Engine.Widgets.Controls;

namespace Felthaven.Engine.Tweens;

/// <summary>How visible the object's panel or widget is; without either, the first widget below it.</summary>
public sealed class AlphaTween : FloatTween
{
    IFades? target;

    public AlphaTween() => From = To = 1f;

    public override float Value
    {
        get => Target?.Alpha ?? 1f;
        set
        {
            if (Target is { } faded) faded.Alpha = value;
        }
    }

    /// <summary>
    /// The first one found is kept, so a panel added later is not noticed; while nothing is found,
    /// each use searches again.
    /// </summary>
    IFades? Target => target ??= Object.Get<Panel>() ?? Object.Get<Widget>() ?? (IFades?)Object.GetInChildren<Widget>(inactiveToo: true);
}

public sealed class ColourTween : Tween<Colour>
{
    public ColourTween() => From = To = Colour.White;

    public override Colour Value
    {
        get => Object.Get<Widget>()?.Colour ?? Colour.White;
        set
        {
            if (Object.Get<Widget>() is { } widget) widget.Colour = value;
        }
    }

    protected override Colour Between(Colour from, Colour to, float factor) => from.MixedWith(to, factor);
}

/// <summary>In whole units.</summary>
public sealed class WidthTween : FloatTween
{
    public override float Value
    {
        get => Object.Get<Widget>()?.Width ?? 0;
        set
        {
            // Begin reads this rounded width back as its start, so a tween begun halfway loses the
            // fraction.
            if (Object.Get<Widget>() is { } widget) widget.Width = (int)MathF.Round(value);
        }
    }
}

/// <summary>How much of a sprite shows.</summary>
public sealed class FillTween : FloatTween
{
    public override float Value
    {
        get => Object.Get<Sprite>()?.FillAmount ?? 0f;
        set
        {
            if (Object.Get<Sprite>() is { } sprite) sprite.FillAmount = value;
        }
    }
}

public sealed class BarValueTween : FloatTween
{
    public override float Value
    {
        get => Object.Get<ProgressBar>()?.Value ?? 0f;
        set
        {
            if (Object.Get<ProgressBar>() is { } bar) bar.Value = value;
        }
    }
}

/// <summary>Counts up or down to a number in the object's label.</summary>
public sealed class NumberTween : Tween<double>
{
    /// <summary>
    /// Kept apart from the label's text: counting starts from 0 whatever the label says, and a
    /// tween begun halfway goes on from the unrounded number.
    /// </summary>
    double value;

    /// <summary>How the number is written; by default in full, with spaces between thousands.</summary>
    public Func<long, string>? Written { get; set; }

    public override double Value
    {
        get => value;
        set
        {
            this.value = value;
            // Halves go away from zero, so 2.5 shows as 3 and -2.5 as -3.
            long whole = (long)Math.Round(value, MidpointRounding.AwayFromZero);
            if (Object.Get<Label>() is { } label)
                label.Text = Written?.Invoke(whole) ?? whole.ToString("n0", CultureInfo.InvariantCulture).Replace(',', ' ');
        }
    }

    /// <summary>
    /// Weighted in doubles, because a float can't hold every whole number above 16 777 216.
    /// </summary>
    protected override double Between(double from, double to, float factor) => from * (1.0 - factor) + to * factor;
}
