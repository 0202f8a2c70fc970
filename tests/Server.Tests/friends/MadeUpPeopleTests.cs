/*
 * Checks the names the server makes up for players without a chosen one and for the entries of the
 * rankings. Both tests read a name from one answer and send it back in rq_invite_friend_nickname,
 * so a name passes only if it leads to the serial it was shown with.
 */
namespace Felthaven.Server.Tests.Friends;

public class MadeUpPeopleTests : ServerTest
{
    [Fact]
    public void A_player_without_a_name_is_shown_to_others_as_a_guest()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        // Leaves Ben without a name: Anna is shown one built from his serial until he sends "Ben"
        // below.
        ben.Ask(new rq_create_nickname { nickName = "PoolF6SleQLw6d1F" });
        string guest = anna.Ask<rs_user_info>(new rq_user_info { userSerial = ben.Serial }).nickname;
        Assert.Equal($"Guest{ben.Serial}", guest);
        Assert.Equal(ben.Serial, anna.Ask<rs_invite_friend_nickname>(new rq_invite_friend_nickname { nickname = guest }).userSerial);
        const int Taken = 2;
        // Names of the guest form are refused, in lower case too, so nobody can pose as a guest.
        Assert.Equal(Taken, anna.Ask<rs_create_nickname>(new rq_create_nickname { nickName = "guest12345" }).result);
        ben.Ask(new rq_create_nickname { nickName = "Ben" });
        Assert.Equal("Ben", anna.Ask<rs_user_info>(new rq_user_info { userSerial = ben.Serial }).nickname);
    }

    /// <summary>Players add people from a ranking by the names shown there.</summary>
    [Fact]
    public void Everybody_in_the_rankings_has_a_unique_name_and_is_found_by_it()
    {
        TestGame anna = SignIn("Anna's computer");
        List<(string Name, long Player, string Picture)> people =
        [
            .. new[] { 0, 1, 2 }.SelectMany(
                kind => anna.Ask(new rq_rb_ranklist { rankType = kind, start = 0, count = 50 }).OfType<rs_rb_ranklist>())
                .SelectMany(static page => page.nickname.Select((name, place) => (name, page.userSerial[place], page.profile[place]))),
        ];
        Assert.True(people.Count > 60);
        // A player may stand in several rankings, so distinct players are compared with distinct
        // names. Upper case makes names that differ only in case count as one.
        Assert.Equal(
            people.DistinctBy(static one => one.Player).Count(),
            people.Select(static one => one.Name.ToUpperInvariant()).Distinct().Count());
        foreach ((string name, long player, string picture) in people)
        {
            Assert.InRange(name.Length, 2, 16);
            Assert.All(name, static letter => Assert.True(char.IsAsciiLetterOrDigit(letter)));
            Assert.Equal(
                player,
                anna.Ask<rs_invite_friend_nickname>(new rq_invite_friend_nickname { nickname = name.ToLowerInvariant() }).userSerial);
            Assert.Contains("profile_dummy", picture);
        }
    }
}
