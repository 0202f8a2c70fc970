namespace Felthaven.Game.Clubs;

/// <summary>The player's club: the card that everybody sees, its members and its history.</summary>
sealed partial class MyClubMenuController : Controller
{
    const int Members = 0, ListHeight = 412;

    readonly ClubCard card = new(isOwn: true) { At = ClubMenuController.LeftCardPlace };
    readonly Tabs tabs = new("22000574", "70240021") { TopLeft = (456, 96) };
    readonly MenuButton manage = new("70240022") { Icon = "place_club", Name = "Manage", Clicked = ReferenceManager.ShowClubManagementMenu };
    readonly MenuButton about = new("70240023") { Icon = "icon_help", Name = "About clubs", Clicked = ReferenceManager.ShowClubLeagueInfoPopup };
    readonly RowList<ClubMemberRow> members = new(ClubMemberRow.RowWidth, ListHeight, ClubMemberRow.Step, static () => new ClubMemberRow())
    {
        At = new(852, -370),
        Fill = static (row, place) => row.Show(Model.MyClubMembers[place]),
        TrackAway = Space.Near,
    };
    readonly RowList<ClubHistoryRow> history = new(ClubMemberRow.RowWidth, ListHeight, ClubMemberRow.Step, static () => new ClubHistoryRow())
    {
        At = new(852, -370),
        Fill = static (row, place) => row.Show(Model.MyClubHistory[place]),
        TrackAway = Space.Near,
    };

    bool hasMembers, hasHistory, isLeaving;

    public MyClubMenuController()
    {
        On = false;
        tabs.Chosen = ShowTab;
        history.Nothing.Key = "70240039";
        Children =
        [
            new SceneObject("Page")
            {
                Position = ClubMenuController.Corner,
                Children =
                [
                    card, tabs, members, history, about, manage,
                    new ClubChatBox { Name = "Club chat", At = new(852, -646) },
                    new MenuButton("70240016", size: ButtonSize.Small) { Name = "Leave", Pivot = Pivot.TopRight, At = new(424, -626), Clicked = AskToLeave },
                ],
            },
        ];
    }

    static MyClubMenuModel Model => MyClubMenuModel.Instant;

    static ProfileAccount Account => NetData.Instant.AccountProfile.account;

    protected override void InitData()
    {
        hasHistory = manage.On = false;
        about.Pivot = manage.Pivot = Pivot.TopRight;
        about.At = new(1248, -96);
        Reload();
    }

    /// <summary>The members follow the club by themselves.</summary>
    void Reload()
    {
        hasMembers = false;
        card.Wait();
        NetworkSession.Instant.On_rq_guild_info(Account.guildSerial);
        if (tabs.Index == Members) ShowTab(Members);
        else tabs.Index = Members;
    }

    void ShowTab(int tab)
    {
        members.On = tab == Members;
        history.On = tab != Members;
        if (tab == Members)
        {
            if (hasMembers) ShowMembers();
            else members.Wait();
        }
        else if (hasHistory)
        {
            ShowHistory();
        }
        else
        {
            history.Wait();
            NetworkSession.Instant.On_rq_guild_history();
        }
    }

    /// <summary>The line may have swallowed the club.</summary>
    [Hears]
    void OnLogin(rs_login message)
    {
        if (IsActive && !hasMembers && NetworkSession.Instant.IsLogin) Reload();
    }

    [Hears(nameof(ReferenceManager.GuildData))]
    void OnClub(rs_guild_info message)
    {
        if (IsActive) card.Show(Model.MyClubData);
    }

    [Hears]
    void OnMembers(rs_guild_member_list_end message)
    {
        if (!IsActive) return;
        hasMembers = true;
        card.ShowWeek(Model.MyClubMembers.Sum(static member => member.ThisWeekScore));
        if (tabs.Index == Members) ShowMembers();
    }

    [Hears]
    void OnHistory(rs_guild_history message)
    {
        if (!IsActive) return;
        hasHistory = true;
        if (tabs.Index != Members) ShowHistory();
    }

    void ShowMembers()
    {
        manage.On = Model.IsLeader;
        manage.At = new(1248 - about.Width - 12, -96);
        members.Count = Model.MyClubMembers.Count;
        members.Refresh();
    }

    void ShowHistory()
    {
        history.Count = Model.MyClubHistory.Count;
        history.Refresh();
    }

    [Hears]
    void OnCheckIn(rs_donate_guild answer)
    {
        const int Done = 0, Last = 3, Refusal = 22000552;
        if (!IsActive || answer.result is < Done or > Last) return;
        bool isDone = answer.result == Done;
        PopupManager.Instant.AddToastMsg(null, isDone ? Texts.Format("22000591", answer.gainGuildPoint, answer.gainGold) : Texts.Get($"{Refusal + answer.result}"));
        if (!isDone) return;
        JukeBox.Instant.Play(UIDefine.SFX_EarnCoin, false);
        Reload();
    }

    void AskToLeave() =>
        PopupManager.Instant.AddMsgBoxOkCancel(Leave, null, Texts.Get("22000548"), Wording.YES, Wording.NO, instantCallback: true);

    void Leave()
    {
        isLeaving = true;
        NetworkSession.Instant.On_rq_leave_guild();
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
    }

    /// <summary>Also when the leader has removed the player.</summary>
    [Hears(nameof(ReferenceManager.LeaveGuildData))]
    void OnLeft(rs_leave_guild answer)
    {
        const int NoClub = 1;
        string done = isLeaving ? "22000549" : "70240037";
        isLeaving = false;
        if (!IsActive) return;
        string? sentence = answer.result switch { 0 => done, 1 => "22000550", 2 => "22000551", 3 => "22000597", 4 => "22000690", _ => null };
        if (sentence != null) PopupManager.Instant.AddToastMsg(null, Texts.Get(sentence));
        if (answer.result == 0) ReferenceManager.ShowNoClubMenuFromMyClub();
        // He may lead the club since he has opened it.
        else if (answer.result != NoClub) Reload();
    }
}
