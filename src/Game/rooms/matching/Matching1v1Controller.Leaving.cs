using Felthaven.Game.Rooms.Matching.Steps;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>The way out, and where it leads.</summary>
sealed partial class Matching1v1Controller
{
    Action? onward;

    /// <summary>Another menu follows instead of the rooms.</summary>
    public bool GoesElsewhere => onward != null;

    /// <summary>The player may press the button, or use the back key.</summary>
    public void AllowExit(bool allowed)
    {
        exit.On = allowed;
        if (!allowed) Own.LevelClicked = null;
    }

    /// <summary>Whoever has played sees first what the match has brought.</summary>
    [Hears(nameof(ReferenceManager.CloseMaching1v1))]
    public override void GoBack()
    {
        if (exit.On) step?.GoBack();
    }

    /// <summary>Leaves the queue, or the opponent of the last match. Nobody leaves a match that is about to begin.</summary>
    public override void HideView()
    {
        if (!IsActive || IsOnTheWay) return;
        step?.SayGoodbye();
        Close();
    }

    /// <summary>The server knows it already.</summary>
    public void Close()
    {
        Forget();
        Data.CurrMatchState = Matching1v1Model.MatchState.Start;
        base.HideView();
    }

    /// <summary>Another menu is to follow instead of the rooms.</summary>
    public void LeaveFor(Action open)
    {
        if (!exit.On) return;
        onward = open;
        HideView();
    }

    /// <summary>There is no match to wait for, and he reads why.</summary>
    public void Refuse(string reason)
    {
        PopupManager.Instant.AddToastMsg(null, Texts.Get(reason));
        NetworkSession.Instant.On_rq_pvp_unregister();
        Close();
    }

    /// <summary>Nothing has come of this opponent, or of the place in the queue.</summary>
    /// <param name="whyNot">A match with a friend can only be asked for again.</param>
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

    /// <summary>The opponent went when both were at the table already, but before the first turn. Another cup would cost another fee.</summary>
    void LookOn()
    {
        if (!Cup.IsPlayed && Data.Friend == 0 && RoomUtils.currentGameTable is { } room && RoomEntry.Register(room) != null) EnterMatching1v1();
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
