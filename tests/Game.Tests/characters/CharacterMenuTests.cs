/*
 * Presses the buttons of the character menu with a Hand and plays the server by calling the
 * handlers of NetworkEvent directly. The constructor loads three characters, puts Wren in the team
 * and opens the menu, so each test starts from there. A press only sends a wish and shows the
 * loading screen; Answer then delivers the server's decision, and the test looks at the buttons,
 * the team and the messages. Time passes only through the hand, which is how a silent server is
 * imitated.
 */
using Felthaven.Game.Collection;

namespace Felthaven.Game.Tests.Characters;

/// <summary>The player chooses the team in a menu, but it only changes once the server has agreed.</summary>
public sealed class CharacterMenuTests : GameTest
{
    /// <summary>
    /// The numbers serve as both serial and index of a character, so the same one finds its button,
    /// its place in the team and its row in the tables.
    /// </summary>
    const int Wren = 3100, Cuby = 3101, Lee = 3102;
    const string Add = Say.AddToTeam, Remove = Say.RemoveFromTeam, HowToGet = Say.HowToGet, GaveUp = Say.TheServerDoesntAnswerPleaseTry;

    readonly Hand hand = new();

    public CharacterMenuTests()
    {
        OpenPlace("home");
        hand.Run(1);
        PrefsX.SetBool("CharTutorialClear", true);
        LoadCharacters();
        // A team has three places, and 0 marks an empty one.
        Server.Call_rs_equip_info(new rs_equip_info { charSerial = [Wren, 0, 0] });
        ReferenceManager.ShowOpenMyCharacterMenu();
        hand.Run(0.5);
    }

    static NetworkEvent Server => NetworkSession.Instant.NetworkEvent;

    /// <summary>Lee is missing, though all of his pieces are there: that doesn't change what his button says.</summary>
    static void LoadCharacters() => Server.Call_rs_char_load(new rs_char_load
    {
        charSerial = [Wren, Cuby, Lee],
        charIndex = [Wren, Cuby, Lee],
        charLevel = [2, 5, 0],
        pieceCount = [1, 4, 4],
    });

    [Fact]
    public void The_team_changes_when_the_server_agrees_and_only_then()
    {
        Assert.Equal((Remove, Add, HowToGet), (ButtonOf(Wren), ButtonOf(Cuby), ButtonOf(Lee)));
        hand.Press($"Act {Cuby}");
        hand.Run(3);
        // After three seconds without an answer the wish is still open: the loading screen is on
        // and the team is unchanged.
        Assert.Equal((false, true), (IsInTeam(Cuby), IsWaiting));
        Answer(place: 1, Cuby);
        Assert.Equal((true, false, Remove), (IsInTeam(Cuby), IsWaiting, ButtonOf(Cuby)));
        // The same answer twice mustn't put Cuby in two places. Places count from 0, so place 1 is
        // the second.
        Answer(place: 1, Cuby);
        Assert.Equal([Wren, Cuby, 0], Team);

        // Without an answer the player may try again, and a late answer still counts.
        hand.Press($"Act {Cuby}");
        // Cuby is in the team now, so this press asks for his removal. When the answer stays out,
        // the screen has to go, the message has to appear and he has to remain.
        hand.Until("the game gives up", () => !IsWaiting && hand.Sees(GaveUp), 10);
        Assert.True(IsInTeam(Cuby));
        // Character 0 empties the place. This answer comes after the game has given up and must
        // still be obeyed.
        Answer(place: 1, 0);
        Assert.Equal((false, Add), (IsInTeam(Cuby), ButtonOf(Cuby)));
        hand.Run(10);
        Assert.False(hand.Sees(GaveUp));
    }

    [Fact]
    public void A_player_who_has_signed_in_again_doesnt_read_that_the_server_is_silent()
    {
        hand.Press($"Act {Cuby}");
        hand.Run(1);
        // The connection breaks, and the login after it brings the team.
        PopupManager.Instant.HideLoadingScreen();
        Server.Call_rs_equip_info(new rs_equip_info { charSerial = [Wren, Cuby, 0] });
        // The press is still unanswered, but its wait must have ended with the loading screen.
        // Otherwise the message would come up during these seconds, although the team has just
        // arrived.
        hand.Run(8);
        Assert.False(hand.Sees(GaveUp));
    }

    [Fact]
    public void A_character_that_has_just_come_is_marked_as_new()
    {
        Assert.False(hand.Sees(Say.New));
        Server.Call_rs_char_create(new rs_char_create { charSerial = Lee, charIndex = Lee, level = 1 });
        hand.Run(0.1);
        Assert.True(hand.Sees(Say.New));
        // On another server the player still lacks this character.
        PlayerSetting.Instant.UseServer("192.168.1.5", 20100, isEncrypted: true);
        PlayerSetting.Instant.MeetServer("another server's key", own: "", hasOwnAccounts: false, isCertain: true);
        // This load comes after the change of server and lists Lee at level 0 again, so the mark
        // from before mustn't survive it.
        LoadCharacters();
        hand.Run(0.1);
        Assert.False(hand.Sees(Say.New));
    }

    [Fact]
    public void A_missing_character_says_where_its_pieces_can_be_found()
    {
        hand.Press($"Act {Lee}");
        hand.Until("he is seen from near", () => hand.Sees(Say.Form.LookForThePieces), 1);
        hand.Run(0.3);
        hand.Press(Say.Ok);
        // One press has to close everything that the button opened, down to the last popup.
        hand.Until("the list is back", static () => BackButtonManager.Instant.ActivePopups.Count == 0, 1);
    }

    [Fact]
    public void A_suit_chosen_after_scrolling_far_down_the_list_shows_its_characters()
    {
        // Takes every character of the table at level 1, to make the list long enough for
        // scrolling.
        int[] all = [.. TableUtil.All<BS_CHAR_GLOBAL>().Select(static character => character.index)];
        Server.Call_rs_char_load(new rs_char_load
        {
            charSerial = [.. all.Select(static index => (long)index)],
            charIndex = [.. all],
            charLevel = [.. all.Select(static _ => 1)],
            pieceCount = [.. all.Select(static _ => 0)],
        });
        hand.Run(0.5);
        // Eight pulls of 1120 to the left move Wren out of the list's visible part, where her
        // button can't be found any more.
        for (int pull = 0; pull < 8; pull++) hand.Drag(new(1200f, 226f), new(80f, 226f));
        hand.Run(1);
        Assert.Null(hand.Find($"Act {Wren}"));
        // A single suit leaves a shorter list. If it kept the old scroll position, the view would
        // lie beyond its end and show nothing.
        hand.Press("1");
        hand.Run(0.5);
        Assert.NotNull(hand.Find($"Act {Wren}"));
    }

    [Fact]
    public void A_character_that_leaves_the_team_disappears_from_the_open_details_of_a_cue()
    {
        Answer(place: 1, Cuby);
        ReferenceManager.ShowCueDetaiFromCueData(LibraryCueModel.Instant.LibraryCueDatas[0][0]);
        hand.Until("he helps", () => hand.Find($"Helper {Cuby}") != null, 1);
        // The details stay open throughout, so they have to follow the team by themselves and not
        // only when they are opened.
        Answer(place: 1, 0);
        Assert.Null(hand.Find($"Helper {Cuby}"));
    }

    /// <summary>Two uses left of five have to be red, although 2f / 5f is slightly more than the double 0.4.</summary>
    [Theory]
    [InlineData(5, 52, 57, 0)]
    [InlineData(4, 41, 45, 0)]
    [InlineData(3, 31, 34, 1)]
    [InlineData(2, 20, 22, 2)]
    [InlineData(0, 1, 1, 2)]
    [InlineData(-1, 1, 1, 2)]
    public void A_bar_tells_how_often_a_skill_may_still_fire(int left, int onCard, int onPopup, int colour)
    {
        Colour[] colours = [Palette.GoodLight, Palette.One, Palette.RedLight];
        // The length is the share of uses left, rounded down but at least 1: 4 of 5 on 52 is 41.6
        // and gives 41, on 57 it is 45.6 and gives 45. None left, or even -1, still shows 1. The
        // colour column is a place in the list above.
        Assert.Equal((onCard, colours[colour]), SkillUses.Measure(left, 5, 52));
        Assert.Equal(onPopup, SkillUses.Measure(left, 5, 57).Length);
    }

    /// <summary>
    /// No loading screen at all counts as not waiting, just like one that is off.
    /// </summary>
    static bool IsWaiting => PopupManager.Instant.LoadingScreen is { On: true };

    static IEnumerable<long> Team => NetData.Instant.AccountProfile.account.equippedcharSerial;

    bool IsInTeam(int character) => hand.Find($"Team {character}") != null;

    /// <summary>
    /// Single fails if the button is missing or there twice, so this also checks that each
    /// character asked about has one card.
    /// </summary>
    string ButtonOf(int character) => Stage.FindAll<MenuButton>().Single(button => button.Name == $"Act {character}").Text;

    void Answer(int place, long character)
    {
        Server.Call_rs_char_equip(new rs_char_equip { equipSlot = place, charSerial = character });
        hand.Run(0.1);
    }
}
