namespace Felthaven.Engine.Input;

/// <summary>Holds the text that was copied last. Without a window, other programs don't see it.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
