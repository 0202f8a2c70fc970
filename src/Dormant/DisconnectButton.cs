// Dormant until somebody has to cut the connection from within the game; the server's command "drop" cuts it from outside.
namespace Felthaven.Game.Dormant;

/// <summary>Cuts the connection to the server. After one press the button disappears.</summary>
public sealed class DisconnectButton : Component
{
    public DisconnectButton() => Children = [new MenuButton("Disconnect", ButtonKind.Danger, ButtonSize.Small) { Clicked = Cut }];

    void Cut()
    {
        DebugAlert.ShowAlertMessage("The connection is cut.");
        NetworkSession.Instant.Disconnect();
        On = false;
    }
}
