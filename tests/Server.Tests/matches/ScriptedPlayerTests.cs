/*
 * Checks that an opponent played by the server strikes the ball that its shown cue aims at. One
 * client plays 100 turns against it on a RealTable, shooting in scattered directions on its own
 * turns. On the rival's turns the announced shot is compared with the cue's last move, and the
 * contact bits of the played shot with the ball that FindTarget names. When a frame ends, the
 * client enters the next one and a new table is built from its initValue.
 */
using Felthaven.Core.Rules;

namespace Felthaven.Server.Tests.Matches;

public class ScriptedPlayerTests : MatchTest
{
    [Fact]
    public void A_scripted_player_hits_the_ball_that_the_visible_cue_points_at()
    {
        TableGame anna = Come("Anna's computer");
        Server.RunCommand("opponent scripted 1");
        Server.RunCommand("rematches on");
        MeetComputer(anna);
        Assert.Equal(0, anna.Last<rs_pvp_match_info_b>().aiPlayer);
        RealTable table = new(anna, anna.Last<rs_pvp_match_info_b>().initValue);
        int fouls = 0;
        for (int shots = 0; shots < 100; shots++)
        {
            table.BeginTurn();
            if (anna.Turn.userSerial == anna.Serial) ShootSomewhere(table, shots);
            else
            {
                PassSeconds(8);
                rs_pvp_shot_b shot = anna.Last<rs_pvp_shot_b>();
                Assert.Equal(anna.Turn.userSerial, shot.userSerial);
                // The cue move carries the direction with the opposite sign, so a move of -30
                // belongs to a shot of 30.
                Assert.Equal(-ShotBytes.Unpack<double>(anna.Last<rs_pvp_cue_move_b>().cueDir), ShotBytes.Unpack<double>(shot.cueDir));
                int target = table.FindTarget(shot);
                rq_pvp_shot_result_b report = table.Play();
                Assert.Equal(new PoolReport(target, default, []).ContactBits, report.contectBall);
                anna.Send(report);
                if (target == 0) fouls++;
            }

            if (!anna.Has<rs_pvp_result>()) continue;
            // Without this, the old result would make the next shot look like the end of a frame
            // too.
            anna.Heard.Clear();
            anna.Send(new rq_pvp_reentry());
            PassSeconds(1);
            Enter(anna);
            table = new(anna, anna.Last<rs_pvp_match_info_b>().initValue);
        }

        Assert.InRange(fouls, 0, 20);
    }

    static void ShootSomewhere(RealTable table, int number)
    {
        rq_pvp_shot_b shot = TableGame.Shot;
        shot.cueDir = ShotBytes.Pack(number * 77.0);
        (shot.cueBallPosX, shot.cueBallPosY) = (ShotBytes.Pack(table.CueBall.x), ShotBytes.Pack(table.CueBall.y));
        table.Game.Send(shot);
        table.Game.Send(table.Play());
    }
}
