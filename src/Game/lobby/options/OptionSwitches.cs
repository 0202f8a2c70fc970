namespace Felthaven.Game.Lobby.Options;

/// <summary>The player's five switches on a table of their own. They count at once, and are kept when the menu closes.</summary>
public sealed class OptionSwitches : Component
{
    const int Wide = 500, High = 560;
    const int RowHigh = 106;

    static readonly (string Icon, string Text)[] options =
    [
        ("icon_sound", "70001005"), ("icon_music", "70001006"), ("icon_vibration", "70100101"), ("icon_bell", "70100102"), ("icon_refresh", "70100103"),
    ];

    static readonly PlaneStyle line = new() { Face = Palette.Chalk };

    /// <summary>Words stand all over the cloth, so its light is low.</summary>
    static readonly PlaneStyle dusk = new() { Radius = 24, Face = 0x05271D };

    readonly OptionSwitch[] switches = new OptionSwitch[options.Length];

    public OptionSwitches() =>
        Children =
        [
            new TableBed(Palette.EightBall, Wide, High),
            new Slab(dusk, Wide, High) { Alpha = 0.52f },
            .. options.Select((option, i) => Row(i, option.Icon, option.Text)),
            .. options.Skip(1).Select((_, i) => Line(i)),
        ];

    static NetData State => NetData.Instant;

    /// <summary>Shows what is set, and applies it again.</summary>
    public void Refresh()
    {
        for (int i = 0; i < switches.Length; i++)
        {
            switches[i].Show(State.optionStates[i]);
            State.SetOptionState(i);
        }
    }

    public static void Keep() => PrefsX.SetBoolArray("GlobalOption", State.optionStates);

    /// <summary>Below this row.</summary>
    static Slab Line(int row) => new(line, 372, 2) { At = new(32f, RowHigh * (1.5f - row)), Alpha = 0.14f };

    SceneObject Row(int option, string icon, string text)
    {
        Sprite sign = new(icon, 38, 38) { At = new(-198f, 0f), Colour = Palette.Chalk };
        Label name = new("", Letters.Item) { Key = text, Pivot = Pivot.Left, At = new(-154f, 0f) };
        OptionSwitch state = switches[option] = new()
        {
            Name = $"Switch {option}",
            At = new(156f, 0f),
            Changed = on => Set(option, on),
            Said = on => (sign.Alpha, name.Alpha) = on ? (1f, 1f) : (0.7f, 0.85f),
        };
        return new SceneObject(text) { Position = new Vector3(0f, RowHigh * (2 - option), 0f), Children = [sign, name, state] };
    }

    static void Set(int option, bool on)
    {
        if (State.optionStates[option] == on) return;
        State.optionStates[option] = on;
        State.SetOptionState(option);
    }
}
