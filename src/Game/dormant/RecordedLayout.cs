// Dormant until layouts are written down outside the code.
using System.Globalization;

namespace Felthaven.Game.Dormant;

/// <summary>
/// Gives an object back the layout that was written down for it. Each has a resource "RecordNo_7.txt" in the folder of its kind, with lines of a
/// name, a colon and a value; the first two values are its number and its path.
/// </summary>
public abstract class RecordedLayout : Component
{
    /// <summary>Which record is its own; without a number it gets the next one.</summary>
    public int RecordedNumber { get; set; }

    private protected abstract LayoutRecords Records { get; }

    /// <summary>Nothing happens where there is no record for it.</summary>
    public void Restore()
    {
        if (Records.Find(RecordedNumber) is { } values) Restore(values);
    }

    protected override void OnCreated()
    {
        if (RecordedNumber <= 0) RecordedNumber = Records.NextNumber();
    }

    private protected virtual void Restore(string[] values)
    {
        if (values is not [_, _, var position, var scale, ..]) return;
        (Object.Position, Object.Scale) = (Vector(position), Vector(scale));
    }

    /// <summary>As in "(1.5, 2, 0)".</summary>
    private protected static float[] Numbers(string text) =>
        [.. text.Trim()[1..^1].Split(',').Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];

    static Vector3 Vector(string text) => new(Numbers(text));
}

/// <summary>Place and scale.</summary>
public sealed class Recorded_Transform : RecordedLayout
{
    static readonly LayoutRecords records = new(nameof(Recorded_Transform));

    private protected override LayoutRecords Records => records;
}

/// <summary>... and how a label writes.</summary>
public sealed class Recorded_UILabel : RecordedLayout
{
    static readonly LayoutRecords records = new(nameof(Recorded_UILabel));

    private protected override LayoutRecords Records => records;

    private protected override void Restore(string[] values)
    {
        if (Object.Get<Label>() is not { } label || values is not [_, _, _, _, var align, var pivot, var sizing, var fontSize, var size, ..]) return;
        base.Restore(values);
        // The pivot brings an alignment of its own.
        label.Pivot = (Pivot)Whole(pivot);
        (label.Align, label.Sizing, label.FontSize) = ((Align)Whole(align), (TextSizing)Whole(sizing), Whole(fontSize));
        float[] sides = Numbers(size);
        label.Size = ((int)sides[0], (int)sides[1]);
    }

    static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
