/*
 * Follows the player count of one room while players search, play, restart and leave.
 */
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Rooms;

public sealed class RoomListTests : MatchTest
{
    [Fact]
    public void A_rooms_number_counts_all_who_search_or_play_there_and_the_bots_at_their_tables()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer"), cleo = Come("Cleo's computer");
        // Sets the wait for a computer opponent to the 2 seconds that pass below.
        Server.RunCommand("opponent computer 2");
        Assert.Equal(0, Players());
        cleo.Send(new rq_pvp_register { battleStage = BackPorch });
        Assert.Equal(1, Players());
        PassSeconds(2);
        Enter(cleo);
        Assert.Equal(2, Players());
        Meet(anna, ben);
        Assert.Equal(4, Players());

        Restart();
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        // Cleo hasn't returned yet, so neither she nor her bot counts; her sign-in adds both, and
        // her leaving takes both away.
        Assert.Equal(2, Players());
        cleo = SignInAgain(cleo);
        Assert.Equal(4, Players());
        cleo.Send(new rq_pvp_leave());
        Assert.Equal(2, Players());
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_leave());
        Assert.Equal(0, Players());

        // The room's position in stageIndex is also that of its number in userCount.
        int Players()
        {
            rs_stage_list rooms = anna.Game.Ask<rs_stage_list>(new rq_stage_list());
            return rooms.userCount[rooms.stageIndex.IndexOf(BackPorch)];
        }
    }
}
