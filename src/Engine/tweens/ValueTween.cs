namespace Felthaven.Engine.Tweens;

/// <summary>Moves any number: the music's volume, for one.</summary>
public sealed class ValueTween : Tween<float>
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

    protected override float Between(float from, float to, float factor) => from * (1f - factor) + to * factor;
}
