/*
 * Lets club members write through Say, which calls the server's chat handler directly, and checks
 * what the player sees on the home screen and in the chat window. The constructor opens the home
 * screen and joins a club before any line arrives. Lines in the window are found by objects
 * numbered from 0, such as ChatMsgNo_0001 for the second.
 */
namespace Felthaven.Game.Tests.Clubs;

public sealed class ChatWindowTests : GameTest
{
    readonly Hand hand = new();
    long serial;

    public ChatWindowTests()
    {
        OpenPlace("home");
        hand.Run(1);
        // The club has to be set before news is asked for. The empty end of the list then
        // completes the answer, with no older lines before those of the tests.
        NetData.Instant.AccountProfile.account.guildSerial = 7;
        GlobalChattingManager.Instant.AskForNews();
        Server.Call_rs_guild_chat_list_end(new rs_guild_chat_list_end());
    }

    static bool IsOpen => BackButtonManager.Instant.ActivePopups.Count > 0;

    static NetworkEvent Server => NetworkSession.Instant.NetworkEvent;

    [Fact]
    public void A_new_chat_line_appears_on_the_home_screen_or_in_the_open_window_as_it_was_written()
    {
        // The brackets look like codes for bold and colour, but they come from a player and have
        // to be shown letter by letter.
        Say("[b]Zola[/b]", "[FF0000]x [-]y");
        hand.Run(0.5);
        Assert.True(hand.Sees("[b]Zola[/b]") && hand.Sees("[FF0000]x [-]y"));
        // On the home screen a line vanishes after a while, but the window opened below still has
        // it.
        hand.Run(5);
        Assert.False(hand.Sees("[b]Zola[/b]"));
        hand.Press("Club chat");
        hand.Run(0.5);
        Say("Ben", new string('w', 500));
        hand.Run(0.5);
        Assert.True(hand.Sees("[FF0000]x [-]y"));
        Assert.True(Stage.Find("ChatMsgNo_0001") != null);
    }

    [Fact]
    public void The_chat_window_shows_the_newest_fifty_lines_and_can_be_made_see_through()
    {
        hand.Press("Club chat");
        hand.Run(0.5);
        // 51 lines are one too many: number 50 is shown and number 0 has to give way.
        for (int line = 0; line < 51; line++) Say("Ben", $"Line {line}.");
        hand.Run(0.3);
        Assert.True(hand.Sees("Line 50."));
        Assert.True(Stage.Find("ChatMsgNo_0050") != null && Stage.Find("ChatMsgNo_0000") == null);
        // Four presses lead once around, from full strength down to 25% and back.
        foreach (string strength in new[] { "75%", "50%", "25%", "100%" })
        {
            hand.Press("See-through");
            Assert.True(hand.Sees(strength));
        }
    }

    [Fact]
    public void The_chat_window_shows_a_new_line_below_a_few_long_ones()
    {
        hand.Press("Club chat");
        hand.Run(0.5);
        // Few lines can be higher than the window, so it has to follow their real height, not
        // their number, to bring the last one into view.
        for (int line = 0; line < 3; line++) Say("Ben", new string('W', 200));
        Say("Ben", "Ready?");
        hand.Run(0.3);
        Assert.NotNull(hand.Find("Ready?"));
    }

    /// <summary>The window mustn't stay open while it is invisible, nor count as closed while it is shown.</summary>
    [Fact]
    public void Hasty_presses_leave_the_chat_window_either_open_or_closed()
    {
        ReferenceManager.ShowClubChat();
        hand.Run(0.1);
        hand.Hit(Key.Escape);
        hand.Run(1);
        // The list of popups and the visible button have to agree. Here the window is closed 0.1
        // seconds after opening, and below it is opened again 0.1 seconds after closing, so each
        // change interrupts the one before.
        Assert.False(IsOpen || hand.Find("See-through") != null);
        ReferenceManager.ShowClubChat();
        hand.Run(0.5);
        hand.Hit(Key.Escape);
        hand.Run(0.1);
        ReferenceManager.ShowClubChat();
        hand.Run(1);
        Assert.True(IsOpen && hand.Find("See-through") != null);
    }

    /// <summary>
    /// The serial rises with each line, so no two lines share one.
    /// </summary>
    void Say(string writer, string text) =>
        Server.Call_rs_send_chat(
            new rs_send_chat { chatType = 4, chatIndex = 6, intArgs = [5], strArgs = ["", writer, text], chatSerial = ++serial });
}
