namespace Felthaven.Game.Hud.Menu;

/// <summary>The button at the upper right that opens the match's menu. During a replay it ends the replay.</summary>
public sealed class PauseButtonUI : Component
{
    public PauseButtonUI()
    {
        Name = "PauseButtonUI";
        Children =
        [
            new IconButton(MatchHelper.isVideoReplay() ? "icon_close" : "icon_menu")
            {
                Name = "Button_Pause",
                At = new(590f, 306f),
                Clicked = OnClickPause,
            },
        ];
    }

    public void OnClickPause()
    {
        if (MatchHelper.isVideoReplay()) VideoReplay.Leave();
        else PauseUI.Instant?.ToggleShow();
    }
}
