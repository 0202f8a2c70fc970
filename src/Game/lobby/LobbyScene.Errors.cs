namespace Felthaven.Game.Lobby;

/// <summary>What the player reads when the server has refused something.</summary>
public sealed partial class LobbyScene
{
    const string NotBought = "22020127", NothingForMoney = "70210006";

    [Hears]
    void Lobby_rs_error(rs_error message)
    {
        PopupManager popups = PopupManager.Instant;
        popups.HideLoadingScreen();
        var why = (ERROR_CMD)message.cmd;
        // Whoever asks for a rematch reads it beside the opponent.
        bool isOfMatch = why is ERROR_CMD.ERROR_COIN_NOT_ENOUGH or ERROR_CMD.ERROR_SPOT_NOT_JOIN;
        if (isOfMatch && BackButtonManager.Instant.ActiveMatchingMenus.Count > 0) return;
        if (why == ERROR_CMD.ERROR_NOT_IN_SALE_PERIOD) NetworkSession.Instant.On_rq_item_sale_data();
        string sentence = Texts.Get(SentenceFor(why));
        if (why is ERROR_CMD.ERROR_PVP_NEED_WAITING or ERROR_CMD.ERROR_ITEM_BUY_FAIL or ERROR_CMD.ERROR_ITEM_NOT_SELLING) popups.AddMsgBoxOk(null, sentence, Wording.OK);
        else popups.AddToastMsg(null, sentence);
    }

    static string SentenceFor(ERROR_CMD why) => why switch
    {
        ERROR_CMD.ERROR_LEVEL_NOT_ENOUGH => "22000723",
        ERROR_CMD.ERROR_COIN_NOT_ENOUGH => "22000160",
        ERROR_CMD.ERROR_CASH_NOT_ENOUGH => "22000151",
        ERROR_CMD.ERROR_BATTLECOIN_NOT_ENOUGH => "22000161",
        ERROR_CMD.ERROR_SPOT_NOT_JOIN => "11110013",
        ERROR_CMD.ERROR_PVP_NEED_WAITING => "22020128",
        ERROR_CMD.ERROR_INVALID_FRIEND_SERIAL => "22000370",
        ERROR_CMD.ERROR_ALREADY_FRIEND => "22000369",
        ERROR_CMD.ERROR_CANT_INVITE_MYSELF => "22000368",
        ERROR_CMD.ERROR_FRIEND_INVITE_DENIED => "70260011",
        ERROR_CMD.ERROR_PRESENT_WAITING => "22000316",
        ERROR_CMD.ERROR_EXPIRED_POST => "70230004",
        ERROR_CMD.ERROR_ITEM_NOT_SELLING => NothingForMoney,
        ERROR_CMD.ERROR_ITEM_BUY_FAIL or ERROR_CMD.ERROR_NOT_IN_SALE_PERIOD => NotBought,
        _ => "62004008",
    };
}
