// Dormant until a text is written letter by letter.
using System.Text;

namespace Felthaven.Game.Dormant;

/// <summary>Writes a text on its object's label, letter by letter: <c>typing.SetText("Nice to meet you!")</c></summary>
public sealed class UILabelSplitShow : Component
{
    readonly Queue<Rune> rest = new();
    float time;

    /// <summary>Seconds for a letter.</summary>
    public float Interval { get; set; } = 0.06f;

    /// <summary>Called when the whole text is visible.</summary>
    public event Action? OnFinished;

    Label Label => Object.Get<Label>()!;

    public void SetText(string text)
    {
        Label.Text = "";
        SetTextAppend(text);
    }

    /// <summary>Continues after the visible text. Letters of an earlier text that aren't visible yet are dropped.</summary>
    /// <param name="text">What to write next.</param>
    /// <param name="lines">How many line breaks to put before it.</param>
    public void SetTextAppend(string text, int lines = 0)
    {
        Label.Text += new string('\n', lines);
        rest.Clear();
        foreach (Rune letter in text.EnumerateRunes()) rest.Enqueue(letter);
        time = 0f;
        Enabled = true;
    }

    /// <summary>Shows the rest of the text at once.</summary>
    public void AllShow()
    {
        if (Enabled) Write(rest.Count);
    }

    protected override void OnCreated() => Enabled = rest.Count > 0;

    protected override void OnFrame()
    {
        time += Clock.Delta;
        int letters = (int)(time / Interval);
        time -= letters * Interval;
        if (letters > 0) Write(letters);
    }

    void Write(int letters)
    {
        StringBuilder text = new(Label.Text);
        while (letters-- > 0 && rest.TryDequeue(out Rune letter)) text.Append(letter);
        Label.Text = text.ToString();
        if (rest.Count > 0) return;
        Enabled = false;
        OnFinished?.Invoke();
    }
}
