/*
 * Withholds one of the server's messages after a guest's login, and checks that the title logs in
 * a second time, then reports a lost connection, and lets the player go on once the message may
 * pass.
 */
namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>The title waits for the data that the server sends after a login, but not for ever.</summary>
public sealed class FirstDataTests : TogetherTest
{
    const string PlayAsGuest = Say.PlayAsGuest, PlayOn = Say.PlayOn,
        Collect = Say.Collect, ConnectionLost = Say.TheConnectionWasLostPressOK, Ok = Say.Ok;

    [Fact]
    public void A_title_that_waits_in_vain_for_its_data_signs_in_again_and_then_reports_a_lost_connection()
    {
        Client anna = Enter("Anna");
        anna.Do(Seat.TakeTime);
        Server.RunCommand("withhold all rs_guild_info");
        Press(PlayAsGuest);
        Until("she has signed in", () => Logins() == 1);
        // No second login may come within 19.5 seconds, and it must come in the 1.5 after that, so
        // the title's patience ends between 19.5 and 21 seconds.
        Run(19.5);
        Assert.Equal(1, Logins());
        Until("she has signed in anew", () => Logins() == 2, seconds: 1.5);
        Until("a message box opens", () => anna.Ask(Seat.Reads, ConnectionLost), seconds: 22);

        Server.RunCommand("withhold all none");
        Press(Ok);
        Press(PlayOn);
        Until("her cue is there", () => anna.Ask(Seat.Reads, Collect));

        int Logins() => WireOf(anna).Asked.Count(static asked => asked == "rq_uid_login");

        void Press(string key)
        {
            Until("there is something to press", () => anna.Ask(Seat.Reads, key));
            anna.Do(Seat.Press, key);
        }
    }
}
