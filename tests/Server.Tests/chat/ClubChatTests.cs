/*
 * Checks who reads which line of a club's chat, how lines are cleaned, cut and limited, how many
 * are kept, and when bots answer. Member signs a player in, names them and puts them into a club
 * by command, then forgets the messages so far. Tests send with Line and read either live messages
 * through Heard or the stored chat through rq_guild_chat_list. Time moves only by PassSeconds and
 * SkipHours where a test needs the limit to ease or a bot to answer.
 */
namespace Felthaven.Server.Tests.Chat;

public sealed class ClubChatTests : ServerTest
{
    const string First = "Seven Corners", Second = "Last Ferry";

    [Fact]
    public void Members_read_each_other_at_once_and_later_and_nobody_else_does()
    {
        TestGame anna = Member("Anna", First), ben = Member("Ben", First), cleo = Member("Cleo", Second);
        // Outer spaces go, the line break and the space after it become one space, and the square
        // brackets stay as they are.
        Assert.Equal(["Hello [b]you"], Said(anna.Ask(Line("  Hello\n [b]you "))));
        Assert.Equal(["Hello [b]you"], Heard(ben));
        Assert.Empty(Heard(cleo));
        // After a restart the line can only come from what the server stored, not from a message
        // on its way.
        Restart();
        TestGame later = Connect();
        later.SignInWith(ben.Ids);
        rs_guild_chat_list page = later.Ask<rs_guild_chat_list>(new rq_guild_chat_list());
        Assert.Equal(("Hello [b]you", "Anna"), (page.message[0], page.nickname[0]));
        // Asking from the last known serial on brings no page at all, rather than an empty one.
        Assert.DoesNotContain(
            later.Ask(new rq_guild_chat_list { chatSerial = page.chatSerial[^1] }), static message => message is rs_guild_chat_list);
    }

    [Fact]
    public void A_removed_member_reads_nothing_more_of_the_club_and_later_only_the_next_clubs_chat()
    {
        TestGame anna = Member("Anna", First), ben = Member("Ben", First);
        // Only a leader can remove members, and a player put into a club by command has to be made
        // its leader first.
        Server.RunCommand("leadclub Anna");
        anna.Ask(Line("one"));
        anna.Ask(new rq_kick_guild_member { userSerial = ben.Serial });
        anna.Ask(Line("two"));
        Assert.Equal(["one"], Heard(ben));
        Assert.Equal(1, ben.Ask<rs_guild_chat_list_end>(new rq_guild_chat_list()).result);
        Assert.Equal(1, ben.Ask<rs_guild_chat>(Line("three")).result);
        Server.RunCommand($"joinclub Ben {Second}");
        Server.RunCommand("clubsays Ben Welcome");
        Assert.Equal(["Welcome"], ben.Ask<rs_guild_chat_list>(new rq_guild_chat_list()).message);
    }

    [Fact]
    public void A_flood_ends_after_some_lines_and_a_long_line_is_cut()
    {
        TestGame anna = Member("Anna", First);
        int[] results = [.. Enumerable.Range(0, 20).Select(_ => anna.Ask<rs_guild_chat>(Line(new string('x', 500))).result)];
        Assert.Equal(10, results.Count(static result => result == 0));
        // Sets the clock back right after the flood: a time of last writing that lies in the
        // future must not keep the player silent.
        SkipHours(-24);
        Assert.Equal(0, anna.Ask<rs_guild_chat>(Line("a day earlier")).result);
        SkipHours(24);
        PassSeconds(10);
        anna.Listen();
        Assert.Equal(0, anna.Ask<rs_guild_chat>(Line("calm")).result);
        rs_guild_chat_list[] pages = [.. anna.Ask(new rq_guild_chat_list()).OfType<rs_guild_chat_list>()];
        // The lines were sent with 500 letters and are stored with 200.
        Assert.Equal(200, pages[0].message.Max(static text => text.Length));
    }

    [Fact]
    public void A_member_may_tell_a_long_story_in_short_lines()
    {
        TestGame anna = Member("Anna", First);
        for (int line = 0; line < 100; line++)
        {
            // The limit is on speed and not on the total: ten lines at once use it up, but one
            // every 2 seconds passes a hundred times.
            PassSeconds(2);
            anna.Listen();
            Assert.Equal(0, anna.Ask<rs_guild_chat>(Line($"Line {line}")).result);
        }
    }

    [Fact]
    public void Of_a_long_chat_the_last_fifty_lines_are_kept()
    {
        TestGame anna = Member("Anna", First);
        for (int line = 1; line <= 60; line++) Server.RunCommand($"clubsays Anna {line}");
        Assert.Equal(
            Enumerable.Range(11, 50).Select(static line => $"{line}"),
            anna.Ask(new rq_guild_chat_list()).OfType<rs_guild_chat_list>().SelectMany(static page => page.message));
    }

    /// <summary>
    /// Bots answer only in clubs that no player has founded: always to a member's first message, later to about every second one.
    /// </summary>
    [Fact]
    public void Made_up_members_answer_the_first_words_and_later_now_and_then()
    {
        foreach (string name in new[] { "Ben", "Cleo", "Dora", "Emil" })
        {
            TestGame newcomer = Member(name, Second);
            newcomer.Ask(Line("Hello!"));
            PassSeconds(9);
            // One is the newcomer's own line, the other the bot's answer, which has to come within
            // the 9 seconds.
            Assert.Equal(2, Heard(newcomer).Length);
            string answered = newcomer.Ask<rs_guild_chat_list>(new rq_guild_chat_list()).nickname[^1];
            rs_guild_member_list members = newcomer.Ask<rs_guild_member_list>(new rq_guild_members());
            // Whoever answers has to appear as logged in on the member list, or the answer would
            // look odd to players.
            Assert.Equal(1, members.memberLogins[members.memberNames.IndexOf(answered)]);
        }

        TestGame anna = Member("Anna", First);
        int answers = 0;
        for (int line = 0; line < 20; line++)
        {
            anna.Ask(Line("Hello?"));
            PassSeconds(9);
            answers += Heard(anna).Count(static said => said != "Hello?");
        }

        // The first answer is certain and the other 19 lines get one about half the time, so about
        // 10 are expected. The wide range allows for chance.
        Assert.InRange(answers, 3, 17);
    }

    static rq_guild_chat Line(string text) => new() { message = text };

    /// <summary>
    /// Clears the messages after reading, so each call returns only the lines since the last one.
    /// </summary>
    static string[] Heard(TestGame game)
    {
        game.Listen();
        string[] said = Said(game.Heard);
        game.Heard.Clear();
        return said;
    }

    static string[] Said(List<Message> heard) => [.. heard.OfType<rs_send_chat>().Select(static line => line.strArgs[2])];

    TestGame Member(string name, string club)
    {
        TestGame game = SignIn(name);
        game.Ask(new rq_create_nickname { nickName = name });
        // The command finds the player by nickname, so the name has to be set before.
        Server.RunCommand($"joinclub {name} {club}");
        game.Listen();
        game.Heard.Clear();
        return game;
    }
}
