namespace Felthaven.Server.Tests.Friends;

public class MadeUpPeopleTests : ServerTest
{
    /// <summary>He adds whom he has seen in a ranking, by the name that stood there.</summary>
    [Fact]
    public void Everybody_in_the_rankings_has_a_name_of_his_own_and_is_found_by_it()
    {
        TestGame anna = SignIn("Anna's computer");
        List<(string Name, long Player, string Picture)> people =
        [
            .. new[] { 0, 1, 2 }.SelectMany(kind => anna.Ask(new rq_rb_ranklist { rankType = kind, start = 0, count = 50 }).OfType<rs_rb_ranklist>())
                .SelectMany(static page => page.nickname.Select((name, place) => (name, page.userSerial[place], page.profile[place]))),
        ];
        Assert.True(people.Count > 60);
        Assert.Equal(people.DistinctBy(static one => one.Player).Count(), people.Select(static one => one.Name.ToUpperInvariant()).Distinct().Count());
        foreach ((string name, long player, string picture) in people)
        {
            Assert.InRange(name.Length, 2, 16);
            Assert.All(name, static letter => Assert.True(char.IsAsciiLetterOrDigit(letter)));
            Assert.Equal(player, anna.Ask<rs_invite_friend_nickname>(new rq_invite_friend_nickname { nickname = name.ToLowerInvariant() }).userSerial);
            Assert.Contains("profile_dummy", picture);
        }
    }
}
