namespace Felthaven.Game.Shop.Currencies;

/// <summary>The shops for diamonds and gold during a match, when the lobby's own don't exist.</summary>
sealed partial class MatchShops : Component
{
    /// <summary>Practice costs nothing, so it needs no shops. In a mission stage, more tries cost diamonds.</summary>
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
