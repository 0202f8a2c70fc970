using Felthaven.Core.Physics;

namespace Felthaven.Server.Tests.Matches;

public class ScriptedPlayerTests : MatchTest
{
    [Fact]
    public void The_cue_that_one_sees_points_where_the_shot_goes()
    {
        TableGame anna = Come("Anna's computer");
        Server.Order("opponent scripted 1");
        Server.Order("breaks rival");
        MeetComputer(anna);
        Assert.Equal(0, anna.Last<rs_pvp_match_info_b>().aiPlayer);
        for (int shots = 0; shots < 100; shots++)
        {
            if (anna.Turn.userSerial == anna.Serial)
            {
                anna.Send(TableGame.Shot);
                anna.Report(0);
            }

            Pass(8);
            rs_pvp_shot_b shot = anna.Last<rs_pvp_shot_b>();
            Assert.Equal(anna.Turn.userSerial, shot.userSerial);
            Assert.Equal(-ShotBytes.Unpack<double>(anna.Last<rs_pvp_cue_move_b>().cueDir), ShotBytes.Unpack<double>(shot.cueDir));
            anna.Report(0);
        }
    }
}
