namespace Felthaven.Game.Clubs;

/// <summary>
/// All about clubs, on four pages beside each other: founding one, finding one, the player's own, and for its leader how it is run. One is
/// seen at a time, and the row slides from one to the next.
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

    public ClubMenuController()
    {
        Title = "22000435";
        pages = [creation, noClub, myClub, management];
        for (int i = 0; i < pages.Length; i++) pages[i].At = -PlaceOf(i);
        current = noClub;
        row.Components = [slide];
        row.Children = [.. pages];
        Window = [row];
    }

    /// <summary>From a page's middle to its upper left corner, from where the design measures.</summary>
    public static Vector3 Corner { get; } = new(-Screen.UnitsWide / 2f, Screen.UnitsHigh / 2f, 0f);

    /// <summary>Middles of what stands on the pages, from that corner.</summary>
    public static Vector2 LeftCardPlace { get; } = new(236f, -392f);

    public static Vector2 RightCardPlace { get; } = new(1044f, -392f);

    public static Vector2 SheetPlace { get; } = new(852f, -392f);

    static bool HasClub => NetData.Instant.AccountProfile.account.guildSerial != 0;

    protected override void InitData()
    {
        current = HasClub ? myClub : noClub;
        slide.Enabled = false;
        row.Position = new(PlaceOf(current), 0f);
        current.ShowView();
    }

    public override void Unsubscribe()
    {
        slide.Finished.Remove(EndSlide);
        left = null;
        base.Unsubscribe();
    }

    /// <summary>From a page with something to lose on it the way leads back to the one before, and the player is asked.</summary>
    public override void HideView()
    {
        if (left != null) return;
        if (management.IsActive)
        {
            if (management.IsEdited) Ask("22000577", CancelClubManagement);
            else CancelClubManagement();
        }
        else if (creation.IsActive)
        {
            Ask("22000578", CancelClubCreation);
        }
        else
        {
            base.HideView();
        }
    }

    protected override void AfterMoveOut() => current.HideView();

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
        if (left != null || !from.IsActive) return;
        (left, current) = (from, to);
        TweenUtils.Set(slide, new Vector3(PlaceOf(from), 0f), new Vector3(PlaceOf(to), 0f), SlideTime, Curve.Linear);
        slide.Finished.AddOnce(EndSlide);
        to.ShowView();
    }

    void EndSlide()
    {
        left!.HideView();
        left = null;
        // The leader may have removed the player while the page was on its way.
        if (current == myClub && !HasClub) Slide(myClub, noClub);
    }

    static void Ask(string question, Action then) =>
        PopupManager.Instant.AddMsgBoxOkCancel(then, null, Texts.Get(question), Wording.YES, Wording.NO, instantCallback: true);

    Vector2 PlaceOf(Controller page) => PlaceOf(Array.IndexOf(pages, page));

    static Vector2 PlaceOf(int page) => new(-Screen.UnitsWide * page, 0f);
}
