using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>On or off; a click changes it.</summary>
public sealed class Toggle : Component, ITouched
{
    bool value;

    public bool Value
    {
        get => value;
        set
        {
            if (this.value == value) return;
            this.value = value;
            WhenChanged?.Invoke(value);
        }
    }

    /// <summary>Set when the object is built, and kept by copies.</summary>
    public Action<bool>? WhenChanged { get; set; }

    void ITouched.OnClick() => Value = !Value;
}
