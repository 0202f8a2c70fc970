/*
 * Checks that the wait for a computer opponent depends on whether another player might still
 * become free.
 */
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Rooms;

public sealed class MatchmakingTests : MatchTest
{
    [Fact]
    public void The_computer_comes_after_2_seconds_if_all_others_are_playing_and_after_20_if_somebody_could_still_come()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer"), cleo = Come("Cleo's computer");
        Meet(anna, ben);
        MeetComputer(cleo);

        // The winner of a match that is over may want to play again.
        Server.RunCommand($"wins {anna.Serial}");
        // Forgets the rs_pvp_matched of the first match, which would otherwise make the check
        // after 19 seconds fail.
        cleo.Heard.Clear();
        cleo.Send(new rq_pvp_register { battleStage = BackPorch });
        Wait(19, anna, ben, cleo);
        Assert.False(cleo.Has<rs_pvp_matched>());
        Wait(1, anna, ben, cleo);
        Enter(cleo);
    }
}
