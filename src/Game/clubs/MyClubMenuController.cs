/*
 * Loads the player's club in steps and fills the page as the answers arrive. Reload asks for the
 * club, whose arrival makes MyClubMenuModel ask for the members; the history is requested only
 * when its tab needs it. The handlers marked with Hears take little from the messages themselves
 * and mostly redraw from the model, which keeps its data even after the player has left. They
 * therefore check that the page is active, and those that show the club also check that the
 * account still has one. Both lists share one place, and the chat below grows into the space they
 * leave.
 */
namespace Felthaven.Game.Clubs;

/// <summary>The page of the player's own club: its card, members, history and chat.</summary>
sealed partial class MyClubMenuController : Controller
{
    const int Members = 0, ListHeight = 412;

    /// <summary>
    /// Sent as a request for the club but typed for the end of the member list, so it stays open
    /// across both steps. ShowTab relies on this to know whether the members are still coming.
    /// </summary>
    readonly ServerCall<rs_guild_member_list_end> asking;
    readonly ServerCall<rs_guild_history> remembering;
    readonly ServerCall<rs_leave_guild> leaving;
    readonly ServerCall<rs_donate_guild> checkingIn;
    readonly ClubCard card = new(isOwn: true) { At = ClubMenuController.LeftCardPlace };
    readonly Tabs tabs = new(Say.Members, Say.History) { TopLeft = (456, 96) };
    readonly ClubChatBox chat = new() { Name = "Club chat", LowAt = new(852, -646) };
    readonly MenuButton manage = new(Say.Manage)
    {
        Icon = "place_club",
        Name = "Manage",
        Clicked = ReferenceManager.ShowClubManagementMenu,
    };
    readonly MenuButton about = new(Say.AboutClubs)
    {
        Icon = "icon_help",
        Name = "About clubs",
        Clicked = ReferenceManager.ShowClubLeagueInfoPopup,
    };
    readonly RowList<ClubMemberRow> members;
    readonly RowList<ClubHistoryRow> history = new(
        ClubMemberRow.RowWidth, ListHeight, ClubMemberRow.Step, static () => new ClubHistoryRow())
    {
        At = new(852, -370),
        Fill = static (row, place) => row.Show(Model.MyClubHistory[place]),
        TrackAway = Space.Near,
    };

    /// <summary>
    /// Whether a history has arrived since InitData. Until then, choosing its tab sends a request;
    /// afterwards the tab shows what the model holds.
    /// </summary>
    bool hasHistory;

    public MyClubMenuController()
    {
        On = false;
        asking = new(this) { Ended = ShowMembers };
        remembering = new(this) { Ended = ShowHistory };
        leaving = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };
        // A check-in may have counted although its answer was lost. Loading the page again brings
        // the members' current state, which includes whether each has checked in.
        checkingIn = new(this) { IfLost = Reload };
        // Built here and not at the field, since its rows need this object's checkingIn. The order
        // of members changes with their weekly points, so a row is identified by the member's
        // serial and not by its place.
        members = new(
            ClubMemberRow.RowWidth, ListHeight, ClubMemberRow.Step, () => new ClubMemberRow { CheckedIn = checkingIn.On_rq_donate_guild })
        {
            At = new(852, -370),
            Fill = static (row, place) => row.Show(Model.MyClubMembers[place]),
            KeyOf = static place => Model.MyClubMembers[place].UserSerial,
            TrackAway = Space.Near,
        };
        tabs.Chosen = ShowTab;
        history.Nothing.Key = Say.NothingHasHappenedYet;
        Children =
        [
            new SceneObject("Page")
            {
                Position = ClubMenuController.Corner,
                Children =
                [
                    card, tabs, members, history, about, manage, chat,
                    new MenuButton(Say.LeaveClub, size: ButtonSize.Small)
                    {
                        Name = "Leave",
                        Pivot = Pivot.TopRight,
                        At = new(424, -626),
                        Clicked = AskToLeave,
                    },
                ],
            },
        ];
    }

    static MyClubMenuModel Model => MyClubMenuModel.Instant;

    static ProfileAccount Account => NetData.Instant.AccountProfile.account;

    protected override void InitData()
    {
        // Manage stays hidden until ShowMembers finds out whether the player leads the club.
        hasHistory = manage.On = false;
        card.BeginWithNotice();
        about.Pivot = manage.Pivot = Pivot.TopRight;
        about.At = new(1248, -96);
        Reload();
    }

    /// <summary>Asks for the club. The members are requested when it arrives.</summary>
    void Reload()
    {
        card.Wait();
        asking.On_rq_guild_info(Account.guildSerial, "");
        // Ends on the member tab, whichever was open. If it is chosen already, its index wouldn't
        // change, so ShowTab is called directly.
        if (tabs.Index == Members) ShowTab(Members);
        else tabs.Index = Members;
    }

    void ShowTab(int tab)
    {
        members.On = tab == Members;
        history.On = tab != Members;
        if (tab == Members)
        {
            if (asking.IsOpen) members.Wait();
            else ShowMembers();
        }
        else if (hasHistory)
        {
            ShowHistory();
        }
        else
        {
            history.Wait();
            remembering.On_rq_guild_history();
        }
    }

    [Hears(nameof(ReferenceManager.GuildData))]
    void OnClub(rs_guild_info message)
    {
        if (IsActive && Account.guildSerial != 0) card.Show(Model.MyClubData);
    }

    [Hears]
    void OnMembers(rs_guild_member_list_end message)
    {
        if (!IsActive || Account.guildSerial == 0) return;
        // Drawn again after OnClub because the model has meanwhile replaced the member count with
        // the number of members it received.
        card.Show(Model.MyClubData);
        card.ShowWeek(Model.MyClubMembers.Sum(static member => member.ThisWeekScore));
        ShowMembers();
        // A history on display is requested anew along with the members, so that it doesn't fall
        // behind them.
        if (tabs.Index != Members) remembering.On_rq_guild_history();
    }

    [Hears]
    void OnHistory(rs_guild_history message)
    {
        if (!IsActive) return;
        hasHistory = true;
        ShowHistory();
    }

    void ShowMembers()
    {
        // Done before the tab is checked, since the button is visible on both tabs. Its right edge
        // ends 12 before the left edge of the button beside it.
        manage.On = Model.IsLeader;
        manage.At = new(1248 - about.Width - 12, -96);
        if (tabs.Index != Members) return;
        members.Count = Model.MyClubMembers.Count;
        LeaveRoomToChat(members.Count);
    }

    void ShowHistory()
    {
        // An answer can arrive after the player has gone back to the members; filling the hidden
        // list would then size the chat for the wrong one.
        if (tabs.Index == Members) return;
        history.Count = Model.MyClubHistory.Count;
        LeaveRoomToChat(history.Count);
    }

    /// <summary>Lets the chat grow up to the last row of the list. The text for an empty list needs all its space.</summary>
    void LeaveRoomToChat(int rows) => chat.Grow(rows == 0 ? 0 : ListHeight + (int)Space.Gap - rows * (int)ClubMemberRow.Step);

    [Hears]
    void OnCheckIn(rs_donate_guild answer)
    {
        const int Done = 0, Last = 3, Refusal = 22000552;
        // Results 1 to 3 are refusals with a text of their own: 2 gives the key 22000552 + 2 =
        // 22000554. Results outside 0 to 3 have none and are ignored.
        if (!IsActive || answer.result is < Done or > Last) return;
        bool isDone = answer.result == Done;
        PopupManager.Instant.AddToastMsg(null, isDone
            ? Say.CheckedInClubPointsAndGold(answer.gainGuildPoint, AmountText.ConvertNumberText(answer.gainGold))
            : Texts.Get($"{Refusal + answer.result}"));
        if (!isDone) return;
        JukeBox.Instant.Play(UIDefine.SFX_EarnCoin, false);
        Reload();
    }

    void AskToLeave() =>
        PopupManager.Instant.AddMsgBoxOkCancel(
            leaving.On_rq_leave_guild, null, Texts.Get(Say.LeaveYourClub), Wording.YES, Wording.NO, instantCallback: true)
            ?.AcceptButton.Kind = ButtonKind.Danger;

    /// <summary>Also called when the leader has removed the player; <see cref="RemovalNews"/> then shows a message.</summary>
    [Hears(nameof(ReferenceManager.LeaveGuildData))]
    void OnLeft(rs_leave_guild answer)
    {
        const int NoClub = 1;
        if (!IsActive) return;
        string? sentence = answer.result switch
        {
            0 when Model.WasRemoved => null,
            0 => Say.YouHaveLeftTheClub,
            1 => Say.YouAreNotInTheClub,
            2 => Say.ALeaderCantLeaveWhileThere,
            3 => Say.ThisIsntPossibleDuringAClub,
            4 => Say.ThisIsntPossibleRightNowPlease,
            _ => null,
        };
        if (sentence != null) PopupManager.Instant.AddToastMsg(null, Texts.Get(sentence));
        // Success replaces this page. Results 2 to 4, and those without a sentence, keep it and
        // load it again.
        if (answer.result == 0) ReferenceManager.ShowNoClubMenuFromMyClub();
        // The player may have become the leader since the menu was opened.
        else if (answer.result != NoClub) Reload();
    }
}
