/*
 * Checks that a running game keeps up with what changes, by comparing the words on its screens
 * with those shown after a restart or after the menu is opened again. The constructor brings one
 * player into the lobby; each test prepares her account and hands the change itself to Compare or
 * CompareOpenMenus. Compare reads all menus after a single change, restarts the client and reads
 * them once more. CompareOpenMenus instead repeats the change for each menu while that menu is
 * open, so its action must bear being run many times. Both expect no difference in either
 * direction.
 */
using System.Text.RegularExpressions;
using Felthaven.Server.Clubs;
using Felthaven.Server.Cues;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>A game that is open while something happens shows the same afterwards as a game that has just been started.</summary>
public sealed partial class OpenGameTests : TogetherTest
{
    const int HarbourLight = 1302;
    const string Ok = Say.Ok;

    /// <summary>
    /// Names that Seat.OpenMenu takes. The home screen has none, so the loops put an empty string
    /// in front, which makes 16 screens.
    /// </summary>
    static readonly string[] menus =
    [
        "ShowProfileMenu", "ShowMyEquipmentMenu", "ShowLibraryMenu", "ShowOpenMyCharacterMenu", "ShowShopMenu", "ShowShopDetailPopup",
        "ShowPvPShopMenu", "ShowReceivePostMenu", "ShowSendPostMenu", "ShowFriendMenu", "ShowRankingMenu", "ShowDailyMissionPopup",
        "ShowClubMenu", "ShowGlobalShareShotVideoMenu", "ShowLastWeekRankPopup",
    ];

    readonly Client anna;
    readonly long account;
    /// <summary>
    /// Kept outside the action because CompareOpenMenus runs that once per screen: the command gets
    /// 4, then 5, then 6, a new number each time.
    /// </summary>
    int friends = 3;

    public OpenGameTests()
    {
        anna = EnterLobby("Anna");
        account = anna.Ask(Seat.Account);
    }

    [Fact]
    public void The_shop_doesnt_lend_a_cue_that_the_player_has_got_elsewhere() =>
        Compare(() => Server.Do(context => context.PlayerOf(account).Cues.Add(HarbourLight)));

    [Fact]
    public void A_member_sees_the_clubs_new_name()
    {
        Server.RunCommand($"joinclub {account} Seven Corners");
        Compare(() => Server.Do(context => context.PlayerOf(account).Club!.Name = "Nine Owls"));
    }

    [Fact]
    public void A_new_day_begins_though_the_machine_has_slept_until_then()
    {
        Server.RunCommand($"missions {account} 1101 15");
        Server.RunCommand($"cue {account} {HarbourLight} 1 72");
        Compare(() =>
        {
            // Server and client are put on by the same 20.5 hours, or their clocks would disagree.
            Server.RunCommand("hours 20.5");
            anna.Do(Seat.SetClockOn, 20.5);
        });
    }

    [Fact]
    public void Menus_that_are_open_when_the_week_ends_go_on_with_the_new_one()
    {
        const double Week = 7 * 24;
        Server.RunCommand($"friends {account} 3");
        Server.RunCommand($"joinclub {account} Seven Corners");
        CompareOpenMenus(() =>
        {
            Server.RunCommand($"hours {Week}");
            anna.Do(Seat.SetClockOn, Week);
        });
    }

    [Fact]
    public void Menus_that_are_open_while_the_connection_is_lost_show_afterwards_what_has_come_meanwhile()
    {
        Server.RunCommand($"joinclub {account} Seven Corners");
        CompareOpenMenus(() =>
        {
            // Cut before the commands, so that their results arise while the client is without a
            // connection.
            WireOf(anna).Cut();
            Server.RunCommand($"money {account} gold 500");
            Server.RunCommand($"piece {account} 5301 1");
            Server.RunCommand($"mail {account} money 1 500");
            Server.RunCommand($"friends {account} {++friends}");
            Run(2);
            anna.Do(Seat.Press, Ok);
        });
    }

    void Compare(Action happen)
    {
        // At the first visit some menus explain themselves.
        Look();
        happen();
        Run(3);
        string[] open = Look();
        anna.Do(Seat.StartAgain);
        ReachLobby(anna);
        string[] anew = Look();
        // Except is taken both ways, so a failure lists what only the open game shows and what
        // only the new one does.
        Assert.Equal(([], []), (open.Except(anew).ToArray(), anew.Except(open).ToArray()));
    }

    /// <summary>Compares each menu that is open when it happens with the same one opened anew.</summary>
    void CompareOpenMenus(Action happen)
    {
        Look();
        foreach (string menu in menus.Prepend(""))
        {
            Open(menu);
            happen();
            Run(5);
            string[] open = Read(menu);
            // Open goes by way of the home screen, so the menu is left and entered again, not read
            // twice as it stands.
            Open(menu);
            string[] anew = Read(menu);
            Assert.Equal(([], []), (open.Except(anew).ToArray(), anew.Except(open).ToArray()));
        }
    }

    /// <summary>Opens the menus one after the other, and returns all that can be read there.</summary>
    string[] Look() =>
    [
        .. menus.Prepend("").SelectMany(menu =>
        {
            Open(menu);
            return Read(menu);
        }),
    ];

    /// <param name="menu">Empty for the home screen.</param>
    void Open(string menu)
    {
        GoHome(anna);
        if (menu != "") anna.Do(Seat.OpenMenu, menu);
        Run(2);
    }

    /// <summary>
    /// Counts equal words, since Except alone ignores repetitions: "Gold" seen twice in the shop
    /// becomes "ShowShopMenu: [Gold, 2]", which differs from "[Gold, 1]".
    /// </summary>
    string[] Read(string menu) =>
        [.. anna.Ask(Words).Split('|').CountBy(static words => words).Select(words => $"{menu}: {words}")];

    /// <summary>
    /// Takes only labels that can be seen, and strips running times: "2d 5h" leaves a space,
    /// "12:45" leaves "12".
    /// </summary>
    static string Words() => Minutes.Replace(string.Join('|', Stage.FindAll<Label>()
        .Where(static label => label.ActiveAndEnabled && label.FinalAlpha > 0f).Select(static label => label.Writing.PlainText)), "");

    /// <summary>Countdowns go on while the game starts again.</summary>
    [GeneratedRegex(@"\d+[dhms]\b|:\d\d\b")]
    private static partial Regex Minutes { get; }
}
