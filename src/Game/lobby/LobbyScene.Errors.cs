/*
 * Turns an error from the server into a sentence and chooses how to show it. Lobby_rs_error hides
 * the loading screen, leaves two match errors to an open matching menu, and gets the text key from
 * SentenceFor. Three errors open a box with an OK button, and the others appear as a toast.
 */
namespace Felthaven.Game.Lobby;

/// <summary>Shows the player why the server has refused a request.</summary>
public sealed partial class LobbyScene
{
    /// <summary>
    /// NotBought serves two errors that are shown differently: ERROR_ITEM_BUY_FAIL in a box,
    /// ERROR_NOT_IN_SALE_PERIOD as a toast.
    /// </summary>
    const string NotBought = Say.ThisCouldNotBeBought, NothingForMoney = Say.NothingIsSoldForMoneyHere;

    [Hears]
    void Lobby_rs_error(rs_error message)
    {
        PopupManager popups = PopupManager.Instant;
        // Must come before the return below, or an error left to the matching menu would keep the
        // loading screen up.
        popups.HideLoadingScreen();
        var why = (ERROR_CMD)message.cmd;
        // The menu for matches shows these errors itself while it is open.
        bool isOfMatch = why is ERROR_CMD.ERROR_COIN_NOT_ENOUGH or ERROR_CMD.ERROR_SPOT_NOT_JOIN;
        if (isOfMatch && BackButtonManager.Instant.ActiveMatchingMenus.Count > 0) return;
        // Also asks the server for the sale data again; the player still gets the sentence below.
        if (why == ERROR_CMD.ERROR_NOT_IN_SALE_PERIOD) NetworkSession.Instant.On_rq_item_sale_data();
        string sentence = Texts.Get(SentenceFor(why));
        // Only this box is given an action, HideLastWeekRankPopup; the boxes for failed purchases
        // get null.
        if (why == ERROR_CMD.ERROR_PVP_NEED_WAITING) popups.AddMsgBoxOk(ReferenceManager.HideLastWeekRankPopup, sentence, Wording.OK);
        else if (why is ERROR_CMD.ERROR_ITEM_BUY_FAIL or ERROR_CMD.ERROR_ITEM_NOT_SELLING) popups.AddMsgBoxOk(null, sentence, Wording.OK);
        else popups.AddToastMsg(null, sentence);
    }

    /// <summary>
    /// A number that ERROR_CMD doesn't name falls through to the last case, so there is a sentence
    /// for every error.
    /// </summary>
    static string SentenceFor(ERROR_CMD why) => why switch
    {
        ERROR_CMD.ERROR_LEVEL_NOT_ENOUGH => Say.YourLevelIsTooLowForThisCue,
        ERROR_CMD.ERROR_COIN_NOT_ENOUGH => Say.GoldIsShort,
        ERROR_CMD.ERROR_CASH_NOT_ENOUGH => Say.YouDontHaveEnoughDiamonds,
        ERROR_CMD.ERROR_BATTLECOIN_NOT_ENOUGH => Say.YouDontHaveEnoughWinCoins,
        ERROR_CMD.ERROR_SPOT_NOT_JOIN => Say.YourOpponentLeftTheMatch,
        ERROR_CMD.ERROR_PVP_NEED_WAITING => Say.TheResultsAreStillBeingCounted,
        ERROR_CMD.ERROR_INVALID_FRIEND_SERIAL => Say.ThisPlayerCantBeFound,
        ERROR_CMD.ERROR_MAX_FRIEND_LIST_USER => Say.YourListOfFriendsIsFull,
        ERROR_CMD.ERROR_MAX_FRIEND_LIST_FRIEND => Say.ThisPlayersListOfFriendsIsFull,
        ERROR_CMD.ERROR_ALREADY_FRIEND => Say.YouAreFriendsAlready,
        ERROR_CMD.ERROR_CANT_INVITE_MYSELF => Say.YouCantInviteYourself,
        ERROR_CMD.ERROR_FRIEND_INVITE_DENIED => Say.ThisPlayerTakesNoFriendRequests,
        ERROR_CMD.ERROR_MANY_FRIEND_REQUESTS => Say.ThisPlayerHasManyFriendRequests,
        ERROR_CMD.ERROR_PRESENT_WAITING => Say.NoMoreGiftsForThisFriend,
        ERROR_CMD.ERROR_EXPIRED_POST => Say.ThisMailIsntThereAnyMore,
        ERROR_CMD.ERROR_ITEM_NOT_SELLING => NothingForMoney,
        ERROR_CMD.ERROR_ITEM_BUY_FAIL or ERROR_CMD.ERROR_NOT_IN_SALE_PERIOD => NotBought,
        _ => Say.ThatDidntWorkPleaseTryAgain,
    };
}
