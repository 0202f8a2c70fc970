/*
 * Plays practice, races and mission stages alone with one client, and checks that the words on the
 * screen suit each shot. Listen drives most tests: it steps the game, begins a new entry whenever
 * a shot starts rolling, and gathers what Reader finds until the next one. The entries are then
 * checked by TableTalk.HasWrongComment and listed. The test about shots that are taken back calls
 * Reader itself, because it must separate the words before and after the button is pressed.
 */
using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>
/// What players read in practice, races and mission stages. "bench/matches" plays for longer, and lists all that they read.
/// </summary>
public sealed class SoloTalkTests : TogetherTest
{
    const int NineBall = 4101, NineRace = 4201, ThreeCushion = 2102, CaromRace = 2201, FourBall = 2101, FourBallRace = 2202;

    /// <summary>
    /// Seconds to play: 60 in a plain run, 600 when a list file is set.
    /// </summary>
    static readonly double length = TableTalk.ListFile == null ? 60 : 600;

    [Theory]
    [InlineData(GameMode.Mode8Ball)]
    [InlineData(GameMode.Mode9Ball)]
    [InlineData(GameMode.Mode3Cushion)]
    [InlineData(GameMode.Mode4Ball)]
    public void Comments_in_practice_fit_the_shots(GameMode game)
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static game =>
        {
            // The mode is set first, since Practise is not told which game to open.
            GlobalGameData.Instant.gameMode = game;
            Seat.Practise();
        }, game);
        Until("the cue is there", () => anna.Ask(Seat.CanStrike), seconds: 30);
        Listen(anna, $"practice, {game}", length, () => anna.Do(LetComputerPlay));
    }

    [Theory]
    [InlineData(NineBall, NineRace)]
    [InlineData(ThreeCushion, CaromRace)]
    [InlineData(FourBall, FourBallRace)]
    public void Comments_in_races_fit_the_shots(int room, int race)
    {
        Client anna = EnterRace(room, race);
        // At most 320 seconds, so a plain run still takes 60 and only the long one is shortened.
        Listen(anna, $"race {race}", Math.Min(length, 320), () => anna.Do(LetComputerPlay));
    }

    [Theory]
    [InlineData(NineBall, NineRace)]
    [InlineData(ThreeCushion, CaromRace)]
    public void A_shot_that_is_taken_back_leaves_no_foul_on_the_screen(int room, int race)
    {
        Client anna = EnterRace(room, race, "money all diamond 100");
        // A first stroke opens the race and comes to rest before reading begins, so that its words
        // cannot be mixed up with those of the soft stroke.
        anna.Do(Seat.PullTheBar);
        Run(1);
        Until("the balls rest", () => anna.Ask(Seat.IsAiming), seconds: 30);
        Run(12);
        anna.Do(Reader.Begin);
        // Too soft to hit a ball.
        anna.Do(Seat.PullTheBar, 120f);
        Run(1);
        Until("the balls rest", () => anna.Ask(Seat.IsAiming), seconds: 30);
        Run(3);
        // Takes the words of the foul away before the shot is taken back, so that what the second
        // Take returns was read afterwards.
        string foul = anna.Ask(Reader.Take);
        anna.Do(static () => Seat.Hand.Press("Shot back button"));
        Run(0.5);
        anna.Do(Seat.Press, Say.TakeBack);
        Run(5);
        string back = anna.Ask(Reader.Take);
        // Two checks are needed: no foul may be announced anew, and the old message may not be
        // left standing on the screen.
        Assert.DoesNotContain("Foul", back);
        Assert.False(anna.Ask(Seat.ReadsWords, "No ball was hit"));
        TableTalk.List($"race {race}", [new("a soft stroke", foul, ""), new("is taken back", back, "")]);
    }

    /// <summary>In each stage the first shot misses all balls, and the others solve the waves.</summary>
    [Fact]
    public void Comments_in_mission_stages_fit_the_shots()
    {
        int stages = TableTalk.ListFile == null ? 2 : 16;
        Client anna = EnterLobby("Anna");
        for (int stage = 1; stage <= stages; stage++)
        {
            Server.RunCommand($"stages all {stage} 3");
            Run(1);
            anna.Do(static stage =>
            {
                BS_MISSIONSTAGE row = TableUtil.missionStageTable(1, stage)!;
                StageEntry.Play(row, MissionStageData.Create(row)!.GameMode);
            }, stage);
            Until("the cue is there", () => anna.Ask(Seat.CanStrike), seconds: 30);
            // Counts the strokes of this stage only; the closure below raises it, so stroke 0
            // misses and the later ones solve.
            int shots = 0;
            Listen(anna, $"stage {stage}", 90, () =>
            {
                // This runs in every step of Listen, also between waves and after the stage is
                // left, so it strikes only when the scene, the cue and an answer for the current
                // wave are all there.
                if (anna.Ask(Seat.Scene) == "GameScene" && anna.Ask(Seat.CanStrike)
                    && anna.Ask(static () => MissionStageMatch.Instant?.StageData?.CurrentWave?.Answer != null))
                    anna.Do(shots++ == 0 ? Seat.Miss : Seat.SolveWave);
            });
            anna.Do(Seat.GoBack);
            Run(1);
            // GoBack may leave the game scene by itself; the lobby is loaded directly only if it
            // has not.
            if (anna.Ask(Seat.Scene) == "GameScene")
                anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
            Until("she is back", () => anna.Ask(Seat.Scene) == "LobbyScene2", seconds: 20);
            Run(2);
        }
    }

    /// <param name="seconds">How long to listen, unless the player leaves the table before.</param>
    void Listen(Client player, string game, double seconds, Action play)
    {
        // A finished entry is added when the next shot begins, so two shots give three entries:
        // "begins" with the words before any stroke, then one for each shot.
        List<TableTalk.Shot> shots = [];
        string what = "begins", read = "";
        bool isRolling = false;
        player.Do(Reader.Begin);
        // Time is counted in game steps of 0.02 seconds, not by a clock, so 60 seconds are about
        // 3000 rounds.
        for (double time = 0; time < seconds && player.Ask(Seat.Scene) == "GameScene"; time += 0.02)
        {
            play();
            Run(0.02);
            bool rolls = player.Ask(static () => MatchHelper.GetMatchState() == MatchState.Shot);
            // Only the change from rest to rolling starts an entry; without isRolling each step of
            // a long roll would add one. The switch comes before Take, so words that appear in the
            // same step go to the new shot.
            if (rolls && !isRolling)
            {
                shots.Add(new(what, read, ""));
                (what, read) = (player.Ask(ShotStory.Foresee), "");
            }

            isRolling = rolls;
            if (player.Ask(Reader.Take) is not "" and var words) read += (read == "" ? "" : Reader.Between) + words;
        }

        // No further shot closes the last entry, so it is added here, before the check.
        shots.Add(new(what, read, ""));
        Assert.DoesNotContain(shots, TableTalk.HasWrongComment);
        TableTalk.List(game, shots);
    }

    static void LetComputerPlay()
    {
        // Both seats are tried because the player may sit in either; an empty seat is passed over.
        for (int seat = 0; seat < 2; seat++) MatchHelper.GetPlayer(seat)?.aiPlayer = true;
    }
}
