/*
 * Signs two clients in to one server and checks that each gets its own account, which a restarted
 * client keeps without registering again.
 */
namespace Felthaven.Game.Tests.Together.Menus;

public sealed class SignInTests : TogetherTest
{
    const string Lobby = "LobbyScene2";

    [Fact]
    public void Two_players_sign_in_side_by_side()
    {
        Client anna = Enter("Anna"), ben = Enter("Ben");
        Until("both are in the lobby", () => anna.Ask(Seat.Scene) == Lobby && ben.Ask(Seat.Scene) == Lobby);
        long annasAccount = anna.Ask(Seat.Account);
        Assert.NotEqual(0, annasAccount);
        Assert.NotEqual(annasAccount, ben.Ask(Seat.Account));

        string[] first = ["rq_regist_account", "rq_uid_login"];
        // Intersect keeps the order of Asked and drops repeats, so registering must have come
        // before the login.
        Assert.Equal(first, WireOf(anna).Asked.Intersect(first));
        WireOf(anna).Asked.Clear();
        anna.Do(Seat.StartAgain);
        Until("she is back", () => anna.Ask(Seat.Scene) == Lobby);
        Assert.Equal(annasAccount, anna.Ask(Seat.Account));
        // Where keeps repeats, so a second login would fail.
        Assert.Equal(["rq_uid_login"], WireOf(anna).Asked.Where(first.Contains));
    }
}
