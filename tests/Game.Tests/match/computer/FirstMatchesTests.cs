/*
 * Checks how the mercy of computer players depends on the account, its results, its level and the
 * price of the match. SignIn switches the account, End raises a result directly on the session's
 * event, and Mercy asks for the handicap afresh at each reading. The steps of a test build on each
 * other, since later values are compared with earlier ones.
 */
using Felthaven.Core.Strategy;
using Felthaven.Game.Match.Computer;
using Felthaven.Game.Tests.Hud;

namespace Felthaven.Game.Tests.Match.Computer;

/// <summary>Computer players adapt to how a beginner's matches have ended.</summary>
public sealed class FirstMatchesTests : HudTest
{
    const int Level = 3, Played = 1, Left = 4;

    static double Mercy => FirstMatches.HandicapOf(Level).Mercy;

    [Fact]
    public void Computer_players_remember_the_results_of_each_account_separately()
    {
        OpenMatch();
        SignIn(10001, level: 1);
        double first = Mercy;
        // Neither a match that was left nor a played one that account 7 won may change the mercy.
        End(winner: 7, Left);
        End(winner: 7, Played);
        Assert.Equal(first, Mercy);
        End(winner: 10001, Played);
        double afterWin = Mercy;
        Assert.InRange(afterWin, 0.1, first - 0.1);
        SignIn(10002, level: 1);
        Assert.Equal(first, Mercy);
        SignIn(10001, level: 5);
        Assert.Equal(afterWin, Mercy);

        // On another machine the game only knows whether the player has ever won.
        SignIn(10003, level: 5);
        // Wins in just one of the three counts give the same mercy as the win of account 10001.
        NetData.Instant.AccountProfile.account.winCnt = [0, 0, 4];
        Assert.Equal(afterWin, Mercy);
        End(winner: 7, Played);
        Assert.InRange(Mercy, 0, first - 0.1);
    }

    [Fact]
    public void Computer_players_go_easy_only_on_beginners_in_cheap_matches()
    {
        OpenMatch();
        // At GrownUp the mercy is gone, while one level below it some is left.
        SignIn(10001, Handicap.GrownUp);
        Assert.Equal(0, Mercy);
        SignIn(10001, Handicap.GrownUp - 1);
        Assert.NotEqual(0, Mercy);
        NetData.Instant.MatchEntryFee = 1000;
        Assert.Equal(0, Mercy);
        OpenBettingRoom();
        SignIn(10001, level: 1);
        Assert.Equal(0, Mercy);
    }

    static void SignIn(long serial, int level) =>
        (NetData.Instant.AccountProfile.account.serialID, NetData.Instant.AccountProfile.account.lv) = (serial, level);

    static void End(long winner, int reason) =>
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_result(new rs_pvp_result { winnerSerial = winner, result = reason });
}
