// Dormant until a chat is a single text; the game's chat has a row for each line.
namespace Felthaven.Game.Dormant;

/// <summary>Lines that come in at the bottom and leave at the top, such as a chat. They hold markup if the label reads it.</summary>
public sealed class TextList : Component
{
    readonly List<string> lines = [];

    public int Count => lines.Count;

    /// <summary>If none is set, the label of the list's object or the first below it.</summary>
    public Label? Label { get; set; }

    /// <summary>Height in units. When the text grows beyond it, the oldest lines are forgotten.</summary>
    public float Room { get; set; } = 200f;

    public void Add(string line)
    {
        lines.Add(line);
        Show();
        while (lines.Count > 1 && Label != null && Label.Writing.Height > Room)
        {
            lines.RemoveAt(0);
            Show();
        }
    }

    public void Clear()
    {
        lines.Clear();
        Show();
    }

    void Show()
    {
        Label ??= Object.GetInChildren<Label>(inactiveToo: true);
        if (Label != null) Label.Text = string.Join('\n', lines);
    }
}
