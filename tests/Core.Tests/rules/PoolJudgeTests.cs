/*
 * Checks the judges of the pool games, partly with shots written as text and judged by
 * JudgedShots, partly by calling a judge with reports. A PoolReport tells what happened on the
 * table, and the judge turns it and the current PoolTurn into a verdict whose Next is the turn for
 * the following shot. Whole frames are therefore played by passing each verdict's Next on. The
 * last test covers the bit form in which a report travels.
 */
using Felthaven.Core.Rules;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Tests.Rules;

public class PoolJudgeTests
{
    /// <summary>The expected answers were judged by hand. They cover all pool games, each foul, and each way to win and to lose.</summary>
    [Fact]
    public void Eighty_shots_get_the_answers_that_players_expect()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "rules", "shots");
        using StreamReader shots = new(Path.Combine(folder, "shots.txt"));
        using StringWriter answers = new();
        JudgedShots.Judge(shots, answers);
        string[] asked = File.ReadAllLines(Path.Combine(folder, "shots.txt"));
        string[] wanted = File.ReadAllLines(Path.Combine(folder, "answers.txt"));
        // The line break after the last answer is trimmed, since Split would otherwise add an
        // empty entry. Shots are paired with answers so that a failure names the shot.
        Assert.Equal(asked.Zip(wanted), asked.Zip(answers.ToString().TrimEnd('\n').Split('\n')));
    }

    [Theory]
    // A ball potted after hitting the 8 first counts, but decides no group. In another pocket than the called one it doesn't count.
    [InlineData("8ball 1 open table 1 8 9 first 8 cushions potted 9 2", "fair - shooter lies - -")]
    [InlineData("8ball 3 open table 1 8 9 call 4 first 9 cushions potted 9 2", "fair - other lies - -")]
    // Potting the 8 on the break wins, even where pockets have to be called.
    [InlineData("8ball 1 break table 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 first 1 cushions 2 3 15 potted 8 0", "fair - - - - shooter")]
    [InlineData("8ball 3 break table 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 first 1 cushions 2 3 4 potted 8 0", "fair - - - - shooter")]
    // The cue ball isn't one of the four balls that a break must send to a cushion.
    [InlineData("9ball 20 break table 1 2 3 4 5 6 7 8 9 first 1 cushions 0 2 3 4 potted", "weak-break - other hand - -")]
    [InlineData("9ball 20 play table 2 5 9 first 2 cushions potted 9 1", "fair - - - - shooter")]
    [InlineData("9ball 21 play table 2 9 first 2 cushions potted 9 1 0 2", "cue-potted - other hand 9 -")]
    public void Shots_that_are_easily_judged_wrong_get_the_right_answer(string shot, string answer)
    {
        using StringWriter answers = new();
        JudgedShots.Judge(new StringReader(shot), answers);
        // One shot must give exactly one line, so extra output fails as well.
        Assert.Equal(answer + "\n", answers.ToString());
    }

    /// <summary>
    /// Reports the first ball hit as also having touched a cushion, so a shot that pots nothing
    /// isn't a foul for want of a cushion.
    /// </summary>
    static PoolReport Shot(int first, params PottedBall[] potted) => new(first, BallSet.One(first), potted);

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_frame_can_be_judged_from_its_reports_alone(int winner)
    {
        PoolJudge judge = PoolJudge.For(EGAME_ROOM_RULE1._8BALL_CALL)!;
        // The other player runs out of time before the break, so the winner gets to break, without
        // ball in hand.
        PoolTurn turn = PoolJudge.JudgeTimeOut(judge.Begin(1 - winner)).Next;
        Assert.Equal((winner, true, false), (turn.Seat, turn.IsBreak, turn.BallInHand));
        PoolVerdict verdict = judge.Judge(turn, new PoolReport(1, BallSet.Range(1, 4), [new(3, 0)]));
        // Potting the 3 on the break keeps the turn but decides no group. That happens with the 9,
        // the first ball of the loop below.
        Assert.Equal((winner, PlayBallType.None), (verdict.Next.Seat, verdict.Next.Group));
        foreach (int ball in (int[])[9, 10, 11, 12, 13, 14])
        {
            verdict = judge.Judge(verdict.Next, Shot(ball, new PottedBall(ball, 1)));
            Assert.Equal((winner, PlayBallType.StripeBall, null), (verdict.Next.Seat, verdict.Next.Group, verdict.Winner));
        }

        // The shooter has stripes and hits the 1 first. That is a foul, so the opponent comes on
        // with solids and ball in hand.
        verdict = judge.Judge(verdict.Next, Shot(1));
        Assert.Equal((1 - winner, PlayBallType.SolidBall, true), (verdict.Next.Seat, verdict.Next.Group, verdict.Next.BallInHand));
        // The opponent hits a solid but pots the 15, the winner's last stripe. The shot is fair,
        // so there is no ball in hand, yet the turn passes, and the winner now has just the 8 left
        // and must call a pocket.
        verdict = judge.Judge(verdict.Next, Shot(1, new PottedBall(15, 0)));
        Assert.Equal((winner, false, true), (verdict.Next.Seat, verdict.Next.BallInHand, judge.MustCall(verdict.Next)));
        Assert.Equal((true, false), (judge.MayHitFirst(verdict.Next, PoolBalls.Black), judge.MayHitFirst(verdict.Next, 1)));
        // Both endings start from the same turn, which the with expression copies: the 8 in the
        // called pocket 3 wins, but after calling pocket 2 the same shot loses.
        Assert.Equal(winner, judge.Judge(verdict.Next with { CalledPocket = 3 }, Shot(8, new PottedBall(8, 3))).Winner);
        Assert.Equal(1 - winner, judge.Judge(verdict.Next with { CalledPocket = 2 }, Shot(8, new PottedBall(8, 3))).Winner);
    }

    [Fact]
    public void A_player_without_cards_left_wins_even_in_the_opponents_turn()
    {
        // The shooter holds cards 1 and 2, the opponent just 5. Potting the 1 leaves the shooter
        // the 2 and the turn, whereas potting the 5 empties the opponent's hand and so loses.
        PoolTurn turn = CardJudge.Instance.Begin(0) with { IsBreak = false, Cards = BallSet.Range(1, 2), OpponentsCards = BallSet.One(5) };
        PoolVerdict verdict = CardJudge.Instance.Judge(turn, Shot(1, new PottedBall(1, 0)));
        Assert.Equal((0, BallSet.One(2), null), (verdict.Next.Seat, verdict.Next.Cards, verdict.Winner));
        Assert.Equal(1, CardJudge.Instance.Judge(turn, Shot(1, new PottedBall(5, 0))).Winner);
    }

    [Fact]
    public void A_report_travels_as_bits()
    {
        BallSet table = BallSet.Range(1, 15);
        PoolReport report = new(3, BallSet.Of([3, 11]), [new(3, 2), new(0, 5)]);
        // Ball n has bit n - 1, so ball 3 is 0x4 and ball 11 is 0x400. Bit 14, 0x4000, is set here
        // too and reads back as ball 15 on a table that has that ball.
        Assert.Equal((0x4, 0x4404), (report.ContactBits, report.CushionBits));
        // The low half names the ball and bit 16 + pocket the pocket: ball 3 in pocket 2 is 0x4 +
        // 0x40000. The cue ball has no low bit, so pocket 5 alone, 0x200000, stands for it.
        Assert.Equal([0x40004, 0x200000], report.PocketBits);
        PoolReport read = PoolReport.Read(table, report.ContactBits, report.CushionBits, report.PocketBits);
        Assert.Equal((3, BallSet.Of([3, 11, 15])), (read.FirstBall, read.Cushions));
        Assert.Equal(report.Potted, read.Potted);

        // A client can't report a ball that wasn't on the table, or one ball twice.
        read = PoolReport.Read(BallSet.Of([1, 8]), 0x4, 0x4004, [0x40004, 0x40001, 0x40001]);
        // Ball 3 isn't on this table, so it vanishes from the contact and the cushions. Without
        // ball 15 on the table, bit 14 means the cue ball.
        Assert.Equal((0, BallSet.One(PoolBalls.CueBall)), (read.FirstBall, read.Cushions));
        // Ball 3 is dropped here as well, and ball 1 in pocket 2 is sent twice but counts once.
        Assert.Equal([new(1, 2)], read.Potted);
    }
}
