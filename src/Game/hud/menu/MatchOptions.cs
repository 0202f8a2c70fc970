namespace Felthaven.Game.Hud.Menu;

/// <summary>The player's switches, within reach of the table. The balls wait meanwhile only where nobody else does.</summary>
public sealed class MatchOptions : Component
{
    readonly OptionSwitches switches = new() { At = new(0f, 4f) };

    public MatchOptions()
    {
        Name = "MatchOptions";
        On = false;
        With = [new Panel { Depth = 600 }];
        Children =
        [
            new Dimmer { With = [new TouchListener { WhenClicked = Hide }] },
            new Slab(Planes.PopUp, 540, 608)
            {
                With = [new HitArea(), new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = 0.22f, Curve = Curve.EaseOut }],
                Children = [switches, new IconButton("icon_close") { Name = "Close options", At = new(266f, 300f), Clicked = Hide }],
            },
        ];
    }

    public void Show()
    {
        switches.Refresh();
        On = true;
        Object.RestartTweensBelow();
    }

    public void Hide() => On = false;

    /// <summary>Also where the player closes the window instead.</summary>
    protected override void OnDisabled() => OptionSwitches.Keep();
}
