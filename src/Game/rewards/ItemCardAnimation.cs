namespace Felthaven.Game.Rewards;

/// <summary>Reveals one prize. Cues, legendary characters and many diamonds first get a pop-up of their own.</summary>
sealed class ItemCardAnimation() : CardReveal<PrizeCard>(away: 162f)
{
    const int Legend = 4;

    /// <summary>Fewer diamonds get no pop-up of their own.</summary>
    const int ManyDiamonds = 10;

    /// <param name="diamonds">Title of the pop-up for diamonds; null for no such pop-up.</param>
    /// <param name="celebrates">False reveals the card without any pop-up.</param>
    public void Show(ObtainedItem prize, string? diamonds = null, bool celebrates = true)
    {
        Card.Show(prize);
        Waits = true;
        switch (prize.Kind)
        {
            case var _ when !celebrates:
                PlayAnimation();
                break;
            case ObtainedKind.Cue when ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCue):
                ReferenceManager.ReceivedGachaCue(CueModel.CreateShopCueData(prize.Index, prize.Value), PlayAnimation);
                break;
            case ObtainedKind.Character when TableUtil.Find<BS_CHAR_GLOBAL>(prize.Index) is { Grade: Legend } who
                && ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCharacter):
                ReferenceManager.ReceivedGachaCharacter(new CharacterData(who, prize.Pieces), PlayAnimation);
                break;
            case ObtainedKind.Money when prize is { Index: (int)ServerMoneyType.Diamond, Value: >= ManyDiamonds } && diamonds != null:
                ObtainCashFullPopupModel.Instant.CashAmount = prize.Value;
                ReferenceManager.ShowObtainCashFXPopup(diamonds, PlayAnimation);
                break;
            default:
                PlayAnimation();
                break;
        }
    }
}
