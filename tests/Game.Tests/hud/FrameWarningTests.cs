/*
 * Checks the warning that a beginner gets while aiming at the 8 too early. SetUp builds a position
 * in which a straight shot would pot the 8, AimAtThe8 turns the cue to it, and Read returns the
 * text of the banner after a second. The warning must follow the cue: it comes with the aim, goes
 * when the cue turns away, and goes when the shot starts.
 */
using Felthaven.Game.Match.Computer;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tests.Hud;

/// <summary>Nobody loses his first matches by a mistake that he couldn't see coming.</summary>
public sealed class FrameWarningTests : HudTest
{
    const long Me = 1;

    [Fact]
    public void A_beginner_is_warned_while_his_cue_points_at_a_lost_match()
    {
        SetUp();
        // The cue starts at angle 0, away from the 8, which shows that the position alone gives no
        // warning.
        Assert.Equal("", Read());
        AimAtThe8();
        Assert.Equal(Say.The8MayDrop, Read());
        CueController.Instant!.SetCueAngle(CueController.Instant.GetCurrentCueAngle() + 60);
        Assert.Equal("", Read());
        AimAtThe8();
        Assert.Equal(Say.The8MayDrop, Read());
        MatchHelper.ChangeMatchState(MatchState.Shot);
        Assert.Equal("", Read());
    }

    [Fact]
    public void Whoever_has_played_ten_matches_knows_the_rules()
    {
        SetUp();
        // The opponent wins all ten, so lost matches count as experience too.
        for (int i = 0; i < 10; i++) NetworkSession.Instant.NetworkEvent.Call_rs_pvp_result(new rs_pvp_result { winnerSerial = Me + 1, result = 1 });
        AimAtThe8();
        Assert.Equal("", Read());
    }

    static void SetUp()
    {
        NetData.Instant.AccountProfile.account.serialID = Me;
        Open(GameMode.Mode8Ball);
        (Mine.serialID, Other.serialID) = (Me, Me + 1);
        PoolMatch match = (PoolMatch)RunningMatch.Current!;
        match.NextTurn(Me, breakCueBall: false, freeCueBall: false, 30, 0);
        // The player now has the solid balls to clear, so the 8 isn't his to pot yet.
        match.DecideBallGroup(Me, PlayBallType.SolidBall);
        // The 8 hangs over a corner pocket, and the cue ball lies on its line.
        Vect pocket = Table.TransHolePosFromAI(PocketNearTheBreaker()), middle = new(0, -0.3, 0), way = Vect.vec_unit(middle - pocket);
        // The 8 lies 0.08 from the pocket on the line to the cue ball, so a straight shot at it
        // goes in.
        Table.GetBall(PoolBalls.Black)!.r = pocket + (way * 0.08);
        Table.SetCueBallPos(middle.x, middle.y);
        CueController.Instant!.SetCueAngle(0);
    }

    static int PocketNearTheBreaker() => Enumerable.Range(0, 6).MinBy(static pocket => Table.TransHolePosFromAI(pocket).y);

    static void AimAtThe8()
    {
        // The angle is measured at the cue ball, from the direction of positive y to the 8.
        Vect from = Table.GetCueBallPos();
        CueController.Instant!.SetCueAngle(Vect.ComputeAngleBAC(from, from + Vect.one_y, Table.GetBall(PoolBalls.Black)!.r));
    }

    static string Read()
    {
        Run(1);
        // The danger mark may never be on without the banner that explains it.
        Assert.True(!Part("Danger").On || Part("HintBanner").On);
        return Part("HintBanner").On ? TextOf("HintInfo") : "";
    }
}
