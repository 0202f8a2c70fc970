/*
 * Opens the built menus one after another and checks what they must have in common: they work
 * without data, show no untranslated words, close fully and react properly to Enter. The tests
 * open the lobby first and then walk through ResourceManager's list of built menus. The menus
 * share one stage, so each is hidden again before the next is shown.
 */
using System.Text.RegularExpressions;

namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>Checks that every menu of the game has to pass.</summary>
public sealed partial class EveryMenuTests : LobbyTest
{
    protected override bool HasTheGamesMenus => true;

    /// <summary>Menus open without data if the server is slow, or if the player returns from another menu.</summary>
    [Fact]
    public void Every_menu_opens_without_data_and_closes_without_a_trace()
    {
        OpenLobby();
        // With an empty list the loop below would check nothing and still pass.
        Assert.NotEmpty(ResourceManager.Instant.BuiltMenus);
        using Hand hand = new();
        foreach (PreloadUnitAtomic made in ResourceManager.Instant.BuiltMenus)
        {
            Controller menu = made.obj.Get<Controller>()!;
            menu.ShowView();
            hand.Run(1);
            Assert.True(menu.IsActive, $"{made.path} isn't open.");
            // No language is loaded here, so translated texts are shown as numbers. Only the names of languages needn't be translated.
            foreach (Label label in made.obj.GetAllInChildren<Label>(inactiveToo: true))
            {
                string text = label.Writing.PlainText;
                Assert.False(
                    Word().IsMatch(text) && !GameLanguage.All.Any(language => language.NativeName == text),
                    $"{made.path} says \"{text}\" in every language. Give it a line in content/texts, and use its name in Say.");
            }

            menu.HideView();
            hand.Run(1);
            Assert.False(menu.On, $"{made.path} is still on the screen.");
            // Checked after each menu, so the message names the one that caused the error.
            Assert.True(Errors.Count == 0, $"{made.path}: {string.Join('\n', Errors)}");
        }
    }

    /// <summary>Where the player writes something, Enter sends that instead.</summary>
    [Fact]
    public void Enter_presses_the_OK_of_every_pop_up_that_the_player_has_had_time_to_read()
    {
        OpenLobby();
        using Hand hand = new();
        List<string> closed = [];
        foreach (PreloadUnitAtomic made in ResourceManager.Instant.BuiltMenus)
        {
            if (made.obj.Get<Controller>() is not ClosableController menu || made.obj.GetAllInChildren<TextInput>(inactiveToo: true).Any())
                continue;
            // Inactive buttons count here, since this only picks the candidates. What can really
            // be pressed is decided once the menu is open.
            if (!made.obj.GetAllInChildren<MenuButton>(inactiveToo: true).Any(static button => button.Text is Say.Ok or Say.Collect))
                continue;
            // The pop-up before may have led to this one.
            menu.HideView();
            hand.Run(1);
            menu.ShowView();
            // Enter comes too early after 0.3 seconds and must be ignored. After 0.6 more it has
            // to work.
            hand.Run(0.3);
            hand.Hit(Key.Enter);
            Assert.True(menu.IsActive, $"Enter closes {made.path} before it is read.");
            hand.Run(0.6);
            // This is worked out before Enter is pressed, because a closed pop-up is no longer
            // among the active ones. Two usable OK or Collect buttons would leave it open which
            // one Enter means, so exactly one is required.
            bool isMessage = BackButtonManager.Instant.ActivePopups.Contains(menu) && made.obj.GetAllInChildren<MenuButton>()
                .Count(static button => button is { Usable: true, Text: Say.Ok or Say.Collect }) == 1;
            if (isMessage) hand.Hit(Key.Enter);
            // A message must be closed by now. Other menus got no second Enter and must still be
            // open.
            Assert.True(menu.IsActive != isMessage, $"Enter doesn't press the OK of {made.path}. Is it the MainButton?");
            if (isMessage) closed.Add(menu.Name);
            menu.HideView();
            hand.Run(1);
        }

        // If no pop-up counted as a message, the loop would pass without having tested the key.
        // One known name rules that out.
        Assert.Contains("LevelUpPopup", closed);
    }

    [Fact]
    public void Enter_closes_a_pop_up_that_is_only_read()
    {
        OpenLobby();
        using Hand hand = new();
        ClosableController news = ResourceManager.Instant.BuiltMenus.Select(static made => made.obj.Get<Controller>())
            .OfType<ClosableController>().First(static menu => menu.IsOnlyRead);
        news.ShowView();
        hand.Run(2);
        hand.Hit(Key.Enter);
        Assert.False(news.IsActive);
    }

    /// <summary>
    /// Two letters in a row count as a word, so numbers and single letters such as the x before an
    /// amount are allowed.
    /// </summary>
    [GeneratedRegex(@"\p{L}{2}")]
    private static partial Regex Word();
}
