/*
 * Plays matches against the computer and adds up, frame by frame, how long each phase lasts
 * between the player's stroke and her next turn. For every turn the test runs Aim, which leaves
 * the power and full speed in static fields, then Strike, which reads them, and then LookOn, which
 * asks Now for the phase until the turn has come back. A match that ends early is followed by
 * another until enough waits are gathered. List can write the averages to a file, and the
 * assertions judge the longest pauses and the time in which the computer can be seen aiming.
 */
using System.Globalization;
using Felthaven.Core.Strategy;
using Felthaven.Game.Match.Computer;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>
/// How long players wait for their next turn after a miss, against a computer player. "bench/matches waits" measures many misses, and lists
/// what takes the time: mostly rolling balls.
/// </summary>
public sealed class LookingOnTests : TogetherTest
{
    /// <summary>
    /// The step in seconds by which LookOn lets time pass and which it adds to the current phase,
    /// so each sum is a multiple of 0.02.
    /// </summary>
    const double Frame = 0.02;

    /// <summary>
    /// Path of the report. Without it the test gathers 3 waits and writes nothing; with it, 60
    /// waits.
    /// </summary>
    static readonly string? list = Environment.GetEnvironmentVariable("WAITS");

    /// <summary>The player's level, and mostly the opponents', too. The computer plays faster against beginners.</summary>
    static readonly string level = Environment.GetEnvironmentVariable("LEVEL") ?? "3";

    /// <summary>
    /// Set by Aim and read by Strike, so Aim must run first in each turn.
    /// </summary>
    static double power, fullSpeed;

    /// <summary>
    /// The values are indexes into the arrays of seconds. OwnTurn must stay last: its value, 9, is
    /// the length of those arrays, which hold 0 to 8.
    /// </summary>
    enum Phase
    {
        OwnBallsRoll,
        TurnPasses,
        ComputerLooks,
        PlacesTheCueBall,
        Aims,
        ChoosesSpin,
        DrawsTheCue,
        ComputersBallsRoll,
        TurnComesBack,
        OwnTurn,
    }

    [Theory]
    [InlineData(1101, "8-ball")]
    [InlineData(4101, "9-ball")]
    [InlineData(2102, "3-cushion")]
    [InlineData(2101, "4-ball")]
    public void Computer_players_dont_keep_anybody_waiting(int room, string game)
    {
        int wanted = list == null ? 3 : 60;
        List<double[]> waits = [];
        List<double> pauses = [];
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"level all {level}");
        Server.RunCommand("money all gold 1000000");
        Run(1);
        while (waits.Count < wanted)
        {
            anna.Do(Seat.EnterRoom, room);
            Until("there is a table", () => anna.Ask(Seat.IsAiming), seconds: 90);
            while (waits.Count < wanted && !IsOver())
            {
                // The match may also end while she waits, and without that way out the wait would
                // run into its limit.
                Until("it is her turn", () => (anna.Ask(Seat.HasTurn) && anna.Ask(Seat.CanStrike)) || IsOver(), seconds: 120);
                if (IsOver()) break;
                // People take a moment before they shoot.
                Run(3);
                anna.Do(Aim);
                Run(0.1);
                anna.Do(Strike);
                if (LookOn() is { } wait) waits.Add(wait);
            }

            Run(8);
            if (anna.Ask(Seat.Scene) == "GameScene") anna.Do(Seat.GoBack);
            Until("she is in the lobby", () => anna.Ask(Seat.Scene) == "LobbyScene2", seconds: 60);
            Run(2);
        }

        // Written before the assertions, so that a failed run leaves its figures too.
        List(game, waits);
        // Only the longest pause counts: the computer can't choose how long balls roll, nor how many shots it gets.
        Assert.InRange(pauses.Order().ElementAt(wanted / 2), 1, 6);
        // The player must still be able to see the computer aim.
        Assert.All(waits, static wait => Assert.True(wait[(int)Phase.Aims] + wait[(int)Phase.DrawsTheCue] > 0.8));

        bool IsOver() => anna.Ask(Seat.Scene) != "GameScene" || anna.Ask(Seat.Winner) != 0;

        // Returns null if the computer hasn't shot or the match is over.
        double[]? LookOn()
        {
            double[] seconds = new double[(int)Phase.OwnTurn];
            double pause = 0, longest = 0;
            while (!IsOver() && (Phase)anna.Ask(Now) is var phase and not Phase.OwnTurn)
            {
                seconds[(int)phase] += Frame;
                // Rolling balls end a pause, while neighbouring phases without them count as one:
                // 0.5 s of TurnPasses, 1 s of ComputerLooks and 2 s of Aims make a pause of 3.5 s.
                pause = phase is Phase.OwnBallsRoll or Phase.ComputersBallsRoll ? 0 : pause + Frame;
                longest = Math.Max(longest, pause);
                Run(Frame);
            }

            // Without a shot by the computer, as when the player keeps her turn, there was no wait
            // to judge. Leaving before the Add keeps pauses and waits equally long, which the
            // index of the median relies on.
            if (IsOver() || seconds[(int)Phase.ComputersBallsRoll] == 0) return null;
            pauses.Add(longest);
            return seconds;
        }
    }

    static void List(string game, List<double[]> waits)
    {
        if (list == null) return;
        // Sorted, so that an index gives a quantile: of 60 waits, all[30] is the half and all[54]
        // the nine tenths.
        double[] all = [.. waits.Select(static wait => wait.Sum()).Order()];
        (double half, double nineOfTen) = (all[all.Length / 2], all[all.Length * 9 / 10]);
        string lengths = string.Create(
            CultureInfo.InvariantCulture,
            $"half are below {half:0.0} s and nine of ten below {nineOfTen:0.0} s; on the average {all.Average():0.0} s");
        File.AppendAllLines(list,
        [
            $"{game}, level {level}: of {waits.Count} waits {lengths}",
            .. Enum.GetValues<Phase>().Where(static phase => phase != Phase.OwnTurn).Select(phase =>
                string.Create(CultureInfo.InvariantCulture, $"  {phase,-20} {waits.Average(wait => wait[(int)phase]),5:0.0} s")),
        ]);
    }

    static int Now()
    {
        bool isOwn = MatchHelper.isMyTurn();
        // The arms are tried from top to bottom, and those with <= rely on the order of
        // PlayerAIState. The two exact states must therefore come before them, or a range could
        // swallow them.
        return (int)(MatchHelper.GetMatchState() switch
        {
            MatchState.Shot => isOwn ? Phase.OwnBallsRoll : Phase.ComputersBallsRoll,
            MatchState.ShotWait when isOwn => Phase.OwnTurn,
            MatchState.ShotWait => RunningMatch.Current!.Computer!.aiState switch
            {
                PlayerAIState.AI_CueAngleWait => Phase.ComputerLooks,
                PlayerAIState.AI_FreeBallMove => Phase.PlacesTheCueBall,
                <= PlayerAIState.AI_CueThicknessRotate => Phase.Aims,
                <= PlayerAIState.AI_ShotMoveDelay => Phase.ChoosesSpin,
                _ => Phase.DrawsTheCue,
            },
            _ => isOwn ? Phase.TurnPasses : Phase.TurnComesBack,
        });
    }

    /// <summary>Aims like a beginner with an unsteady hand.</summary>
    static void Aim()
    {
        const int Stat = 120;
        Handicap beginner = Handicap.Of(1);
        GameManager table = GameManager.Instant!;
        BallsType balls = table.GetBallsType();
        Random random = new(Stage.Random.Whole(0, int.MaxValue));
        fullSpeed = PAM.Instant.GetAbilityPower(GlobalGameData.Instant.gameMode, MatchHelper.isBreakCueBall(), Stat, 0);
        // The running match decides which planner is used. Pool is planned as if she had no ball
        // in hand, because Aim sets an angle and a power but moves no ball.
        PlannedShot shot = RunningMatch.Current switch
        {
            PoolMatch pool => new PoolPlayer(balls.gametype, random, beginner)
                .Plan(balls, pool.Judge, pool.Turn with { BallInHand = false }, fullSpeed, 0).Shot,
            Cushion3Match carom =>
                new CaromPlayer(balls.gametype, random, beginner).Plan(balls, carom.Judge, table.GetCueBallIndex(), fullSpeed, 0).Shot,
            _ => throw new InvalidOperationException("There is no table."),
        };
        // The cue takes the planned angle with its sign reversed.
        CueController.Instant!.SetCueAngle(-shot.Angle);
        power = shot.Power;
    }

    static void Strike() => CueStrike.Play(GameManager.Instant!, power, fullSpeed);
}
