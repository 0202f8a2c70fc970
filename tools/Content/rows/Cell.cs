namespace Felthaven.Content.Rows;

/// <summary>One stored value: a number, or a text that may be missing.</summary>
public readonly record struct Cell(long Number, string? Text)
{
    public static Cell Of(long number) => new(number, null);

    public static Cell Of(string? text) => new(0, text);
}
