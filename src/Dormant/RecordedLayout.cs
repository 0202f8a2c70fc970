// Dormant until layouts are kept in files instead of in the code.
using System.Globalization;

namespace Felthaven.Game.Dormant;

/// <summary>
/// Restores an object's layout from a file. Each object has a resource "RecordNo_7.txt" in the folder of its kind, with lines of a name, a
/// colon and a value; the first two values are its number and its path.
/// </summary>
public abstract class RecordedLayout : Component
{
    /// <summary>The number in the name of the object's file. If none is set, the object gets the next one of its kind.</summary>
    public int RecordedNumber { get; set; }

    private protected abstract LayoutRecords Records { get; }

    /// <summary>Does nothing if the object has no file.</summary>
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

    /// <summary>Reads numbers written like "(1.5, 2, 0)".</summary>
    private protected static float[] Numbers(string text) =>
        [.. text.Trim()[1..^1].Split(',').Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];

    static Vector3 Vector(string text) => new(Numbers(text));
}

/// <summary>Restores an object's position and scale.</summary>
public sealed class Recorded_Transform : RecordedLayout
{
    static readonly LayoutRecords records = new(nameof(Recorded_Transform));

    private protected override LayoutRecords Records => records;
}

/// <summary>Restores a label's position, scale, size and text settings.</summary>
public sealed class Recorded_UILabel : RecordedLayout
{
    static readonly LayoutRecords records = new(nameof(Recorded_UILabel));

    private protected override LayoutRecords Records => records;

    private protected override void Restore(string[] values)
    {
        if (Object.Get<Label>() is not { } label
            || values is not [_, _, _, _, var align, var pivot, var sizing, var fontSize, var size, ..])
            return;
        base.Restore(values);
        // Setting the pivot also changes the alignment, so it has to come first.
        label.Pivot = (Pivot)Whole(pivot);
        (label.Align, label.Sizing, label.FontSize) = ((Align)Whole(align), (TextSizing)Whole(sizing), Whole(fontSize));
        float[] sides = Numbers(size);
        label.Size = ((int)sides[0], (int)sides[1]);
    }

    static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
