// Dormant until there are more options than fit into the pop-up. Those for power bar and cue have no effect yet; one for chats is missing.
namespace Felthaven.Game.Dormant;

/// <summary>An options menu that fills the screen, with more switches than the pop-up.</summary>
[Menu("Places/FullScreenMenu/OptionsMenu")]
sealed class OptionsMenuAniController : MenuController
{
    const int Half = 600, ButtonWide = 172;
    /// <summary>
    /// Middle of each column, measured from the centre. Planes 600 wide at -308 and 308 reach from
    /// -608 to -8 and from 8 to 608, which leaves a gap of 16, so this has to change together with
    /// Half.
    /// </summary>
    const float Beside = 308f, RowHigh = 84f;

    /// <summary>
    /// The order here is the order of the rows, while Option is the index into the model's
    /// SliderStates. The two can differ, so a row number must not be used to look up a state.
    /// </summary>
    readonly (string Text, int Option)[] sliders =
    [
        .. OptionSwitches.Shown.Select(static option => (OptionSwitches.options[option].Text, option)),
        (Say.FriendsMayInviteMe, OptionsMenuModel.Invitations),
    ];

    readonly Switch[] sliderSwitches, toggles;
    readonly Tabs sensitivity = new(Say.SlowCue, Say.Medium, Say.FastCue) { Chosen = OptionsMenuModel.SetSensitivity };
    readonly Label version = new("", TextStyles.Detail) { Name = "Version", Pivot = Pivot.Right, At = new(608f, 314f) };
    /// <summary>
    /// Works is asked again at each InitData and decides whether the button is on, so a sign-in
    /// since the last time counts.
    /// </summary>
    readonly (MenuButton Button, Func<bool> Works)[] ways =
    [
        (Way(Say.TermsOfUse, ReferenceManager.ShowTermsPopup), static () => true),
        (Way(Say.WriteToUs, OptionsMenu_GlobalController.WriteToUs), static () => PlayerSetting.SupportAddress != ""),
        (Way(Say.OurPageInTheNetwork, OpenMakersPage), static () => PAM.Instant.MakersPageURL != ""),
        (Way(Say.Update, static () => Stage.Links.Open(PlayerSetting.GetMarketUrl())), static () => NetData.Instant.CanUpdate),
        (Way(Say.SignOut, OptionsMenu_GlobalController.AskToSignOut), static () => FacebookPlatform.Instant.IsLoggedIn),
        (Way(Say.DeleteAccount, OptionsMenu_GlobalController.AskToDelete, ButtonKind.Danger), static () => true),
    ];

    public OptionsMenuAniController()
    {
        sliderSwitches =
        [
            .. sliders.Select(static slider => new Switch { Name = $"Slider {slider.Option}", Changed = on => Slide(slider.Option, on) }),
        ];
        toggles =
        [
            .. Enumerable.Range(0, 3).Select(static toggle =>
                new Switch { Name = $"Toggle {toggle}", Changed = on => Model.SetToggle(toggle, on) }),
        ];
        Window =
        [
            new TitleBar(Say.Options) { Back = HideView }, version,
            new InkPlane(Half, 584) { At = new(-Beside, -36f) },
            .. sliders.SelectMany((slider, row) => Row(slider.Text, sliderSwitches[row], -Beside, 194f - 92f * row)),
            new InkPlane(Half, 368) { At = new(Beside, 72f) },
            .. Row(Say.PowerBarOnTheLeft, toggles[0], Beside, 198f),
            .. Row(Say.UprightPowerBar, toggles[1], Beside, 198f - RowHigh),
            .. Row(Say.PlayAgainstAnyone, toggles[2], Beside, 198f - 2f * RowHigh),
            .. Row(Say.HowFastTheCueTurns, sensitivity, Beside, 198f - 3f * RowHigh),
            new InkPlane(Half, 200) { At = new(Beside, -228f) },
            .. ways.Select(static way => way.Button),
        ];
    }

    static OptionsMenuModel Model => OptionsMenuModel.Instant;

    protected override void InitData()
    {
        // Comes first: the switches below are filled from SliderStates, and Slide compares with
        // the same array to tell a mere display from a change.
        Model.LoadSettings();
        for (int i = 0; i < sliders.Length; i++) sliderSwitches[i].Value = Model.SliderStates[sliders[i].Option];
        for (int i = 0; i < toggles.Length; i++) toggles[i].Value = Model.ToggleStates[i];
        sensitivity.Index = Model.CueSensitivity;
        version.Text = Say.Version(PlayerSetting.MajorVersion, PlayerSetting.MinorVersion, PlayerSetting.RevisionVersion);
        foreach ((MenuButton button, Func<bool> works) in ways) button.On = works();
        // Only buttons that are on get a place, in the order of ways, so one that is off leaves no
        // hole. This has to follow the loop that sets On.
        MenuButton[] open = [.. ways.Select(static way => way.Button).Where(static button => button.On)];
        // Three to a row, rows 80 apart, with the block centred on -228: up to three buttons share
        // one row at -228, four to six take rows at -188 and -268. An incomplete row fills from
        // the left.
        for (int i = 0; i < open.Length; i++)
            open[i].At = new(Beside + (ButtonWide + Space.Gap) * (i % 3 - 1), -228f + 40f * ((open.Length - 1) / 3) - 80f * (i / 3));
    }

    protected override void ResetData() => Model.Keep();

    /// <summary>Also called when the menu shows the saved options, which must not apply them again.</summary>
    static void Slide(int option, bool on)
    {
        if (Model.SliderStates[option] != on) Model.SetSlider(option, on);
    }

    static SceneObject[] Row(string text, Widget value, float middle, float y)
    {
        // Leaves a margin of 28 on both sides: 600 / 2 - 28 = 272, so in the left column the label
        // starts at -580 and the switch ends at -36.
        const float Inside = Half / 2f - 28f;
        value.Pivot = Pivot.Right;
        value.At = new(middle + Inside, y);
        return [new Label("", TextStyles.Name) { Key = text, Pivot = Pivot.Left, At = new(middle - Inside, y) }, value];
    }

    static void OpenMakersPage() => Stage.Links.Open(PAM.Instant.MakersPageURL);

    /// <summary>
    /// Static because the initializer of ways calls it, and field initializers can't use instance
    /// members.
    /// </summary>
    static MenuButton Way(string text, Action open, ButtonKind kind = ButtonKind.Secondary) =>
        new(text, kind) { Name = text, Width = ButtonWide, Clicked = open };
}
