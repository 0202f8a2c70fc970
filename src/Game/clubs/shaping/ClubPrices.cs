namespace Felthaven.Game.Clubs.Shaping;

static class ClubPrices
{
    /// <summary>Asks whether the player agrees to the price, and only then runs the action.</summary>
    public static void Ask(string question, int shopRow, Action then)
    {
        if (TableUtil.Find<BS_SHOPTABLE>(shopRow) is not { } row) return;
        string text = Texts.Format(
            question, Wording.ShopPaymentTypeLocalize(row.shop_PaymentType), AmountText.ConvertNumberText((long)row.shop_PaymentCost));
        PopupManager.Instant.AddMsgBoxOkCancel(then, null, text, Wording.YES, Wording.NO, instantCallback: true);
    }
}
