namespace Felthaven.Game.Hud.Menu;

/// <summary>The cube at the table's upper right corner opens the menu of the match. A shot that is played again ends with it.</summary>
public sealed class PauseButtonUI : Component
{
    public PauseButtonUI()
    {
        Name = "PauseButtonUI";
        Children =
        [
            new IconButton(MatchHelper.isVideoReplay() ? "icon_close" : "icon_menu") { Name = "Button_Pause", At = new(590f, 306f), Clicked = OnClickPause },
        ];
    }

    public void OnClickPause()
    {
        if (MatchHelper.isVideoReplay()) VideoReplay.Leave();
        else PauseUI.Instant?.ToggleShow();
    }
}
