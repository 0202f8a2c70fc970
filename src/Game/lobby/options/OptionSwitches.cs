namespace Felthaven.Game.Lobby.Options;

/// <summary>The player's five switches on a table of their own. They count at once, and are kept when the menu closes.</summary>
public sealed class OptionSwitches : Component
{
    const int Wide = 500;
    const int RowHigh = 106;

    static readonly (string Icon, string Text)[] options =
    [
        ("icon_sound", "70001005"), ("icon_music", "70001006"), ("icon_vibration", "70100101"), ("icon_bell", "70100102"), ("icon_refresh", "70100103"),
    ];

    static readonly PlaneStyle line = new() { Face = Palette.Chalk };

    readonly OptionSwitch[] switches = new OptionSwitch[options.Length];

    public OptionSwitches() =>
        Children = [new TableBed(Palette.EightBall, Wide, 560), .. options.Select((option, i) => Row(i, option.Icon, option.Text)), .. options.Skip(1).Select((_, i) => Line(i))];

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

    SceneObject Row(int option, string icon, string text) => new(text)
    {
        Position = new Vector3(0f, RowHigh * (2 - option), 0f),
        Children =
        [
            new Sprite(icon, 38, 38) { At = new(-198f, 0f), Colour = Palette.Chalk },
            new Label("", Letters.Item) { Key = text, Pivot = Pivot.Left, At = new(-154f, 0f) },
            switches[option] = new OptionSwitch { Name = $"Switch {option}", At = new(156f, 0f), Changed = on => Set(option, on) },
        ],
    };

    static void Set(int option, bool on)
    {
        if (State.optionStates[option] == on) return;
        State.optionStates[option] = on;
        State.SetOptionState(option);
    }
}
