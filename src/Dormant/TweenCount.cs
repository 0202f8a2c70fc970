// Dormant until a label has to count up to its new number; most just show it.
using System.Globalization;

namespace Felthaven.Game.Dormant;

/// <summary>Counts the number on a label to one target after the other.</summary>
public sealed class TweenCount : FloatTween
{
    readonly Queue<int> scoreQueue = new();

    /// <summary>The label that counts. If none is set, it is the one on the same object.</summary>
    public Label? uiText { get; set; }

    /// <summary>Whether a count has ended since <see cref="Init"/>.</summary>
    public bool isFinish { get; private set; }

    public int score => (int)To;

    public event Action? OnCompleteEvent;

    /// <summary>The number on the label; 0 if it shows something else.</summary>
    public override float Value
    {
        get => int.TryParse(Text?.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int shown) ? shown : 0f;
        set => Text?.Text = ((int)value).ToString(CultureInfo.InvariantCulture);
    }

    Label? Text => uiText ??= Object.Get<Label>();

    public void Init()
    {
        From = To = Value = 0f;
        isFinish = false;
        scoreQueue.Clear();
    }

    /// <summary>Adds a number to the queue of targets. Until the tween has run once, the queue only fills.</summary>
    public void AddCount(int count)
    {
        scoreQueue.Enqueue(count);
        if (isFinish && !Enabled) CountOn();
    }

    protected override void OnCreated() => WhenFinished = Complete;

    void Complete()
    {
        isFinish = true;
        CountOn();
        OnCompleteEvent?.Invoke();
    }

    /// <summary>Starts towards the next target, from the number on the label.</summary>
    void CountOn()
    {
        From = To = Value;
        if (!scoreQueue.TryDequeue(out int next)) return;
        To = next;
        Reset();
        PlayForward();
    }
}
