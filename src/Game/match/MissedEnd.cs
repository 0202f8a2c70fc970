namespace Felthaven.Game.Match;

/// <summary>
/// Whoever comes back when his match is over finds himself in the lobby, and the server no longer speaks of it. So the game remembers across
/// runs that he sat at a table.
/// </summary>
sealed partial class MissedEnd : Answers
{
    static string AtTable => $"AT_TABLE_{NetData.Instant.GetMySerialID()}";

    /// <summary>What he reads then; empty for whoever has seen the end, or has left himself. Asked once, the game has forgotten it.</summary>
    public static string Take()
    {
        string ended = PrefsX.GetString(AtTable);
        Forget();
        // Nobody has to wait for him.
        if (ended == Say.YouClosedTheGameDuringACup) NetworkSession.Instant.On_rq_pvp_leave();
        return Texts.Get(ended);
    }

    public static void Forget() => PrefsX.DeleteKey(AtTable);

    /// <summary>Between two rounds of a cup there is no table to come back to.</summary>
    public static void WaitForRound() => PrefsX.SetString(AtTable, Say.YouClosedTheGameDuringACup);

    /// <summary>Between two games of a series he is in the lobby, and still plays.</summary>
    public static void WaitForGame() => PrefsX.SetString(AtTable, Say.YourLastMatchEndedWhile);

    [Hears] void Begin(rs_pvp_start message) => PrefsX.SetString(AtTable, MatchHelper.isRaceMatch() || MatchHelper.isClubRaceMatch() ? Say.YourLastRaceEndedWhile : Say.YourLastMatchEndedWhile);

    [Hears]
    void CallOff(rs_pvp_called_off message) => Tell(PrefsX.GetString(AtTable) switch
    {
        "" => Say.YourLastMatchCouldntBegin,
        Say.YouClosedTheGameDuringACup => Say.YourCupEndedWithAFault,
        _ => Say.YourMatchEndedWithAFault,
    });

    /// <summary>The other one has given up, or stayed away longer.</summary>
    [Hears] void Win(rs_pvp_won_away message) => Tell(Say.YouWonYourLastMatchWhile);

    /// <summary>Whoever waits at that screen says so himself, and whoever has closed it has left.</summary>
    [Hears]
    void GoOn(rs_pvp_next_round message)
    {
        if (PrefsX.GetString(AtTable) != Say.YouClosedTheGameDuringACup && !KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2))
            Matching1v1Model.Instant.CupToReturnTo = message.stageIndex;
    }

    /// <summary>Whoever was at the table comes home by way of the title, and reads it there.</summary>
    static void Tell(string ended)
    {
        PrefsX.SetString(AtTable, ended);
        if (KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2)) PopupManager.Instant.AddMsgBoxOk(null, Take(), Wording.OK);
    }

    [Hears] void End(rs_pvp_result message) => Forget();

    [Hears] void EndRace(rs_race_result message) => Forget();
}
