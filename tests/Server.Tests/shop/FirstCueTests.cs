/*
 * Wins ten matches against the computer, leaving the table each time so that the next can start,
 * and then buys the cue with nothing but what those wins brought.
 */
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Shop;

public sealed class FirstCueTests : MatchTest
{
    const int HarbourLight = 201302;

    [Fact]
    public void Ten_won_matches_pay_for_a_first_rare_cue()
    {
        TableGame anna = new(SignIn("Anna's computer"));
        for (int match = 0; match < 10; match++)
        {
            MeetComputer(anna);
            Server.RunCommand($"wins {anna.Serial}");
            anna.Send(new rq_pvp_leave());
        }

        Assert.Single(anna.Game.Ask(new rq_purchase_item { index = HarbourLight }).OfType<rs_cue_create>());
    }
}
