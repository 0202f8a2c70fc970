namespace Felthaven.Game.Rooms.Matching;

/// <summary>The way out, and where it leads.</summary>
sealed partial class Matching1v1Controller
{
    Action? onward;

    /// <summary>Whoever has played sees first what the match has brought.</summary>
    [Hears(nameof(ReferenceManager.CloseMaching1v1))]
    public override void GoBack()
    {
        if (exitDisabled) return;
        if (IsBetweenRounds) AskToLeaveCup();
        else HideView();
    }

    /// <summary>Leaves the queue, or the opponent of the last match. Nobody leaves a match that is about to begin.</summary>
    public override void HideView()
    {
        if (!IsActive || IsOnTheWay) return;
        if (Data.CurrMatchState == Matching1v1Model.MatchState.Start) NetworkSession.Instant.On_rq_pvp_unregister();
        else NetworkSession.Instant.On_rq_pvp_leave();
        if (NeedsComfort) QueueManager.AddAfterMatch(ReferenceManager.ShowSendToSingleMissionPopup);
        Close();
    }

    /// <summary>The server knows it already.</summary>
    void Close()
    {
        meets = false;
        Forget();
        Data.CurrMatchState = Matching1v1Model.MatchState.Start;
        base.HideView();
    }

    /// <summary>Another menu is to follow instead of the rooms.</summary>
    void LeaveFor(Action open)
    {
        if (exitDisabled) return;
        onward = open;
        HideView();
    }

    protected override void MoveOutAnimation()
    {
        own.MoveOut();
        other.MoveOut();
        CallLater(FinishLeaving, 0.3f);
    }

    protected override void AfterMoveOut()
    {
        bool goesElsewhere = onward != null;
        if (BackButtonManager.Instant is { EnterFriendMatch1v1: false, EnterFriendMatch: false }) OpenNext();
        onward = null;
        // A new level is no secret, but it would have covered the result. Who goes elsewhere from there is told at home.
        if (!goesElsewhere) QueueManager.TellNews();
    }

    void FinishLeaving() => Leave();

    /// <summary>Where the player wants to go, or back to the rooms that he came from.</summary>
    void OpenNext()
    {
        if (OpenMessageShop()) return;
        if (onward != null)
        {
            onward();
            return;
        }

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

    /// <summary>At the table the player has asked for more things to say.</summary>
    static bool OpenMessageShop()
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
