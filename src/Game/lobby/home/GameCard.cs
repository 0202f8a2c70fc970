namespace Felthaven.Game.Lobby.Home;

/// <summary>A game's card, and the level that opens the game.</summary>
sealed class GameCard(ModeCard card, ContentsUnlockType content)
{
    public ModeCard Card => card;

    public Action Pressed
    {
        set => card.Clicked = value;
    }

    int NeededLevel => PAM.Instant.GetContentsUnlockLevel(content);

    bool IsLocked => NetData.Instant.AccountProfile.account.lv < NeededLevel;

    /// <summary>The second line, with a price or without. It tells the needed level first.</summary>
    public void Tell(string detail, long? price = null)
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
