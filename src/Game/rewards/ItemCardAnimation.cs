namespace Felthaven.Game.Rewards;

/// <summary>Turns up one prize. Cues, legends and many diamonds are celebrated first, each in its own pop-up.</summary>
sealed class ItemCardAnimation() : CardReveal<PrizeCard>(away: 162f)
{
    const int Legend = 4;

    /// <summary>Fewer diamonds are no feast: their card says all.</summary>
    const int ManyDiamonds = 10;

    /// <param name="prize">What the card shows.</param>
    /// <param name="diamonds">The title under which won diamonds are celebrated; null if they aren't.</param>
    /// <param name="celebrates">False turns up the card alone, whatever it shows.</param>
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
            case ObtainedKind.Character when TableUtil.Find<BS_CHAR_GLOBAL>(prize.Index) is { Grade: Legend } who && ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCharacter):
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
