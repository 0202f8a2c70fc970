// Dormant until somebody has to cut the line from within the game; the server's order "drop" does so from outside.
namespace Felthaven.Game.Dormant;

/// <summary>Cuts the line to the server, once in a run.</summary>
public sealed class DisconnectButton : Component
{
    public DisconnectButton() => Children = [new MenuButton("Disconnect", ButtonKind.Danger, ButtonSize.Small) { Clicked = Cut }];

    void Cut()
    {
        DebugAlert.ShowAlertMessage("The line is cut.");
        NetworkSession.Instant.Disconnect();
        On = false;
    }
}
