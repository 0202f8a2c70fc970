namespace Felthaven.Game.Hud.Menu;

/// <summary>The player's options, opened at the table. The balls stand still meanwhile, except in a match against others.</summary>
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

    /// <summary>Saves the options here, because the player may close the whole game instead of this menu.</summary>
    protected override void OnDisabled() => OptionSwitches.Save();
}
