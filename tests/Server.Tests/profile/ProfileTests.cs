/*
 * Checks through test clients what players see of themselves and of others: names, profiles,
 * guilds, wins against each other, thanks for new friends and free coins. A test signs in players,
 * each from a device of its own, sends requests with Ask and compares the answers. Where no
 * request would bring about the needed state, Server.Do reaches into the server's own objects.
 * Restart and SkipHours show what outlasts a server and what depends on time.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Tests.Profile;

public class ProfileTests : ServerTest
{
    [Fact]
    public void Nobody_has_anothers_name()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        Assert.Equal(1, Choose(anna, "Anna"));
        // The expected answers below pair with these names by position. A taken name gives 2
        // whatever its case, one character or seventeen give 3, and spaces, invisible characters
        // or a player's serial number give 4.
        string[] wrong =
        [
            "aNNA", "CopperFox", "A", "12345678901234567", "An na", "An\u200ana", "An\u200bna", "Anna\u3164", "Anna\uFE0F",
            "Anna\U000E0041", "ADMIN", $"{anna.Serial}", "All",
        ];
        Assert.Equal([2, 2, 3, 3, 4, 4, 4, 4, 4, 4, 5, 4, 2], wrong.Select(name => Choose(ben, name)));
        // Her own name doesn't count as taken, so she may change its case.
        Assert.Equal(1, Choose(anna, "ANNA"));
        Assert.Equal(1, Choose(anna, "Hanna"));
        // Anna's change to Hanna has freed her former name.
        Assert.Equal(1, Choose(ben, "Anna"));

        static int Choose(TestGame game, string name) => game.Ask<rs_create_nickname>(new rq_create_nickname { nickName = name }).result;
    }

    [Fact]
    public void Everybody_can_be_looked_up()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        Assert.Equal(1, anna.Ask<rs_user_info>(new rq_user_info { userSerial = ben.Serial }).lv);
        rs_user_info bot = anna.Ask<rs_user_info>(new rq_user_info { userSerial = 17 });
        Assert.Equal((6, 6), (bot.winCnt.Count, bot.playCnt.Count));
        // The second number is far beyond the range of an int, so a serial number that is cut down
        // on its way would show here.
        Assert.All([999_999, long.MaxValue / 3], nobody =>
            Assert.Equal(38, anna.Ask<rs_error>(new rq_user_info { userSerial = nobody }).cmd));

        rs_guild_info club = anna.Ask<rs_guild_info>(new rq_guild_info { guildSerial = bot.guildSerial });
        Assert.True(club.memberCount > 0 && club.totalRank is > 0 and <= 40);
        Assert.Equal(
            club.guildSerial, anna.Ask<rs_guild_info>(new rq_guild_info { guildName = club.guildName.ToUpperInvariant() }).guildSerial);
        // An unknown guild gets an ordinary answer with empty fields, whereas an unknown player
        // above gets rs_error.
        Assert.Equal((0, ""), Unknown(anna.Ask<rs_guild_info>(new rq_guild_info { guildName = "Nobody's" })));
        static (int, string) Unknown(rs_guild_info club) => (club.guildSerial, club.guildName);
    }

    [Fact]
    public void A_profile_shows_how_often_the_two_players_have_beaten_each_other()
    {
        const int Room = 1101;
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        // Two wins are put in directly. The loop then counts one win and one defeat, so the
        // profile must add up 2 + 1 = 3 wins and 1 defeat.
        Server.Do(context => context.PlayerOf(anna.Serial).Get<PlayerStats>().FormerWon[ben.Serial] = 2);
        foreach (bool hasWon in new[] { true, false })
        {
            Server.Do(context =>
            {
                PlayerStats stats = context.PlayerOf(anna.Serial).Get<PlayerStats>();
                stats.Count(context.Row<BS_GAMETABLE>(Room), [ben.Serial], hasWon, points: 0, prize: 0);
            });
        }

        // After the restart, the counts can only come from what was stored.
        Restart();
        anna = SignInAgain(anna);
        rs_user_info info = anna.Ask<rs_user_info>(new rq_user_info { userSerial = ben.Serial });
        Assert.Equal((3, 1), (info.myWinCount, info.myLoseCount));
    }

    [Fact]
    public void A_player_is_thanked_for_no_more_than_ten_new_friends()
    {
        const int Greetings = 2;
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_create_nickname { nickName = "Anna" });
        for (int guest = 0; guest < 12; guest++)
        {
            TestGame friend = SignIn($"Computer {guest}");
            // Every guest gets 0, even the eleventh and twelfth, for whom Anna gets no more mail.
            // The name is found in lower case, too.
            Assert.Equal(0, friend.Ask<rs_register_recommender>(new rq_register_recommender { nickname = "anna" }).result);
            Assert.Equal(Greetings + 1, friend.Ask<rs_post_count>(new rq_post_count()).postCount);
        }

        // Twelve guests came, but her mail grows only from 2 to 12.
        Assert.Equal(Greetings + 10, anna.Ask<rs_post_count>(new rq_post_count()).postCount);
    }

    [Fact]
    public void Free_coins_come_every_few_hours()
    {
        TestGame anna = SignIn("Anna's computer");
        // The second request comes at once and is answered without coins.
        Assert.Equal([1, 0], new[] { Take(), Take() });
        PassSeconds(15);
        anna.Ask(new rq_alive());
        SkipHours(5);
        Assert.Equal(1, Take());

        int Take()
        {
            List<Message> heard = anna.Ask(new rq_time_event());
            // The answer is the last message, so anything else in the list was sent before it.
            rs_time_event gift = Assert.IsType<rs_time_event>(heard[^1]);
            Assert.True(gift.remainTime > 14_000);
            // Whenever coins are paid, the new balance arrives before the answer.
            Assert.Equal(gift.result, heard.Count(message => message is rs_user_update));
            return gift.result;
        }
    }
}
