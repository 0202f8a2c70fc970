namespace Felthaven.Game.Lobby.Home;

/// <summary>A game's card, which is locked until the player has the level for it.</summary>
sealed class GameCard(ModeCard card, ContentsUnlockType content)
{
    public ModeCard Card => card;

    public Action Pressed
    {
        set => card.Clicked = value;
    }

    int NeededLevel => PAM.Instant.GetContentsUnlockLevel(content);

    bool IsLocked => NetData.Instant.AccountProfile.account.lv < NeededLevel;

    /// <summary>
    /// Writes the card's second line, with or without a price. While the game is locked, the line shows the level that it needs.
    /// </summary>
    public void ShowDetail(string detail, long? price = null)
    {
        card.Detail.Text = IsLocked ? LevelText.Of(NeededLevel) : detail;
        card.Price.Text = IsLocked || price == null ? "" : AmountText.ConvertNumberText(price.Value, isConvert: false);
    }

    public void IfUnlocked(Action open)
    {
        if (IsLocked) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YourLevelIsTooLow));
        else open();
    }
}
