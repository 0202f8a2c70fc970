/*
 * Checks the club chat between two game clients, through what Ben sees and what stays in Anna's
 * input field. The constructor puts both into one club and opens the chat on Anna's side only, so
 * Write can type straight into her field. Reads looks at Ben's screen at that moment, which is why
 * the tests wait for a line to appear and let time pass before they check that it has gone.
 */
namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Two members of a club write to each other, wherever they are.</summary>
public sealed class ClubChatTests : TogetherTest
{
    readonly Client anna, ben;

    /// <summary>
    /// xUnit makes a new instance for each test, so each begins with both players in the club and
    /// Anna's chat open.
    /// </summary>
    public ClubChatTests()
    {
        (anna, ben) = (EnterLobby("Anna"), EnterLobby("Ben"));
        foreach (Client member in new[] { anna, ben }) Server.RunCommand($"joinclub {member.Ask(Seat.Account)} Seven Corners");
        Run(1);
        anna.Do(static () => Seat.Hand.Press("Club chat"));
        Run(1);
    }

    [Fact]
    public void A_members_message_shows_on_the_home_screen_and_at_the_table()
    {
        Write("Palm House? I bring the chalk.");
        Until("it speaks on his home screen", () => Reads("Palm House?"));
        ben.Do(Seat.Practise);
        Until("he is at the table", () => ben.Ask(Seat.Scene) == "GameScene");
        Run(2);
        // The message from the home screen must not follow him to the table.
        Assert.False(Reads("Palm House?"));
        Write("Good luck!");
        Until("it shows on the rail", () => Reads("Good luck!"));
        // Four seconds are enough for the line on the rail to vanish again.
        Run(4);
        Assert.False(Reads("Good luck!"));
    }

    [Fact]
    public void After_a_lost_connection_a_member_reads_missed_and_new_messages()
    {
        const string Ok = Say.Ok;
        WireOf(ben).Cut();
        Until("a message box opens", () => ben.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        // Sent while Ben is cut off, so he can only get it after he has connected again.
        Write("Where is Ben?");
        Run(1);
        ben.Do(Seat.Press, Ok);
        Until("he is back", () => ben.Ask(Seat.IsPlaying));
        Run(1);
        Write("There he is!");
        Until("it speaks on his home screen", () => Reads("There he is!"));
        // The missed line is looked for in the opened chat, while the new one had to speak on the
        // home screen by itself.
        ben.Do(static () => Seat.Hand.Press("Club chat"));
        Run(1);
        Assert.True(Reads("Where is Ben?"));
    }

    [Fact]
    public void A_chat_over_the_clubs_page_doesnt_double_the_requests_for_the_club()
    {
        anna.Do(static () => ReferenceManager.ShowClubMenu());
        Run(1);
        anna.Do(static () => ReferenceManager.ShowClubChat());
        Run(1);
        int clubs = 0;
        WireOf(anna).Listener = message => clubs += message is rs_guild_info ? 1 : 0;
        Run(30);
        // One request about every five seconds gives six answers in 30 seconds. If page and chat
        // both asked, there would be about twelve.
        Assert.InRange(clubs, 5, 7);
    }

    [Fact]
    public void An_open_chat_shows_how_old_its_lines_have_become()
    {
        Write("Anybody for a match?");
        Until("it is there", () => anna.Ask(static () => Seat.Hand.Sees("Anybody for a match?")));
        // Only the clock moves and no message arrives, so the open chat has to renew the age by
        // itself.
        anna.Do(Seat.SetClockOn, 2.0);
        Until("it is two hours old", () => anna.Ask(static () => Seat.Hand.Sees("2h ago")));
    }

    [Fact]
    public void A_line_that_cant_be_sent_without_a_connection_stays_in_the_field()
    {
        WireOf(anna).Cut();
        Until("the connection is lost", () => anna.Ask(static () => !NetworkSession.isConnected));
        Write("Nine o'clock?");
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        Run(1);
        // With the message box open, this Enter has to answer the box and bring her back, and must
        // leave the typed line alone.
        anna.Do(static () => Seat.Hand.Hit(Key.Enter));
        Until("she is back", () => anna.Ask(Seat.IsPlaying));
        Run(1);
        // Typed without choosing the field again: the check below needs both the old text and the
        // cursor to have survived.
        anna.Do(static () => Seat.Hand.Type(" Or ten?"));
        Run(0.1);
        Assert.True(anna.Ask(static () => Seat.Hand.Sees("Nine o'clock? Or ten?")));
    }

    [Fact]
    public void A_line_that_the_server_has_failed_to_send_returns_to_the_field()
    {
        Write("Nine o'clock?");
        Run(1);
        // The first line has really gone out. This makes the server report an error that names the
        // chat request, and the client has to put the line back.
        Server.RunCommand(
            $"tell {anna.Ask(Seat.Account)} rs_error cmd={(int)ERROR_CMD.ERROR_UNKNOWN_ERROR} param={(int)PROTOCOL.RQ_GUILD_CHAT}");
        Run(1);
        anna.Do(static () => Seat.Hand.Type(" Or ten?"));
        Run(0.1);
        Assert.True(anna.Ask(static () => Seat.Hand.Sees("Nine o'clock? Or ten?")));
    }

    [Fact]
    public void A_member_who_writes_too_fast_reads_a_warning_and_can_send_the_message_later()
    {
        // Twelve lines at intervals of 0.25 seconds take about three seconds, which is too fast
        // for the last one.
        for (int line = 1; line <= 12; line++)
        {
            Write($"Shot {line}");
            Run(0.25);
        }

        Until("she is warned", () => anna.Ask(Seat.Reads, Say.ThatWasALotAtOnce), seconds: 1);
        Run(5);
        Assert.False(Reads("Shot 12"));
        // Enter alone is enough, because the refused line is still in the field.
        anna.Do(static () => Seat.Hand.Hit(Key.Enter));
        // A made-up member may answer an earlier line at the same moment, and cover this one.
        Until("Ben has it after all", () =>
            ben.Ask(static () => GlobalChattingManager.Instant.Lines.Any(static line => line.msg == "Shot 12")));
    }

    [Fact]
    public void Deleting_an_account_removes_the_club_chat_from_the_machine()
    {
        Write("Palm House?");
        // Makes sure that the message went through before the account is deleted.
        Until("Ben reads it", () => Reads("Palm House?"));
        anna.Do(static () => NetworkSession.Instant.On_rq_unregist_account());
        Until("the game has closed", () => anna.Ask(Seat.HasClosed));
        // The key is looked up in a newly started game, so it must be gone from what the machine
        // has stored.
        anna.Do(Seat.StartAgain);
        Assert.False(anna.Ask(static () => PrefsX.HasKey("ChatMessageSave_msg_0")));
    }

    bool Reads(string line) => ben.Ask(static text => Seat.Hand.Sees(text), line);

    void Write(string line)
    {
        // Adds to whatever the field already holds, and needs Anna's chat to be open.
        anna.Do(static text => Seat.Hand.Type(text), line);
        anna.Do(static () => Seat.Hand.Hit(Key.Enter));
    }
}
