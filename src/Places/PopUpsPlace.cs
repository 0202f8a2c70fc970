/*
 * Lays a grid of small buttons over a running table scene, where each button calls up one kind of
 * message box, toast, banner or blocking screen through PopupManager. The three public entry
 * points differ only in the actions they hand to the private Build. That method assembles the
 * table and the interface, and OnStart then runs those actions in the order given. The same static
 * methods serve as start actions and as button handlers, while those that need a timer or a button
 * of the place itself are instance methods.
 */
namespace Felthaven.Game.Places;

/// <summary>Message boxes, toasts, banners and the loading screen, over a table on which balls roll.</summary>
sealed class PopUpsPlace : Component
{
    const string Scenery = "Ball";
    const float Left = 100f;
    const float Top = 8f;
    const int Columns = 7;

    readonly MenuButton fading = new("Fades", size: ButtonSize.Small);
    readonly MenuButton locked = new("Locks for 0.7 s", size: ButtonSize.Small);
    readonly Action[] atStart;
    int clicks;

    PopUpsPlace(params Action[] atStart)
    {
        this.atStart = atStart;
        fading.Button.Clicked += FadeOut;
        locked.Button.Clicked += Lock;
    }

    /// <summary>
    /// Looked up at each use, so no manager from an earlier scene is kept.
    /// </summary>
    static PopupManager Manager => PopupManager.Instant;

    [Place("popups", "message boxes, toasts and banners over a running scene")]
    public static SceneObject Build() => Build(Toast, Message, Question);

    [Place("popups-banners", "banners and the update notice over a running scene")]
    public static SceneObject BuildWithBanners() => Build(Update, Race, Mail);

    [Place("popups-loading", "the loading screen over a running scene")]
    public static SceneObject BuildLoading() => Build(Loading);

    static SceneObject Build(params Action[] atStart)
    {
        SceneObject scene = TablePlace.Build();
        // This must happen before the interface joins the scene. The loop moves the children
        // present now, and would otherwise move the interface to the table's layer too, where the
        // table's camera draws.
        foreach (SceneObject thing in scene.Children) thing.SetLayerBelow(Layers.Number(Scenery));
        scene.GetInChildren<Camera>(inactiveToo: true)!.Layers = [Scenery];

        PopUpsPlace place = new(atStart) { Name = "Controls" };
        place.Children =
        [
            Opens("Message", Message), Opens("Question", Question), Opens("Update", Update), Opens("Toast", Toast),
            Opens("Loading", Loading), Opens("Blocked for 2 s", place.Block), Opens("Announcement", Announce), Opens("Race", Race),
            Opens("Club battle", ClubBattle), Opens("Mail", Mail), place.fading, place.locked, Opens("Next league", NextLeague),
        ];
        // The integer division gives the row and the remainder the column. Button 8 lands in
        // column 1 of row 1, at x = 100 + 156 = 256 and y = 8 + 48 = 56. A width of 142 in steps
        // of 156 leaves a gap of 14.
        for (int i = 0; i < place.Children.Count; i++)
        {
            place.Children[i].Get<Widget>()!.Width = 142;
            place.Children[i].Get<Widget>()!.TopLeft = (Left + i % Columns * 156f, Top + i / Columns * 48f);
        }

        InterfaceRoot root = InterfaceRoot.WithCamera("Interface");
        root.Children = [new Panel { Children = [new Anchor(Pivot.TopLeft) { Children = [place] }] }];
        scene.Children = [root];
        return scene;
    }

    protected override void OnStart()
    {
        foreach (Action open in atStart) open();
    }

    static MenuButton Opens(string name, Action open) => new(name, size: ButtonSize.Small) { Clicked = open };

    static void Message() => Manager.AddMsgBoxOk(Toast, Texts.Get(Say.TheGameDataCouldNotBeLoaded), Wording.OK);

    static void Question()
    {
        GenericPopup? box = Manager.AddMsgBoxOkCancel(
            Toast, null, Texts.Get(Say.LeaveThisMatchItCounts), Texts.Get(Say.LeaveMatch), Texts.Get(Say.StayInMatch));
        // The manager may return no box, and then there is no button to colour.
        if (box != null) box.AcceptButton.Kind = ButtonKind.Danger;
    }

    static void Update() => Manager.AddUpdateMsgBoxOk(null, Texts.Get(Say.ANewVersionIsReadyPlease));

    static void Toast() => Manager.AddToastMsg(null, Texts.Get(Say.TheConnectionIsWeakTryingAgain));

    static void Loading()
    {
        Manager.AddLoadingScreen(blockInput: true);
        // The timer runs on the manager because this method is static and has no component of its
        // own.
        Manager.CallLater(Manager.HideLoadingScreen, 3f);
    }

    void Block()
    {
        Manager.BlockInput();
        // With input blocked no button can be pressed to end the block, so a timer has to do it.
        CallLater(Manager.AllowInput, 2f);
    }

    static void Announce() => Manager.AddAnnouncementMsg(Texts.Get(Say.ThankYouYourGift));

    static void Race() => Manager.AddRaceAnnouncementMsg();

    static void ClubBattle() => Manager.AddClubBattleAnnouncementMsg();

    static void NextLeague() => GlobalUIRoot.Instant!.objCenterAnchor.Children =
    [
        new NextLeagueToast("Harbour Sharks", SpriteNames.ClubEmblemSprite(1003), Texts.Get(Say.PlatinumLeague)),
    ];

    static void Mail() => Manager.AddNewPostPopup();

    void FadeOut()
    {
        fading.Button.FadeOut();
        CallLater(fading.Button.FadeIn, 1f);
    }

    void Lock()
    {
        // The current button is the one whose click is being handled, so this method relies on
        // being called from a click.
        UIButtonX.current!.TempDisable();
        locked.Text = $"Locks ({++clicks})";
    }
}
