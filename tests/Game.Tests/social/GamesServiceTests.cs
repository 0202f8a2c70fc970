/*
 * Presses through the place of the games service and follows the log, where the opening of the
 * achievements is noted. The button for them is missing until the second press of "Sign in" and
 * again after its use.
 */
namespace Felthaven.Game.Tests.Social;

public sealed class GamesServiceTests : GameTest
{
    [Fact]
    public void Achievements_open_only_for_players_who_have_signed_in()
    {
        List<string> asked = [];
        OpenPlace("games-service");
        Stage.Log.Heard += entry => asked.Add(entry.Text);
        using Hand hand = new();
        hand.Run(0.1);
        hand.Press("Sign in");
        Assert.Null(hand.Find("Achievements"));
        hand.Press("Sign in");
        hand.Run(0.5);
        hand.Press("Achievements");
        Assert.Contains("GPGOpenAchievements", asked[^1]);
        Assert.Null(hand.Find("Achievements"));
    }
}
