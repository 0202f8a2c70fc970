namespace Felthaven.Game.Match;

/// <summary>
/// Tells players how a match ended while they were away. The server doesn't mention a lost match to players who come back, so the game remembers
/// across runs that they sat at a table.
/// </summary>
sealed partial class MissedEnd : Answers
{
    static string AtTable => $"AT_TABLE_{NetData.Instant.GetMySerialID()}";

    /// <summary>Key of the note on whether the player's last table belonged to a cup.</summary>
    static string InCup => $"IN_CUP_{NetData.Instant.GetMySerialID()}";

    /// <summary>Returns the message about a match that ended without the player, and forgets it. Empty for players who saw the end or left.</summary>
    public static string Take()
    {
        string ended = PrefsX.GetString(AtTable);
        Forget();
        // The player has left the cup by closing the game: the others needn't wait.
        if (ended == Say.YouClosedTheGameDuringACup) NetworkSession.Instant.On_rq_pvp_leave();
        return Texts.Get(ended);
    }

    public static void Forget() => PrefsX.DeleteKey(AtTable);

    /// <summary>Notes that the player waits between two rounds of a cup, with no table to come back to.</summary>
    public static void WaitForRound() => Note(Say.YouClosedTheGameDuringACup);

    /// <summary>
    /// Notes that the player is in a match that has begun, though the lobby is shown: between two frames of a series, or on the way to a cup's table.
    /// </summary>
    public static void WaitForGame() => Note(Say.YourLastMatchEndedWhile);

    [Hears] void Begin(rs_pvp_start message) => Note(MatchHelper.isRaceMatch() || MatchHelper.isClubRaceMatch() ? Say.YourLastRaceEndedWhile : Say.YourLastMatchEndedWhile);

    [Hears]
    void CallOff(rs_pvp_called_off message) => Tell(PrefsX.GetString(AtTable) switch
    {
        "" => Say.YourLastMatchCouldntBegin,
        Say.YouClosedTheGameDuringACup => Say.YourCupEndedWithAFault,
        _ => Say.YourMatchEndedWithAFault,
    });

    /// <summary>
    /// Called when the player has won the last match. Only tells players who haven't seen the result. They were away when the match ended, which mostly
    /// happens because the opponent gives up or stays away, too.
    /// </summary>
    [Hears]
    void Win(rs_pvp_won_away message)
    {
        // The only match of a cup that counts as won is the final.
        if (PrefsX.GetString(AtTable) != "") Tell(PrefsX.GetBool(InCup) ? Say.YouWonTheCupWhile : Say.YouWonYourLastMatchWhile);
    }

    /// <summary>
    /// Notes the cup that goes on for a returning player, so that the lobby leads them back to it. Players who were between two rounds don't need
    /// this: their screen reports to the server itself, and closing the game there means leaving the cup.
    /// </summary>
    [Hears]
    void GoOn(rs_pvp_next_round message)
    {
        if (PrefsX.GetString(AtTable) != Say.YouClosedTheGameDuringACup && !KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2))
            Matching1v1Model.Instant.CupToReturnTo = message.stageIndex;
    }

    /// <param name="ifMissed">What the player reads if the match ends without them.</param>
    static void Note(string ifMissed)
    {
        PrefsX.SetString(AtTable, ifMissed);
        PrefsX.SetBool(InCup, Cup.IsPlayed);
    }

    /// <summary>Shows the message in the lobby: at once, or when the player gets there.</summary>
    static void Tell(string ended)
    {
        PrefsX.SetString(AtTable, ended);
        if (KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2)) PopupManager.Instant.AddMsgBoxOk(null, Take(), Wording.OK);
    }

    [Hears] void End(rs_pvp_result message) => SeeResult();

    [Hears] void EndRace(rs_race_result message) => SeeResult();

    /// <summary>Players who are just signing in again see no result at the title, so the lobby still has to tell them.</summary>
    static void SeeResult()
    {
        if (!KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.TitleScene)) Forget();
    }
}
