// Dormant until a number has to be seen counting; most labels simply change.
using System.Globalization;

namespace Felthaven.Game.Dormant;

/// <summary>Counts the number on a label to one target after the other.</summary>
public sealed class TweenCount : FloatTween
{
    readonly Queue<int> scoreQueue = new();

    /// <summary>As long as none is set, the label of its own object.</summary>
    public Label? uiText { get; set; }

    /// <summary>A count has ended since <see cref="Init"/>.</summary>
    public bool isFinish { get; private set; }

    public int score => (int)To;

    public event Action? OnCompleteEvent;

    /// <summary>What the label shows; 0 where that is no number.</summary>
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

    /// <summary>Before the first count has ended, targets only wait in line.</summary>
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

    /// <summary>From the number that is shown.</summary>
    void CountOn()
    {
        From = To = Value;
        if (!scoreQueue.TryDequeue(out int next)) return;
        To = next;
        Reset();
        PlayForward();
    }
}
