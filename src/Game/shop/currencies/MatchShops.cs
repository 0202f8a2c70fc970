namespace Felthaven.Game.Shop.Currencies;

/// <summary>The shops for diamonds and gold beside a table: a match may lead to them, and there is no lobby that holds them.</summary>
sealed partial class MatchShops : Component
{
    /// <summary>Whoever practises has nobody to buy from; in a mission stage the server sells more tries.</summary>
    protected override void OnStart()
    {
        if (MatchHelper.isExerciseMatch() && !MatchHelper.isMissionStage()) return;
        Listen();
        Children = [new MatchMenus(new CashPurchasePopupController(), new CoinPurchasePopupController())];
    }

    protected override void OnDestroyed() => StopListening();

    [Hears]
    void OnRefusal(rs_error message)
    {
        if (message.cmd != (int)ERROR_CMD.ERROR_ITEM_NOT_SELLING) return;
        PopupManager.Instant.HideLoadingScreen();
        PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.NothingIsSoldForMoneyHere), Wording.OK);
    }
}
