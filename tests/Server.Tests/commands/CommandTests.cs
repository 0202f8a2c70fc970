/*
 * Gives the server operator's commands, mostly by RunCommand and once through the console's
 * reader, and checks what players notice of them. Commands act outside a player's request, so a
 * test calls Listen to fetch what was sent before it looks into Heard, and clears Heard where
 * older messages would spoil the result. A command that can't be carried out throws a
 * FormatException in RunCommand, while ConsoleCommands.Take writes a line of text instead and goes
 * on with the next command.
 */
using Felthaven.Server.Commands;

namespace Felthaven.Server.Tests.Commands;

public class CommandTests : ServerTest
{
    [Fact]
    public void Gifts_arrive_before_the_balance()
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Ask<rs_create_nickname>(new rq_create_nickname { nickName = "Anna" });
        long gold = anna.Ask(new rq_time_event()).OfType<rs_user_update>().Single().coin;
        anna.Heard.Clear();
        // The nickname is found whatever its case: "anna" means the player called Anna.
        Server.RunCommand("money anna gold 70");
        Server.RunCommand($"cue {anna.Serial} 1102 1");
        Server.RunCommand("fill anna");
        anna.Listen();
        Assert.Equal(gold + 70, anna.Heard.OfType<rs_user_update>().First().coin);
        // The last message apart from news of mail must be a balance, so that the gifts are
        // already there when the client hears of its new balance.
        Assert.Equal("rs_user_update", anna.Heard.Last(static message => message is not rs_new_post).GetType().Name);
        Server.RunCommand("tell anna rs_pvp_my_ball_group groupType=2");
        anna.Listen();
        Assert.Equal(2, Assert.IsType<rs_pvp_my_ball_group>(anna.Heard[^1]).groupType);
        // Fields that are lists take their values separated by commas, at the same position for
        // the same character.
        Server.RunCommand("tell anna rs_pvp_active_skill actCharIndex=0,3102 actCharGrade=1,1 actCharLevel=5,6");
        anna.Listen();
        Assert.Equal([0, 3102], Assert.IsType<rs_pvp_active_skill>(anna.Heard[^1]).actCharIndex);
        Assert.Equal(6, anna.Ask<rs_cue_load>(new rq_cue_load()).cueIndex.Count);
    }

    [Fact]
    public void A_command_for_a_number_that_is_also_another_players_name_is_refused()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        anna.Ask(new rq_create_nickname { nickName = "PoolF6SleQLw6d1F" });
        // Ben's nickname is now Anna's number, so that number alone could mean either of them.
        Server.RunCommand($"nickname {ben.Serial} {anna.Serial}");
        // The refusal names the form that is still clear, the word Guest with the number, which
        // the money command below then uses in lower case.
        Assert.Contains(
            $"Guest{anna.Serial}",
            Assert.Throws<FormatException>(() => Server.RunCommand($"block {anna.Serial} on")).Message,
            StringComparison.Ordinal);
        Server.RunCommand($"block {ben.Serial} on");
        Server.RunCommand($"money guest{anna.Serial} gold 5");
        // Anna gets in with 1 and Ben is turned away with 11, so the refused command blocked
        // nobody and the later one hit the right player.
        Assert.Equal([1, 11], new[] { anna, ben }.Select(game => Connect().SignInWith(game.Ids).result));
    }

    /// <summary>
    /// The {0} becomes Anna's number. The cases range from unknown words and players over missing
    /// or unreadable values to sums and times out of range: 75000000 hours are more than 8500
    /// years, which from today leads beyond the year 9999, where DateTime ends.
    /// </summary>
    [Theory]
    [InlineData("dance")]
    [InlineData("money nobody gold 5")]
    [InlineData("stages {0} 40000 3")]
    [InlineData("money {0} gold")]
    [InlineData("money {0} gold lots")]
    [InlineData("money {0} shells 5")]
    [InlineData("money {0} gold -999999999")]
    [InlineData("cue {0} 1")]
    [InlineData("silence {0} maybe")]
    [InlineData("tell {0} rq_alive")]
    [InlineData("tell {0} rs_pvp_leave user=5")]
    [InlineData("wins {0}")]
    [InlineData("befriend {0} {0}")]
    [InlineData("hours -1")]
    [InlineData("hours 75000000")]
    [InlineData("hours 999999999")]
    public void An_impossible_command_is_refused_and_changes_nothing(string command)
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Heard.Clear();
        Assert.Throws<FormatException>(() => Server.RunCommand(string.Format(null, command, anna.Serial)));
        anna.Listen();
        // Nothing heard means that no part of the command was done before it was refused.
        Assert.Empty(anna.Heard);
    }

    [Fact]
    public void A_line_that_hardly_ends_costs_no_memory_and_commands_after_it_are_done()
    {
        const int Length = 100_000_000;
        TestGame anna = SignIn("Anna's computer");
        StringWriter told = new();
        long before = GC.GetAllocatedBytesForCurrentThread();
        ConsoleCommands.Take(Server, new LongLine(Length, $"\r\n\r\nmoney {anna.Serial} gold 70\r\ndance"), told);
        // Allows a tenth of a byte for each character, 10 MB in all, while a string of the whole
        // line would take 200 MB. The counter covers the current thread alone, so the reading has
        // to happen on it.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, Length / 10);
        Assert.Equal(
            ["No command has more than 10000 characters.", "Done.", "There is no command \"dance\"; \"help\" lists them."],
            told.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries));
    }

    /// <summary>
    /// Makes up its characters as they are read, so that the long line itself takes no memory that
    /// the test would count.
    /// </summary>
    sealed class LongLine(int length, string rest) : TextReader
    {
        int place;

        /// <summary>
        /// The place has already moved on when the rest is reached, hence the -1. With a length of
        /// 3 and the rest "ab", the fourth call sees place 4 and returns rest[0], the fifth
        /// rest[1], and the sixth -1 for the end.
        /// </summary>
        public override int Read() => place++ < length ? 'x' : place - length <= rest.Length ? rest[place - length - 1] : -1;
    }

    [Fact]
    public void Connections_and_servers_misbehave_by_command()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"silence {anna.Serial} on");
        Assert.Empty(anna.Ask(new rq_alive()));
        Server.RunCommand($"drop {anna.Serial}");
        Assert.False(anna.IsConnected);

        Server.RunCommand("nextlogin 11");
        TestGame again = Connect();
        // The set result holds for one login, and the second attempt on the same connection
        // succeeds.
        Assert.Equal([11, 1], new[] { again.SignInWith(anna.Ids).result, again.SignIn().result });
        Server.RunCommand("withhold all rs_guild_info");
        again.SignIn();
        Assert.DoesNotContain(again.Heard, message => message is rs_guild_info);
        Server.RunCommand("require 1.20");
        Assert.Equal([20, 19], again.Ask<rs_version>(new rq_version()).clientMinorVer);

        // The delay is in milliseconds: the answer is still missing after 2 seconds and there
        // after 3.
        Server.RunCommand("delay all 2500");
        Assert.Empty(again.Ask(new rq_alive()));
        PassSeconds(2);
        again.Listen();
        Assert.Empty(again.Heard);
        PassSeconds(1);
        again.Listen();
        Assert.Single(again.Heard);

        Server.RunCommand("refuse on");
        Assert.False(new TestGame(Server, Settings).IsConnected);
    }
}
