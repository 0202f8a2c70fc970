namespace Felthaven.Game.Rewards.Coins;

/// <summary>Gold that the player has just got.</summary>
public sealed class EarnMoneyPopupModel : MenuModel<EarnMoneyPopupModel>
{
    /// <summary>Set right before the pop-up is opened.</summary>
    public int MoneyAmount { get; set; }
}
