/*
 * Covers the options: what a switch changes at once, what is stored when a menu closes, and how
 * languages, house rules and account buttons behave. Open brings up the small menu, while the
 * place "options-all" shows the large one. Tests of storage put Restart between writing and
 * reading, so that the values have to come from what was kept. Tests of languages use BeginAnew to
 * go through the title and back to the options.
 */
namespace Felthaven.Game.Tests.Lobby;

public sealed class OptionsTests : GameTest
{
    const string SignOut = "icon_leave", DeleteAccount = "icon_trash";

    readonly Hand hand = new();

    /// <summary>
    /// Any active pop-up counts, not just the options, which is why Open looks for a switch as
    /// well.
    /// </summary>
    static bool IsOpen => BackButtonManager.Instant.ActivePopups.Count > 0;

    [Fact]
    public void A_switch_counts_at_once_and_is_kept_when_the_menu_closes()
    {
        Open();
        hand.Press("Switch 1");
        Assert.False(NetData.Instant.Option.BGSoundOn);
        hand.Press("Switch 1");
        hand.Press("Switch 0");
        // A desktop can't vibrate, so it has no switch for that.
        Assert.Null(hand.Find("Switch 2"));
        // The option has already changed in memory, but nothing is stored before the menu closes.
        Assert.Empty(PrefsX.GetBoolArray("GlobalOption"));
        hand.Hit(Key.Escape);
        hand.Until("it has closed", static () => !IsOpen, 1);
        Restart();
        Open();
        // Index 0 is the sound, pressed once and therefore off. Index 1 is the music, pressed
        // twice and therefore on again.
        Assert.Equal([false, true, true, true, true], NetData.Instant.optionStates);
        Assert.Equal((true, false), (NetData.Instant.Option.BGSoundOn, NetData.Instant.Option.SoundOn));
    }

    [Fact]
    public void The_back_key_folds_the_list_of_languages_before_it_closes_the_menu()
    {
        PAM.ParseConfigText("LANGUAGE_SELECT_ENABLE\t1");
        Open();
        hand.PressAt(Hand.OnScreen(Stage.Find("Value")!, default));
        Assert.NotNull(hand.Find("Español"));
        // The first Escape may only fold the list. Losing the whole menu here would fail the check
        // of IsOpen.
        hand.Hit(Key.Escape);
        hand.Run(1);
        Assert.Null(hand.Find("Español"));
        Assert.True(IsOpen);
        hand.Hit(Key.Escape);
        hand.Until("it has closed", static () => !IsOpen, 1);
    }

    [Fact]
    public void Options_that_only_the_large_menu_has_are_stored_as_well()
    {
        Open();
        OptionsMenuModel menu = OptionsMenuModel.Instant;
        // The model is used directly here, without the large menu on the screen.
        menu.LoadSettings();
        Assert.Equal((true, true), (menu.SliderStates[OptionsMenuModel.Invitations], NetData.Instant.Option.FriendMatchAll));
        menu.SetSlider(1, false);
        menu.SetSlider(OptionsMenuModel.Invitations, false);
        menu.SetToggle(0, true);
        OptionsMenuModel.SetSensitivity(2);
        menu.Keep();
        Restart();
        Open();
        // Fetched again after the restart, so that the check doesn't rest on the object that was
        // changed above.
        menu = OptionsMenuModel.Instant;
        menu.LoadSettings();
        Assert.Equal((false, false, true, 2), (
            menu.SliderStates[1], menu.SliderStates[OptionsMenuModel.Invitations],
            NetData.Instant.Option.PowerBarLeft, menu.CueSensitivity));
    }

    [Fact]
    public void On_the_large_menu_each_switch_stands_for_its_option()
    {
        OpenPlace("options-all");
        hand.Until("it is open", () => hand.Find("Slider 6") != null, 3);
        hand.Run(0.5);
        hand.Press("Slider 1");
        hand.Press("Slider 6");
        hand.Press("Toggle 0");
        hand.Press(Say.FastCue);
        GameOption option = NetData.Instant.Option;
        // Options that weren't pressed are compared too, so a switch that is tied to its
        // neighbour's option fails as well.
        Assert.Equal((true, false, true, false), (option.SoundOn, option.BGSoundOn, option.VibrationOn, option.GameFriendAddOn));
        Assert.Equal((false, true, true, 2), (option.PowerBarLeft, option.PowerBarVertical, option.FriendMatchAll, option.CueSensitivity));
        hand.Press("Back");
        // Leaving with Back stores the toggles. The first entry agrees with PowerBarLeft above.
        Assert.Equal([false, true, true], PrefsX.GetBoolArray(UIDefine.ToggleOptionStates));
    }

    [Fact]
    public void The_large_menu_asks_before_it_signs_out_of_the_social_network()
    {
        OpenPlace("options-all");
        hand.Until("it is open", () => hand.Find(Say.SignOut) != null, 3);
        hand.Run(0.5);
        hand.Press(Say.SignOut);
        hand.Until("a box asks", () => hand.Find(Say.OkToQuestion) != null, 1);
        // The box can be found before it has finished opening, so the press waits.
        hand.Run(0.5);
        hand.Press(Say.OkToQuestion);
        hand.Run(0.5);
        Assert.False(FacebookPlatform.Instant.IsLoggedIn);
    }

    [Fact]
    public void Another_language_begins_with_a_new_start()
    {
        AddResource("BPConfig.txt", "LANGUAGE_SELECT_ENABLE\t1\r\n");
        AddResource("Table/Spanish.txt", "70001001\tOpciones\r\n70001002\tCambiar de taco\r\n");
        Open();
        // The server has sent newer texts than those that came with the game, but not all of them.
        GlobalGameData.Instant.PatchLanguages = [new("Spanish", System.Text.Encoding.UTF8.GetBytes("70001001\tTus opciones\n"))];
        hand.PressAt(Hand.OnScreen(Stage.Find("Value")!, default));
        // There is no file with Portuguese texts, so the language stays.
        hand.Press("Português");
        Assert.Equal("English", AppInstance.Language);
        hand.PressAt(Hand.OnScreen(Stage.Find("Value")!, default));
        hand.Press("Español");
        hand.Until("a message box opens", static () => BackButtonManager.Instant.GlobalPopups.Count == 1, 1);
        // The first text is in both sources, and the server's newer one wins. The second is
        // missing from the server's texts and comes from the file.
        Assert.Equal(
            ("Spanish", "Tus opciones", "Cambiar de taco"), (AppInstance.Language, Texts.Get(Say.Options), Texts.Get(Say.ChangeCue)));
        BeginAnew();
        hand.Until("the menus have learnt it", () => hand.Sees("Tus opciones"), 1);
    }

    [Fact]
    public void A_language_that_was_asked_for_at_the_start_can_be_changed_and_chosen_again()
    {
        AddResource("BPConfig.txt", "LANGUAGE_SELECT_ENABLE\t1\r\n");
        AddResource("Table/English.txt", "70001001\tOptions\r\n");
        AddResource("Table/Spanish.txt", "70001001\tOpciones\r\n");
        AppInstance.AskedLanguage = "Spanish";
        try
        {
            AppInstance.LoadLanguage("Spanish");
            Open();
            // The first round leaves the language asked for at the start, and the second returns
            // to it. Each round presses the current language to unfold the list, then the other
            // one.
            foreach ((string before, string after, string options) in new[]
            {
                ("Español", "English", "Options"), ("English", "Español", "Opciones"),
            })
            {
                hand.Press(before);
                hand.Press(after);
                Assert.Equal(options, Texts.Get(Say.Options));
                BeginAnew();
                hand.Until("the options have opened", () => hand.Find(after) != null, 1);
            }
        }
        finally
        {
            // This is static and would outlive the test, so it is cleared even when a check fails.
            AppInstance.AskedLanguage = null;
        }
    }

    [Fact]
    public void House_rules_speak_the_players_language_as_far_as_they_are_translated()
    {
        AddResource("English_Policy.html", "<p>Rules</p>");
        AddResource("English_Term.html", "<p>Data</p>");
        AddResource("Spanish_Policy.html", "<p>Reglas</p>");
        // Sets the language without any texts of its own, as only the choice of the house rules'
        // files matters here.
        Texts.Load(new("Spanish", []));
        Open();
        ReferenceManager.ShowTermsPopup();
        hand.Until("the rules are Spanish", () => hand.Sees("Reglas"), 1);
        hand.Run(0.5);
        hand.Press(Say.YourData);
        // There is no Spanish file for this part, so the English one has to step in.
        hand.Until("the rest is English", () => hand.Sees("Data"), 1);
    }

    [Fact]
    public void A_guest_cannot_sign_out_and_is_asked_before_all_is_deleted()
    {
        Open();
        Assert.Null(hand.Find(SignOut));
        hand.Press(DeleteAccount);
        // The box is left unanswered: the test only shows that one press isn't enough to delete.
        hand.Until("a box asks", static () => BackButtonManager.Instant.GlobalPopups.Count == 1, 1);
    }

    /// <summary>Closes the box, which restarts the game from the title, and opens the options again.</summary>
    void BeginAnew()
    {
        // Gives the message box time to finish opening before it is closed.
        hand.Run(0.5);
        BackButtonManager.Instant.CloseLatestUI();
        hand.Until("the title opens", static () => Stage.Scenes.Current == "TitleScene", 1);
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        // There may be no manager while the scenes change, and null then simply counts as not
        // ready.
        hand.Until("there is a lobby again", static () => UIControllerManager.Instant?.isReady == true, 1);
        ReferenceManager.ShowOptionMenu();
    }

    void Open()
    {
        // A place that can't be opened fails right here instead of as a timeout below.
        Assert.True(Felthaven.Game.Places.Places.Open("options"));
        hand.Until("the options are open", () => IsOpen && hand.Find("Switch 0") != null, 3);
        hand.Run(0.5);
    }
}
