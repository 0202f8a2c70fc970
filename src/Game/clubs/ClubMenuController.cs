namespace Felthaven.Game.Clubs;

/// <summary>
/// The club menu. Its four pages stand side by side: founding a club, finding one, the player's own, and managing it. One is visible at a
/// time, and the row slides from one to the next.
/// </summary>
[Menu("GUI/UI_Lobby/ComponentMenu/Club")]
sealed partial class ClubMenuController : ComponentMenuController
{
    const float SlideTime = 0.2f;

    readonly CreationMenuController creation = new();
    readonly NoClubMenuController noClub = new();
    readonly MyClubMenuController myClub = new();
    readonly ManagementMenuController management = new();
    readonly Controller[] pages;
    readonly PositionTween slide = new() { Enabled = false };
    readonly SceneObject row = new("Pages");

    Controller current;
    Controller? left;

    /// <summary>
    /// Whether the back key has just closed the question about leaving the page. If it is pressed again before any click, the page is left.
    /// </summary>
    bool insists;

    public ClubMenuController()
    {
        Title = Say.Club;
        pages = [creation, noClub, myClub, management];
        for (int i = 0; i < pages.Length; i++) pages[i].At = -PlaceOf(i);
        current = noClub;
        row.Components = [slide];
        row.Children = [.. pages];
        With = [new ClubWatch()];
        Window = [row];
    }

    /// <summary>The upper left corner of a page, seen from its middle. Positions on the pages are measured from there.</summary>
    public static Vector3 Corner { get; } = new(-Screen.UnitsWide / 2f, Screen.UnitsHigh / 2f, 0f);

    /// <summary>Middle of the card on the left, measured from <see cref="Corner"/>.</summary>
    public static Vector2 LeftCardPlace { get; } = new(236f, -392f);

    public static Vector2 RightCardPlace { get; } = new(1044f, -392f);

    public static Vector2 SheetPlace { get; } = new(852f, -392f);

    static bool HasClub => NetData.Instant.AccountProfile.account.guildSerial != 0;

    protected override void InitData()
    {
        ClosePages();
        insists = false;
        current = HasClub ? myClub : noClub;
        row.Position = new(PlaceOf(current), 0f);
        current.ShowView();
    }

    /// <summary>
    /// Founding and managing lead back to the page before them: founding after a question, managing after one if there are unsaved changes.
    /// The other pages close the menu.
    /// </summary>
    public override void GoBack()
    {
        if (left != null) EndSlide();
        if (current == creation) Ask(Say.StopFoundingTheClub, CancelClubCreation);
        else if (current != management) HideView();
        else if (management.IsEdited) Ask(Say.LeaveWithoutSaving, CancelClubManagement);
        else CancelClubManagement();
    }

    protected override void OnFrame()
    {
        if (Pointer.WentDown) insists = false;
    }

    protected override void AfterMoveOut() => ClosePages();

    /// <summary>After a lost connection the player may be in another club or in none, or no longer be the leader.</summary>
    [Hears(nameof(ReferenceManager.GuildData))]
    void OnOwnClub(rs_guild_info message) => FollowAccount();

    [Hears(nameof(ReferenceManager.OpenClubMenu))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.OpenClubCreationMenu))] void ShowClubCreation() => Slide(noClub, creation);

    void CancelClubCreation() => Slide(creation, noClub);

    [Hears(nameof(ReferenceManager.OpenMyClubMenuFromCreation))] void ClubCreationSuccess() => Slide(creation, myClub);

    [Hears(nameof(ReferenceManager.OpenMyClubMenuFromNoClub))] void ClubJoinSuccess() => Slide(noClub, myClub);

    [Hears(nameof(ReferenceManager.OpenClubManagementMenu))] void ShowClubManagement() => Slide(myClub, management);

    [Hears(nameof(ReferenceManager.OpenMyClubMenuFromManagement))] void CancelClubManagement() => Slide(management, myClub);

    [Hears(nameof(ReferenceManager.OpenNoClubMenuFromMyClub))] void ShowNoClubFromMyClub() => Slide(myClub, noClub);

    [Hears(nameof(ReferenceManager.OpenNoClubMenuFromClubManagement))] void ShowNoClubFromClubManagement() => Slide(management, noClub);

    void Slide(Controller from, Controller to)
    {
        if (!IsActive || left != null || !from.IsActive) return;
        (left, current, insists) = (from, to, false);
        TweenUtils.Set(slide, new Vector3(PlaceOf(from), 0f), new Vector3(PlaceOf(to), 0f), SlideTime, Curve.Linear);
        slide.Finished.AddOnce(EndSlide);
        to.ShowView();
    }

    void EndSlide()
    {
        StopSlide();
        row.Position = new(PlaceOf(current), 0f);
        left!.HideView();
        left = null;
        FollowAccount();
    }

    void StopSlide()
    {
        slide.Enabled = false;
        slide.Finished.Remove(EndSlide);
    }

    void ClosePages()
    {
        StopSlide();
        left = null;
        foreach (Controller page in pages)
            if (page.IsActive) page.HideView();
    }

    /// <summary>
    /// Leaves a page that doesn't fit the player any more: each is for members, for players without a club, or for the leader.
    /// </summary>
    void FollowAccount()
    {
        bool isForMembers = current == myClub || current == management;
        if (isForMembers != HasClub) Slide(current, HasClub ? myClub : noClub);
        else if (current == management && !MyClubMenuModel.Instant.IsLeader)
        {
            if (management.IsEdited) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.OnlyTheLeaderCanChange));
            CancelClubManagement();
        }
    }

    void Ask(string question, Action then)
    {
        if (insists) then();
        else
        {
            PopupManager.Instant.AddMsgBoxOkCancel(
                then, () => insists = Keys.WentDown(Key.Escape), Texts.Get(question), Wording.YES, Wording.NO, instantCallback: true)
                ?.AcceptButton.Kind = ButtonKind.Danger;
        }
    }

    Vector2 PlaceOf(Controller page) => PlaceOf(Array.IndexOf(pages, page));

    static Vector2 PlaceOf(int page) => new(-Screen.UnitsWide * page, 0f);
}
