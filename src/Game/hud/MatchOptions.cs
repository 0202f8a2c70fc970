/*
 * Lets the player turn sound and music on or off in a panel over a dimmed background. Show copies
 * NetData's optionStates into the switches, a flipped switch passes through Set into that same
 * array at once, and Hide closes the panel and stores the array through PrefsX. Sound and Music
 * each serve as row number, index into switches and index into optionStates, so these must stay in
 * step.
 */
namespace Felthaven.Game.Hud;

/// <summary>The player's switches, within reach of the table. The balls wait meanwhile only where nobody else does.</summary>
public sealed class MatchOptions : Component
{
    const int Wide = 440;
    const int RowHigh = 60;
    const int Sound = 0;
    const int Music = 1;

    readonly Switch[] switches = new Switch[2];

    public MatchOptions()
    {
        Name = "MatchOptions";
        On = false;
        With = [new Panel { Depth = 600 }];
        Children =
        [
            new Dimmer { With = [new TouchListener { WhenClicked = Hide }] },
            new Slab(Planes.PopUp, Wide, 312)
            {
                With = [new HitArea(), new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = 0.22f, Curve = Curve.EaseOut }],
                Children =
                [
                    new Label("", Letters.Question.OnChalk()) { Key = "70001001", At = new(0f, 108f) },
                    Row("70001005", Sound),
                    Row("70001006", Music),
                    new MenuButton("", ButtonKind.Primary)
                    {
                        Name = "Close options",
                        Label = { Key = "10200006" },
                        Width = 200,
                        At = new(0f, -100f),
                        Clicked = Hide,
                    },
                ],
            },
        ];
    }

    public void Show()
    {
        // One state is read for each switch, so the array needs at least two entries.
        bool[] states = NetData.Instant.optionStates;
        for (int i = 0; i < switches.Length; i++) switches[i].Value = states[i];
        On = true;
        Object.RestartTweensBelow();
    }

    public void Hide()
    {
        On = false;
        PrefsX.SetBoolArray("GlobalOption", NetData.Instant.optionStates);
    }

    /// <summary>
    /// Sound's row lands at y = 44 and Music's at 44 - 60 = -16. Building a row also fills
    /// switches[option], which Show relies on.
    /// </summary>
    SceneObject Row(string text, int option) => new(text)
    {
        Position = new Vector3(0f, 44f - option * RowHigh, 0f),
        Children =
        [
            new Label("", Letters.Name.OnChalk()) { Key = text, Pivot = Pivot.Left, At = new(-Wide / 2f + 36f, 0f) },
            switches[option] = new Switch { Name = $"Switch {option}", At = new(Wide / 2f - 72f, 0f), Changed = on => Set(option, on) },
        ],
    };

    static void Set(int option, bool on)
    {
        NetData state = NetData.Instant;
        // Equal states end here, so SetOptionState runs only on a real change.
        if (state.optionStates[option] == on) return;
        state.optionStates[option] = on;
        state.SetOptionState(option);
    }
}
