// Dormant until the server announces jackpots to everybody.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Reports a jackpot to the handlers of <see cref="CallMyJackPot"/>, or if there are none, to those of <see cref="CallOtherJackPot"/>.
/// </summary>
public sealed class JackPotPopupModel : MenuModel<JackPotPopupModel>
{
    public event Action? CallMyJackPot;

    public event Action? CallOtherJackPot;

    public void ReceivedJackPotResult() => (CallMyJackPot ?? CallOtherJackPot)?.Invoke();
}
