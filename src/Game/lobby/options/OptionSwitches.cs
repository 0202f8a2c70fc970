namespace Felthaven.Game.Lobby.Options;

/// <summary>
/// The player's five option switches, without those that the machine doesn't support. Changes take effect at once, and are saved when the
/// menu closes.
/// </summary>
public sealed class OptionSwitches : Component
{
    const int Wide = 500, High = 560;
    const int RowHigh = 106;

    /// <summary>An option isn't shown if the host lacks the function in Needs.</summary>
    internal static readonly (string Icon, string Text, string Needs)[] options =
    [
        ("icon_sound", Say.Sound, ""), ("icon_music", Say.Music, ""), ("icon_vibration", Say.Vibration, "Vibrate"),
        ("icon_bell", Say.Notifications, "SetLocalAlarm"), ("icon_refresh", Say.TurnTheScreen, "TurnScreen"),
    ];

    static readonly PlaneStyle line = new() { Face = Palette.Chalk };

    /// <summary>Darkens the cloth, so that the words on it are easy to read.</summary>
    static readonly PlaneStyle dusk = new() { Radius = 24, Face = 0x05271D };

    readonly OptionSwitch?[] switches = new OptionSwitch?[options.Length];

    public OptionSwitches()
    {
        int[] shown = Shown;
        float first = RowHigh * (shown.Length - 1) / 2f;
        Children =
        [
            new TableBed(Palette.EightBall, Wide, High),
            new Slab(dusk, Wide, High) { Alpha = 0.52f },
            .. shown.Length > 3 ? [] : Balls(),
            .. shown.Select((option, row) => Row(option, first - RowHigh * row)),
            .. shown.Skip(1).Select((_, row) => Line(first - RowHigh * (row + 0.5f))),
        ];
    }

    /// <summary>The options that this machine supports.</summary>
    internal static int[] Shown =>
        [.. Enumerable.Range(0, options.Length).Where(static i => options[i].Needs == "" || Stage.Host.Can(options[i].Needs))];

    static NetData State => NetData.Instant;

    /// <summary>Shows what is set, and applies it again.</summary>
    public void Refresh()
    {
        for (int i = 0; i < switches.Length; i++)
        {
            switches[i]?.Show(State.optionStates[i]);
            State.SetOptionState(i);
        }
    }

    public static void Save() => PrefsX.SetBoolArray("GlobalOption", State.optionStates);

    /// <summary>Balls that fill the table if there are few switches.</summary>
    static Sprite[] Balls() =>
    [
        new("UI_BALL_00", 52, 52) { At = new(-190f, -196f) },
        new("UI_BALL_08", 52, 52) { At = new(174f, 184f) },
        new("UI_BALL_03", 52, 52) { At = new(106f, 214f) },
    ];

    static Slab Line(float y) => new(line, 372, 2) { At = new(32f, y), Alpha = 0.14f };

    SceneObject Row(int option, float y)
    {
        (string icon, string text, _) = options[option];
        Sprite sign = new(icon, 38, 38) { At = new(-198f, 0f), Colour = Palette.Chalk };
        Label name = new("", TextStyles.Item) { Key = text, Pivot = Pivot.Left, At = new(-154f, 0f) };
        OptionSwitch state = switches[option] = new()
        {
            Name = $"Switch {option}",
            At = new(156f, 0f),
            Changed = on => Set(option, on),
            Said = on => (sign.Alpha, name.Alpha) = on ? (1f, 1f) : (0.7f, 0.85f),
        };
        return new SceneObject(text) { Position = new Vector3(0f, y, 0f), Children = [sign, name, state] };
    }

    static void Set(int option, bool on)
    {
        if (State.optionStates[option] == on) return;
        State.optionStates[option] = on;
        State.SetOptionState(option);
    }
}
