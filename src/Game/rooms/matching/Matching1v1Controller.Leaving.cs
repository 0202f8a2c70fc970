using Felthaven.Game.Rooms.Matching.Steps;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>How the player leaves this screen, and which menu follows.</summary>
sealed partial class Matching1v1Controller
{
    Action? onward;

    /// <summary>Whether the player has chosen a menu that opens instead of the rooms.</summary>
    public bool GoesElsewhere => onward != null;

    /// <summary>Sets whether the player can leave by the button and the back key.</summary>
    public void AllowExit(bool allowed)
    {
        exit.On = allowed;
        if (!allowed) Own.LevelClicked = null;
    }

    /// <summary>Does nothing while the player can't leave: after a match, the result is shown first.</summary>
    [Hears(nameof(ReferenceManager.CloseMaching1v1))]
    public override void GoBack()
    {
        if (exit.On) step?.GoBack();
    }

    /// <summary>Leaves the queue, or the opponent of the last match. Does nothing if a match is about to begin.</summary>
    public override void HideView()
    {
        if (!IsActive || IsOnTheWay) return;
        step?.SayGoodbye();
        Close();
    }

    /// <summary>Closes the screen without a message to the server, which knows already.</summary>
    public void Close()
    {
        Forget();
        Data.CurrMatchState = Matching1v1Model.MatchState.Start;
        base.HideView();
    }

    /// <summary>Closes the screen and opens another menu instead of the rooms.</summary>
    public void LeaveFor(Action open)
    {
        if (!exit.On) return;
        onward = open;
        HideView();
    }

    /// <summary>Ends the search for an opponent, and shows the reason.</summary>
    public void Refuse(string reason)
    {
        PopupManager.Instant.AddToastMsg(null, Texts.Get(reason));
        NetworkSession.Instant.On_rq_pvp_unregister();
        Close();
    }

    /// <summary>Joins the queue again after the opponent, or the place in the queue, was lost.</summary>
    /// <param name="whyNot">Shown if the opponent was to be a friend: then nobody else is looked for.</param>
    public void LookAgain(string whyNot)
    {
        if (Data.Friend != 0)
        {
            Refuse(whyNot);
            return;
        }

        Other.MoveOut();
        State.ForgetGroup();
        ShowBracket();
        AllowExit(true);
        if (RoomUtils.currentGameTable is { } room && RoomEntry.Register(room) != null) Begin(new Search());
        else Refuse(Say.ThisRoomIsClosed);
    }

    /// <summary>
    /// Looks for another opponent after one has left before the first turn. Not after a cup, since another cup would cost another fee.
    /// </summary>
    void LookOn()
    {
        if (!Cup.IsPlayed && Data.Friend == 0 && RoomUtils.currentGameTable is { } room && RoomEntry.Register(room) != null)
            EnterMatching1v1();
        else OpenNext();
    }

    protected override void MoveOutAnimation()
    {
        Own.MoveOut();
        Other.MoveOut();
        CallLater(FinishLeaving, 0.3f);
    }

    protected override void AfterMoveOut()
    {
        bool goesElsewhere = GoesElsewhere;
        if (!BackButtonManager.Instant.EnterFriendMatch1v1) OpenNext();
        onward = null;
        // News such as a new level has waited, since it would have covered the result. If another menu follows, the home screen shows it
        // later.
        if (!goesElsewhere) QueueManager.ShowNews();
    }

    void FinishLeaving() => Leave();

    /// <summary>Opens the menu that the player has chosen, or the one from which they came.</summary>
    void OpenNext()
    {
        if (onward != null)
        {
            // The menu that the player has just chosen opens, not the shop that they asked for at the table.
            State.QueueChatPackShop = false;
            onward();
            return;
        }

        if (OpenMessageShop()) return;
        BackButtonManager back = BackButtonManager.Instant;
        if (back.PreviousMenu is { } menu)
        {
            (back.PreviousMenu, back.isDirectMoveMenu) = (null, false);
            menu.ShowView();
            return;
        }

        if (GlobalGameData.Instant.isGeoMatch)
        {
            ReferenceManager.ShowMainLobbyMenu();
            ReferenceManager.ShowClosePvPMenu();
            return;
        }

        ReferenceManager.ShowRoomSelectionMenu(Discipline.Current.Rooms, EnterType.MatchingMenu);
    }

    /// <summary>Opens the shop for chat messages if the player asked for it at the table.</summary>
    internal static bool OpenMessageShop()
    {
        bool wanted = State.QueueChatPackShop && ReferenceManager.IsHeard(ReferenceManager.ShowShopMenu);
        State.QueueChatPackShop = false;
        if (!wanted) return false;
        BackButtonManager.Instant.PreviousMenuSwitch = MenuSwitch.CharacterShop;
        (UIDefine.isShopDetailFlow, UIDefine.ShopDetailFlow) = (true, UIDefine.ShopDetailFlowType.Shop_Emoji);
        ReferenceManager.ShowShopMenu();
        return true;
    }
}
