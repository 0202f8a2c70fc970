/*
 * Walks through the club's pages as a player would, with the server's messages raised by hand
 * between the presses. OpenClub prepares the home place and the membership, then hands over to
 * ReopenClub, which shows the menu and sends the club and its members. SendMembers can also be
 * called alone, to repeat the list while a page is open. The order matters: the player's guild
 * serial has to be set before the menu is shown, because it decides between the club's own page
 * and the search for a club.
 */
namespace Felthaven.Game.Tests.Clubs;

public sealed class ClubPagesTests : GameTest
{
    readonly Hand hand = new();

    /// <summary>The club's page once began to slide away while the menu closed, and never finished.</summary>
    [Fact]
    public void The_club_menu_still_works_after_a_player_was_removed_while_closing_it()
    {
        OpenPlace("home");
        hand.Run(1);
        NetData.Instant.AccountProfile.account.guildSerial = 7;
        ReferenceManager.ShowClubMenu();
        hand.Until("he sees his club", () => hand.Find("Club chat") != null, 1);
        hand.Run(0.3);
        hand.Hit(Key.Escape);
        // No time passes between Escape and this message, so the removal arrives while the menu is
        // still closing.
        NetworkSession.Instant.NetworkEvent.Call_rs_leave_guild(new rs_leave_guild());
        hand.Run(1);
        hand.Press(Say.Ok);
        hand.Run(0.5);
        ReferenceManager.ShowClubMenu();
        // The search icon belongs to the menu of a player without a club, so the old page has
        // really been replaced.
        hand.Until("he can look for another one", () => hand.Find("icon_search") != null, 1);
        hand.Run(0.3);
        hand.Hit(Key.Escape);
        // Seeing Play again proves that the second closing ran to its end.
        hand.Until("he is home", () => hand.Find("Play") != null, 1);
    }

    /// <summary>The chat lies over the part of the list that has no members.</summary>
    [Fact]
    public void The_chat_of_a_small_club_opens_by_a_press_on_its_middle()
    {
        OpenClub("Zola");
        // No chat lines have been sent, so the chat shows its text for an empty history.
        Assert.True(hand.Sees(Say.NobodyHasWrittenAnythingYet));
        hand.Press("Club chat");
        Assert.NotEmpty(BackButtonManager.Instant.ActivePopups);
    }

    /// <summary>With four members, the chat is only slightly higher than with many. A line that didn't fit once left it empty.</summary>
    [Fact]
    public void Even_the_longest_line_is_seen_in_the_chat_of_a_small_club()
    {
        OpenClub("Zola", "Ines", "Pia", "Ruben");
        NetworkEvent server = NetworkSession.Instant.NetworkEvent;
        server.Call_rs_guild_chat_list(new rs_guild_chat_list
        {
            chatSerial = [1, 2],
            nickname = ["Olga", "Tomasz"],
            profile = ["", ""],
            message = ["First.", new string('W', 200)],
            level = [1, 1],
            elapseTime = [2, 1],
        });
        server.Call_rs_guild_chat_list_end(new rs_guild_chat_list_end());
        hand.Run(0.1);
        // The newer line takes up the space although its 200 letters don't fit, and the older one
        // has to give way.
        Assert.True(hand.Sees("Tomasz"));
        Assert.False(hand.Sees("Olga"));
    }

    /// <summary>The list of members, which comes every few seconds, once brought back the leader's notice.</summary>
    [Fact]
    public void Members_can_read_about_their_club_until_they_close_its_page()
    {
        OpenClub("Zola");
        hand.Press("About us");
        SendMembers("Zola");
        Assert.True(hand.Sees("We play on Fridays"));
        // The answer to a donation and fresh data about the club mustn't bring the notice back
        // either.
        NetworkSession.Instant.NetworkEvent.Call_rs_donate_guild(new rs_donate_guild());
        SendClub("Zola");
        Assert.True(hand.Sees("We play on Fridays"));
        hand.Hit(Key.Escape);
        hand.Run(1);
        ReopenClub("Zola");
        // Closing the page forgets the choice, so the reopened one starts with guildNotice instead
        // of guildDesc.
        Assert.True(hand.Sees("Tonight at eight"));
    }

    void OpenClub(params string[] members)
    {
        OpenPlace("home");
        hand.Run(1);
        NetData.Instant.AccountProfile.account.guildSerial = 7;
        ReopenClub(members);
    }

    /// <summary>
    /// Expects that OpenClub has already run, as it neither opens the home place nor sets the guild
    /// serial.
    /// </summary>
    void ReopenClub(params string[] members)
    {
        ReferenceManager.ShowClubMenu();
        hand.Run(0.5);
        SendClub(members);
    }

    void SendClub(params string[] members)
    {
        NetworkSession.Instant.NetworkEvent.Call_rs_guild_info(
            new rs_guild_info { guildSerial = 7, guildDesc = "We play on Fridays", guildNotice = "Tonight at eight" });
        SendMembers(members);
    }

    void SendMembers(params string[] members)
    {
        NetworkEvent server = NetworkSession.Instant.NetworkEvent;
        // The columns run in parallel, so each needs one entry per member. These zeros fill the
        // ones whose values don't matter.
        byte[] none = new byte[members.Length];
        server.Call_rs_guild_member_list(new rs_guild_member_list
        {
            memberSerials = [.. members.Select(static (_, i) => 5L + i)],
            memberNames = [.. members],
            memberProfiles = [.. members.Select(static _ => "")],
            memberGrades = [.. members.Select(static _ => 101)],
            memberLevels = [.. members.Select(static _ => 1)],
            memberLocations = [.. none],
            memberLogins = [.. none],
            loginElapseDate = [.. none],
            totalScores = [.. none],
            weeklyScores = [.. none],
            donateCheck = [.. none],
        });
        server.Call_rs_guild_member_list_end(new rs_guild_member_list_end());
        hand.Run(0.1);
    }
}
