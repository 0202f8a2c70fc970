namespace Felthaven.Engine.Tweens;

public abstract class FloatTween : Tween<float>
{
    /// <summary>Written so that both ends come out exactly.</summary>
    protected sealed override float Between(float from, float to, float factor) => from * (1f - factor) + to * factor;
}

/// <summary>Moves any number: the music's volume, for one.</summary>
public sealed class ValueTween : FloatTween
{
    float value;

    public Action<float>? Moved { get; set; }

    public override float Value
    {
        get => value;
        set
        {
            this.value = value;
            Moved?.Invoke(value);
        }
    }
}
