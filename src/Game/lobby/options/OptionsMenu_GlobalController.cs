/*
 * Builds the options popup in its constructor and brings it up to date in InitData, which first
 * decides what is visible and then lets Arrange place the buttons that are left. Switch changes
 * are stored by ResetData, while a new language is stored as soon as its texts have loaded, and
 * leads back to the title scene once the player has confirmed a notice. Signing out and deleting
 * the account both pass through Ask, so neither starts before the player agrees.
 */
namespace Felthaven.Game.Lobby.Options;

/// <summary>The menu for options: switches, the language, and buttons that lead elsewhere.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/OptionMenuPopup")]
sealed partial class OptionsMenu_GlobalController : PopupController
{
    const string LanguageKey = "PlayerLang";

    readonly OptionSwitches switches = new() { At = new(-258f, 4f) };
    readonly Label version = new("", TextStyles.Detail.OnChalk()) { Name = "Version", Pivot = Pivot.Left, At = new(32f, -242f) };
    readonly MenuButton update = new(Say.Update, ButtonKind.Primary, ButtonSize.Large)
    {
        Name = "Update",
        Width = 220,
        At = new(378f, -242f),
    };
    readonly SceneObject languages = new("Language");

    /// <summary>Each language is written in its own words, so that players find theirs even if they can't read the others.</summary>
    readonly DropDownField language = new(
        onChalk: true, [.. GameLanguage.Offered(Texts.Language, AppInstance.AskedLanguage).Select(static language => language.NativeName)])
    {
        Size = (456, 52),
        At = new(260f, 152f),
    };
    readonly SceneObject buttons = new("Ways");
    readonly MenuButton signOut, write, fill, delete;
    /// <summary>
    /// The order here is the order on screen. The delete button is left out, since Arrange places
    /// it after the others.
    /// </summary>
    readonly MenuButton[] ways;

    public OptionsMenu_GlobalController()
    {
        languages.Children =
        [
            new Label("", TextStyles.Detail.OnChalk()) { Key = Say.Language, Pivot = Pivot.Left, At = new(32f, 192f) },
            language,
        ];
        // The field deals in native names, so the chosen one is turned back into the name that
        // LoadLanguage takes. ShowLanguage follows in any case: if loading failed, the field
        // returns to the language still in use.
        language.Chosen = own =>
        {
            ChangeLanguageValue(GameLanguage.All.First(language => language.NativeName == own).Name);
            ShowLanguage();
        };
        update.Clicked = static () => Stage.Links.Open(PlayerSetting.GetMarketUrl());
        write = Way("icon_letter", Say.WriteToUs, WriteToUs);
        fill = Way("icon_screen", Say.FullScreen, static () => Screen.Fill?.Invoke());
        signOut = Way("icon_leave", Say.SignOut, AskToSignOut);
        delete = Way("icon_trash", Say.DeleteAccount, AskToDelete, ButtonKind.DangerOnChalk);
        ways =
        [
            Way("icon_book", Say.Guide, ReferenceManager.ShowGuideMenuPopup),
            Way("icon_page", Say.TermsOfUse, ReferenceManager.ShowTermsPopup),
            fill, write, signOut,
        ];
        buttons.Children = [.. ways, delete];
        Window =
        [
            new PopUpPlane(1056, 608),
            switches,
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.Options, Pivot = Pivot.Left, At = new(32f, 248f) },
            buttons,
            new Slab(new PlaneStyle { Face = Palette.ChalkControl }, 456, 2) { At = new(260f, -161f) },
            new Label("", TextStyles.Detail.OnChalk()) { Key = Say.PullWithTheRightButton, Pivot = Pivot.Left, At = new(32f, -186f) },
            new Label("", TextStyles.Detail.OnChalk()) { Key = Say.AimFinelyWithTheWheel, Pivot = Pivot.Left, At = new(32f, -214f) },
            version,
            update,
            languages,
            new IconButton("icon_close") { Name = "Close", At = new(524f, 300f), Clicked = HideView },
        ];
    }

    protected override void InitData()
    {
        switches.Refresh();
        MenuLink.Refresh(Object);
        version.Text = Say.Version(PlayerSetting.MajorVersion, PlayerSetting.MinorVersion, PlayerSetting.RevisionVersion);
        // These flags follow the present state, such as a missing full screen function, an empty
        // support address or no Facebook login. Arrange reads them, so they must be set before it
        // runs.
        update.On = NetData.Instant.CanUpdate;
        fill.On = Screen.Fill != null;
        write.On = PlayerSetting.SupportAddress != "";
        signOut.On = FacebookPlatform.Instant.IsLoggedIn;
        languages.On = PAM.Instant.isLanguageSelectEnable;
        Arrange();
        // Without the language field, the buttons move up by 84 into its room: the first row goes
        // from 50 to 134.
        buttons.Position = new Vector3(0f, languages.On ? 0f : 84f, 0f);
        ShowLanguage();
    }

    protected override void ResetData() => OptionSwitches.Save();

    [Hears(nameof(ReferenceManager.OpenOptionMenu))] void Open() => ShowView();

    void ShowLanguage() => language.Value = GameLanguage.Named(Texts.Language).NativeName;

    /// <summary>Places the visible buttons, two in a row. The one that deletes the account stands apart.</summary>
    void Arrange()
    {
        int place = 0;
        foreach (MenuButton way in ways)
        {
            // The place advances only for visible buttons, so a hidden one leaves no gap. The
            // column is worked out before place++ takes effect: places 0 and 1 share the row at
            // 50, places 2 and 3 the one at -18.
            if (way.On) way.At = new Vector2(142f + 236f * (place % 2), 50f - 68f * (place++ / 2));
        }

        // Adding 1 rounds a half-filled row up. With three or four visible buttons the result is
        // row 2, at -118: that is 100 below the last row instead of the usual 68.
        delete.At = new Vector2(142f, 18f - 68f * ((place + 1) / 2));
    }

    static MenuButton Way(string icon, string text, Action open, ButtonKind kind = ButtonKind.OnChalk) => new(text, kind)
    {
        Name = icon,
        Icon = icon,
        IconColour = ButtonLook.Of(kind, ButtonSize.Medium).Text.Colour,
        IsListed = true,
        Width = 220,
        Clicked = open,
        With = [new MenuLink(open)],
    };

    /// <summary>
    /// Only OK gets an action; cancelling has none. If no box is returned, the colouring of its
    /// button is skipped.
    /// </summary>
    static void Ask(string question, Action then) =>
        PopupManager.Instant.AddMsgBoxOkCancel(then, null, Texts.Get(question), Texts.Get(Say.OkToQuestion), Texts.Get(Say.CancelQuestion))
            ?.AcceptButton.Kind = ButtonKind.Danger;

    /// <summary>
    /// Agreeing also closes the game, so the logout has to come before the quit.
    /// </summary>
    internal static void AskToSignOut() => Ask(Say.SignOutOfTheSocialNetwork, static () =>
    {
        FacebookPlatform.Instant.Logout();
        Stage.Quit();
    });

    internal static void AskToDelete() => Ask(Say.DeleteYourAccountEverythingYouOwn, NetworkSession.Instant.On_rq_unregist_account);

    /// <summary>
    /// Both texts are escaped because a nickname or translation may hold characters that have a
    /// meaning in a mailto address: a plain &amp; would end the body early, whereas %26 stays part
    /// of it.
    /// </summary>
    internal static void WriteToUs()
    {
        ProfileAccount player = NetData.Instant.AccountProfile.account;
        string subject = Uri.EscapeDataString(Texts.Get(Say.FelthavenAQuestion));
        string body = Uri.EscapeDataString(Say.PlayerWhatCanWeDo(player.userID, player.nickName));
        Stage.Links.Open($"mailto:{PlayerSetting.SupportAddress}?subject={subject}&body={body}");
    }

    static void ChangeLanguageValue(string chosen)
    {
        // Choosing the current language does nothing, and one that fails to load is never stored.
        if (chosen == Texts.Language || !AppInstance.LoadLanguage(chosen)) return;
        PrefsX.SetString(LanguageKey, chosen);
        PrefsX.Save();
        PopupManager.Instant.AddMsgBoxOk(BeginAnew, Texts.Get(Say.TheGameStartsAgain), Texts.Get(Say.Ok));
    }

    static void BeginAnew()
    {
        ResourceManager.Instant.MakeAnew();
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
    }
}
