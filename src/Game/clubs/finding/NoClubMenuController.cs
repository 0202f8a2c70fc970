/*
 * Lets a player without a club browse lists of clubs, look at one and ask to join it. ShowTab and
 * Search set shown, empty the view with Wait and request a list; the answers meet in OnClubs,
 * which reads the clubs from NoClubMenuModel. ShowClubs then picks a club, and Choose requests its
 * details for the card. Nearly all steps depend on shown and chosen, so late answers are checked
 * against them. Invitations are also requested at intervals, whichever tab is open.
 */
namespace Felthaven.Game.Clubs.Finding;

/// <summary>For players without a club: clubs to choose from, and the details of the chosen one.</summary>
public sealed partial class NoClubMenuController : Controller
{
    const int ListHeight = 448, OnePage = 50;
    const float FieldEnds = 704f;

    /// <summary>Seconds until the invitations are requested again.</summary>
    const float LookTime = 5f;

    /// <summary>The list behind each tab.</summary>
    static readonly ClubDataType[] kinds = [ClubDataType.Recommended, ClubDataType.Invited, ClubDataType.TotalScore];
    /// <summary>
    /// Ordered by ClubDataType, not by tab as kinds is.
    /// </summary>
    static readonly string[] nothing = [Say.ThereAreNoClubsYet, Say.NobodyHasInvitedYouYet, Say.ThereIsNoClubToRecommend, Say.NoClubFound];

    readonly ServerCall<rs_guildlist> asking;
    readonly ServerCall<rs_guild_search_name> searching;
    readonly ServerCall<rs_guild_info> looking;
    readonly ServerCall<rs_join_guild> joining;
    readonly Tabs tabs = new(Say.ForYou, Say.Invited, Say.TopClubs) { TopLeft = (32, 96) };
    readonly InputField search = new(Say.EnterAClubName) { Name = "Search", Limit = 20, Height = 52 };
    readonly RowList<FoundClubRow> clubs;
    readonly ClubCard card = new() { At = ClubMenuController.RightCardPlace };
    /// <summary>
    /// By ClubDataType: whether that list has arrived while it was shown. If so, its tab opens from
    /// the model without a request.
    /// </summary>
    readonly bool[] received = new bool[4];

    ClubDataType shown;

    /// <summary>The rank behind which the recommended clubs begin.</summary>
    int recommendedFrom;

    /// <summary>
    /// Null while a list is loading or if it is empty.
    /// </summary>
    ClubData? chosen;

    public NoClubMenuController()
    {
        On = false;
        asking = new(this);
        searching = new(this);
        looking = new(this) { IfLost = LookAgain };
        joining = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };
        tabs.Chosen = ShowTab;
        search.Submitted = _ => Search();
        clubs = new(FoundClubRow.RowWidth, ListHeight, FoundClubRow.Step, () => new FoundClubRow { Chosen = Choose, Joining = AskToJoin })
        {
            At = new(428, -388),
            Fill = ShowClub,
            KeyOf = place => Model[shown][place].GuildSerial,
            TrackAway = Space.Near,
        };
        clubs.Nothing.LineWidth = 560f;
        Children =
        [
            new SceneObject("Page")
            {
                Position = ClubMenuController.Corner,
                Children =
                [
                    clubs, card, tabs, search,
                    new IconButton("icon_search") { TopLeft = (712, 96), Clicked = Search },
                    new IconButton("icon_refresh") { TopLeft = (772, 96), Clicked = Refresh },
                    new MenuButton(Say.FoundYourOwnClub)
                    {
                        Icon = "place_club",
                        TopLeft = (32, 636),
                        Clicked = ReferenceManager.ShowClubCreationMenu,
                    },
                ],
            },
        ];
    }

    static NoClubMenuModel Model => NoClubMenuModel.Instant;

    protected override void InitData()
    {
        Model.LastRecommendedClubIndex = recommendedFrom = 0;
        search.Value = "";
        Array.Clear(received);
        ShowInvitations(0);
        // If the first tab is open already, its index wouldn't change, so its list is loaded
        // directly.
        if (tabs.Index == 0) ShowTab(0);
        else tabs.Index = 0;
        LookForInvitations();
    }

    protected override void ResetData() => NetData.Instant.ForgetSelectedClub();

    void ShowTab(int tab)
    {
        search.Value = "";
        shown = kinds[tab];
        // Wait has to come before Request, which may show a list at once; the other way round,
        // Wait would wipe it and the choice.
        Wait();
        Request();
    }

    void Wait()
    {
        chosen = null;
        clubs.Wait();
        card.Wait();
    }

    void Request()
    {
        if (received[(int)shown]) ShowClubs();
        else Ask(shown, shown == ClubDataType.Recommended ? recommendedFrom : 0);
    }

    /// <summary>A leader may invite the player at any time. The tab shows how many have, even while another one is open.</summary>
    void LookForInvitations()
    {
        // Each call schedules the next, until one finds the menu inactive.
        if (!IsActive) return;
        Ask(ClubDataType.Invited);
        CallLater(LookForInvitations, LookTime);
    }

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (!IsActive) return;
        Array.Clear(received);
        // Search results stay as they are. The other lists are requested again, the shown one now
        // and the rest when their tabs are opened.
        if (shown != ClubDataType.Searched) Request();
    }

    /// <summary>
    /// Without a start this asks for 0 and 50; with start 50 it asks for 50 and 99.
    /// </summary>
    void Ask(ClubDataType type, int start = 0) =>
        asking.On_rq_guildlist((byte)type, start, start == 0 ? OnePage : start + OnePage - 1);

    void Search()
    {
        string name = search.Value.Trim();
        if (name == "") return;
        // No tab belongs to search results, so none stays selected.
        tabs.Index = -1;
        shown = ClubDataType.Searched;
        Wait();
        searching.On_rq_guild_search_name(name, exactmatch: 0);
    }

    void Refresh()
    {
        if (shown == ClubDataType.Searched)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.SearchResultsCantBeRefreshed));
            return;
        }

        received[(int)shown] = false;
        Wait();
        // Refreshing the recommendations goes on to further clubs: if the last one had rank 50,
        // the next request starts at 50. Renew leaves recommendedFrom alone and so repeats the
        // same page.
        if (shown == ClubDataType.Recommended) recommendedFrom = Model.LastRecommendedClubIndex;
        Request();
    }

    /// <summary>
    /// The model must have taken in the message before this runs, since OnClubs reads the list from
    /// there.
    /// </summary>
    [Hears] void OnList(rs_guildlist message) => OnClubs((ClubDataType)message.type);

    [Hears] void OnFound(rs_guild_search_name message) => OnClubs(ClubDataType.Searched);

    void OnClubs(ClubDataType type)
    {
        if (!IsActive) return;
        if (type == ClubDataType.Invited) ShowInvitations(Model[type].Count);
        // The number on the tab is updated for any answer with invitations, but a list that isn't
        // shown goes no further. It isn't marked as received either, so its tab will request it
        // afresh.
        if (type != shown) return;
        received[(int)type] = true;
        ShowClubs();
    }

    /// <summary>The number makes the tabs wider, so the search field has to shrink.</summary>
    void ShowInvitations(int count)
    {
        tabs.ShowCount(1, count);
        // The field fills what the tabs leave free: with tabs 400 wide, they end at 432, and the
        // field gets 260 and runs from 444 to 704.
        search.Width = (int)(FieldEnds - 32f - tabs.Width - 12f);
        search.TopLeft = (FieldEnds - search.Width, 96);
    }

    void ShowClubs()
    {
        IReadOnlyList<ClubData> found = Model[shown];
        // A new list brings new objects, so the chosen club is found again by its serial. If it is
        // gone, or none was chosen, the first one is taken; an empty list gives null.
        ClubData? club = found.FirstOrDefault(club => club.GuildSerial == chosen?.GuildSerial) ?? found.FirstOrDefault();
        clubs.Nothing.Text = Texts.Get(nothing[(int)shown]);
        clubs.Count = found.Count;
        if (club != null)
        {
            Choose(club);
            return;
        }

        chosen = null;
        card.ShowNothing();
    }

    void ShowClub(FoundClubRow row, int place) => row.Show(Model[shown][place], Model[shown][place] == chosen);

    void Choose(ClubData club)
    {
        // The card is emptied only for a different club. Otherwise it would go blank whenever the
        // same list arrives again.
        if (club.GuildSerial != chosen?.GuildSerial) card.Wait();
        // Set before the refresh, because ShowClub compares each club with it to mark the chosen
        // row.
        chosen = club;
        clubs.Refresh();
        NetData.Instant.AskSelectedClub(club.GuildSerial, looking);
    }

    /// <summary>Asks for the chosen club again. While a new list is loading, none is chosen.</summary>
    void LookAgain()
    {
        if (chosen != null) Choose(chosen);
    }

    /// <summary>Serial 0 means that the club no longer exists.</summary>
    [Hears(nameof(ReferenceManager.SelGuildData))]
    void OnDetails(rs_guild_info message)
    {
        // Details that arrive while a new list is loading are dropped, as no club is chosen then.
        if (!IsActive || chosen == null) return;
        if (message.guildSerial == 0) card.ShowNothing();
        else card.Show(ClubData.From(message));
    }

    void AskToJoin(ClubData club)
    {
        UIButtonX.current?.TempDisable();
        PopupManager.Instant.AddMsgBoxOkCancel(
            () => joining.On_rq_join_guild(club.GuildSerial), null, Say.JoinThisClub(club.Name), Wording.YES,
            Wording.NO, instantCallback: true);
    }

    [Hears(nameof(ReferenceManager.JoinGuildData))]
    void OnJoined(rs_join_guild message)
    {
        // The result is added to the number of the first text: 0 gives 22000704 and 6 gives
        // 22000710. Higher results show nothing here.
        const int Sentence = 22000704, Last = 6;
        if (message.result > Last) return;
        PopupManager.Instant.AddToastMsg(null, Texts.Get($"{Sentence + message.result}"));
        if (message.result == 0) ReferenceManager.ShowMyClubMenuFromNoClub();
    }
}
