// Dormant until the server tells everybody of a jackpot.
namespace Felthaven.Game.Dormant;

/// <summary>Somebody has hit the jackpot: the player's own pop-up tells it, or else the one for other people's luck.</summary>
public sealed class JackPotPopupModel : MenuModel<JackPotPopupModel>
{
    public event Action? CallMyJackPot;

    public event Action? CallOtherJackPot;

    public void ReceivedJackPotResult() => (CallMyJackPot ?? CallOtherJackPot)?.Invoke();
}
