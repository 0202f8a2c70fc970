/*
 * Sorts the end of a tournament match: both finalists and whoever lost a round see the result and
 * Reward, while a round's winner goes straight on to Queue and GetReady.
 */
namespace Felthaven.Game.Rooms.Matching;

/// <summary>Rounds of a tournament: who has won waits for the next one, the others see what they have won.</summary>
sealed partial class Matching1v1Controller
{
    const int Final = 6;

    /// <summary>
    /// True for the final's loser too; with six entries or fewer, index 6 yields a default that
    /// fails the pattern.
    /// </summary>
    static bool WasFinal =>
        State.TournamentInfo.ElementAtOrDefault(Final) is { winnerSerial: not 0 } last && (IsMe(last.Player1) || IsMe(last.Player2));

    static bool IsMe(GroupPlayerInfo? player) => player != null && State.isMySerialID(player.userSerial);

    void FinishedMatchingTournament()
    {
        ReferenceManager.HideMainLobbyMenu();
        bool final = WasFinal;
        // Reward reads this state to choose between trophy and coin.
        Data.CurrMatchState = final ? Matching1v1Model.MatchState.TournamentFinal : Matching1v1Model.MatchState.Tournament;
        if (final || !HasWon)
        {
            FinishedMatch();
            if (final) JukeBox.Instant.Play(HasWon ? "WINTOUR" : "LOSETOUR", false);
            story = Run(Reward());
            return;
        }

        // FinishedMatch, which clears this otherwise, is skipped here; left set, ShowResult
        // wouldn't reach LookOn.
        Data.ResultDue = false;
        ShowView();
        ShowOwn();
        own.MoveIn();
        Queue();
        GetReady();
    }
}
