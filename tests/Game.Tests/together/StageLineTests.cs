/*
 * Plays one shot of a mission stage, disturbs the connection at a chosen moment, and checks that
 * server and client agree afterwards. The same steps serve all cases: the text in breaks picks the
 * moment, and isGood picks the stage's solution or a miss.
 */
using Felthaven.Game.Missions.Stages;
using Felthaven.Server.Missions.Stages;

namespace Felthaven.Game.Tests.Together;

/// <summary>A mission stage goes on wherever the line breaks, and each try is counted once.</summary>
public sealed class StageLineTests : TogetherTest
{
    [Theory]
    [InlineData("while she aims", false)]
    [InlineData("while the balls roll", false)]
    [InlineData("while the balls roll", true)]
    [InlineData("before the server hears", false)]
    [InlineData("before the server hears", true)]
    [InlineData("before she hears", false)]
    [InlineData("before she hears", true)]
    [InlineData("with the server", false)]
    [InlineData("with the server", true)]
    public void A_shot_counts_once(string breaks, bool isGood)
    {
        Client anna = EnterLobby("Anna");
        Wire wire = WireOf(anna);
        anna.Do(static () =>
        {
            BS_MISSIONSTAGE row = TableUtil.missionStageTable(1, 1)!;
            StageEntry.Play(row, MissionStageData.Create(row)!.GameMode);
        });
        Until("the cue is there", () => anna.Ask(Seat.CanStrike), seconds: 20);
        int tries = anna.Ask(Tries);
        if (breaks == "while she aims") wire.Cut();
        // Set before the stroke, so that it already holds when the shot's end is told. Both
        // "before" cases set IsMute; only "before the server hears" adds IsDeaf.
        if (breaks.StartsWith("before", StringComparison.Ordinal)) (wire.IsMute, wire.IsDeaf) = (true, breaks == "before the server hears");
        anna.Do(isGood ? Seat.SolveWave : Seat.Miss);
        Run(1);
        if (breaks == "while the balls roll") wire.Cut();
        if (breaks == "with the server") StartServerAgain();
        if (wire.IsMute)
        {
            // A question still open shows that she has sent the outcome and has no answer yet;
            // cutting earlier would test another moment.
            Until("she has told how it ended", () => anna.Ask(static () => NetworkSession.Instant.Questions.Count > 0), seconds: 15);
            Run(0.2);
            // Lifted before the cut, so that the connection made after it works in both
            // directions.
            wire.IsMute = wire.IsDeaf = false;
            wire.Cut();
        }

        Run(2);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying) && anna.Ask(Seat.CanStrike), seconds: 20);
        Run(1);
        long account = anna.Ask(Seat.Account);
        (int wave, int failures) = (0, 0);
        // A shot counted twice would give 2 here, and a lost one (0, 0). After a restart these
        // numbers outlive the old server, whose files are kept.
        Server.Do(work => (wave, failures) = (work.PlayerOf(account).Get<StageRun>().Wave, work.PlayerOf(account).Get<StageRun>().Failures));
        Assert.Equal(isGood ? (1, 0) : (0, 1), (wave, failures));
        Assert.Equal(wave, anna.Ask(static () => MissionStageMatch.Instant!.StageData!.GetWaveIndex));
        if (!isGood) Assert.Equal(tries - 1, anna.Ask(Tries));
        Assert.False(anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
    }

    static int Tries() => MissionStageMatch.Instant!.StageData!.GetRemainTryCount;
}
