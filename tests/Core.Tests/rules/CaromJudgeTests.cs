/*
 * Checks the carom judges in two ways: a long list of recorded shots runs through
 * JudgedCaromShots, and single turns go to a judge directly. A CaromTurn carries seat, scores and
 * sudden death, and the verdict returns points, a possible winner and the next turn.
 */
using Felthaven.Core.Rules;
using Felthaven.Core.Rules.Carom;
using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Core.Data.Records.BS_DATA.EGAME_ROOM_RULE1;

namespace Felthaven.Core.Tests.Rules;

public class CaromJudgeTests
{
    [Fact]
    public void Shots_are_judged_as_another_build_judged_them()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "rules", "carom");
        string[] shots = File.ReadAllLines(Path.Combine(folder, "shots.txt"));
        using StringReader list = new(string.Join('\n', shots));
        using StringWriter answers = new();
        JudgedCaromShots.Judge(list, answers);
        string[] wanted = File.ReadAllLines(Path.Combine(folder, "results.txt"));
        // Pairing each answer with its shot makes a failure show which shot went wrong. Zip stops
        // at the last shot, so an empty entry after a final line break does no harm, while a
        // missing answer still fails.
        Assert.Equal(shots.Zip(wanted), shots.Zip(answers.ToString().Split('\n')));
    }

    [Theory]
    // The second value is the shooter's score before the shot. The opponent has 5 points, and 10 win.
    [InlineData(_3CUSHION_STANDARD, 9, Rule3CushionType.Rule3Cushion, 1, 0)]
    [InlineData(_3CUSHION_STANDARD, 8, Rule3CushionType.Rule1OutsideRail, 2, 0)]
    [InlineData(_3CUSHION_STANDARD, 9, Rule3CushionType.Rule2Cushion, 0, null)]
    [InlineData(_3CUSHION_BETTING_OUTSIDERAIL, 9, Rule3CushionType.Rule3Cushion, 0, null)]
    [InlineData(_4BALL_NO_CUSHION, 9, Rule3CushionType.Rule0Cushion, 1, 0)]
    [InlineData(_4BALL_NO_CUSHION, 0, Rule3CushionType.RuleFoul, 0, null)]
    [InlineData(_4BALL_END_WITH_3CUSHION, 9, Rule3CushionType.Rule3Cushion, 1, null)]
    // The shot brings no more points, but the shooter plays on.
    [InlineData(_4BALL_END_WITH_3CUSHION, 10, Rule3CushionType.Rule2Cushion, 0, null, 0)]
    [InlineData(_4BALL_END_WITH_3CUSHION, 10, Rule3CushionType.Rule3Cushion, 1, 0)]
    public void Points_win_a_match(EGAME_ROOM_RULE1 rule, int score, Rule3CushionType result, int points, int? winner, int? next = null)
    {
        // From 9 points, one more reaches the goal of 10 and wins. Under the rule that ends with
        // three cushions it doesn't: the shooter stays at 10 without a winner until a
        // three-cushion shot decides the match.
        CaromVerdict verdict = CaromJudge.For(rule)!.Judge(new CaromTurn(0, score, 5, SuddenDeath: false), result, goal: 10);
        // Unless a row says otherwise, the shooter in seat 0 plays on after scoring, and seat 1
        // follows after a shot without points.
        Assert.Equal((points, winner, next ?? (points > 0 ? 0 : 1)), (verdict.Points, verdict.Winner, verdict.Next.Seat));
    }

    [Fact]
    public void If_the_score_is_level_when_time_is_up_the_next_lead_wins()
    {
        Assert.Equal(1, CaromJudge.JudgeTimeUp(new CaromTurn(0, 3, 4, false)).Winner);
        // At 4 to 4 time alone decides nothing, and the turn returned here carries the match on. A
        // scoreless shot leaves it open, a point wins for the shooter, and a foul at 4-ball wins
        // for the opponent, all far short of 10 points.
        CaromTurn turn = CaromJudge.JudgeTimeUp(new CaromTurn(0, 4, 4, false)).Next;
        Assert.Null(ThreeCushionJudge.Standard.Judge(turn, Rule3CushionType.RuleNone, 10).Winner);
        Assert.Equal(0, ThreeCushionJudge.Standard.Judge(turn, Rule3CushionType.Rule3Cushion, 10).Winner);
        Assert.Equal(1, FourBallJudge.Standard.Judge(turn, Rule3CushionType.RuleFoul, 10).Winner);
    }
}
