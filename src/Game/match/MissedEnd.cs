namespace Felthaven.Game.Match;

/// <summary>
/// Shows players how a match ended while they were away. The server says no more than whether a match was won, lost or called off, so the
/// game remembers across runs at what kind of table they sat.
/// </summary>
sealed partial class MissedEnd : Answers
{
    /// <summary>What the game remembers of the player's last match. The names are stored, so they must not change.</summary>
    enum Last
    {
        /// <summary>The player has seen the end, or has left.</summary>
        None,

        /// <summary>The match has begun. If the player doesn't return in time, it ends without them.</summary>
        Match,
        CupMatch,
        Race,

        /// <summary>The player waits between two rounds of a cup. Closing the game there means leaving the cup.</summary>
        CupRound,
        NeverBegan,
        RaceNeverBegan,

        /// <summary>The server has ended the match, and nobody has won.</summary>
        CalledOff,
        CupCalledOff,
        Won,
        CupWon,
    }

    static string AtTable => $"AT_TABLE_{NetData.Instant.GetMySerialID()}{PlayerSetting.Instant.NameEnd}";

    static string CupRoom => $"CUP_{NetData.Instant.GetMySerialID()}{PlayerSetting.Instant.NameEnd}";

    static Last Remembered
    {
        get => PrefsX.GetString(AtTable) switch
        {
            // Older versions stored the numbers of the texts that they would show.
            "11110015" => Last.Match,
            "11110016" => Last.Race,
            "10700022" => Last.CupRound,
            "11110017" => Last.NeverBegan,
            "11110021" => Last.CalledOff,
            "10700023" => Last.CupCalledOff,
            "11110020" => Last.Won,
            var name => Enum.TryParse(name, out Last last) ? last : Last.None,
        };
        set => PrefsX.SetString(AtTable, $"{value}");
    }

    /// <summary>What to remember of a match that has begun, other than a race.</summary>
    static Last Begun => Cup.IsPlayed ? Last.CupMatch : Last.Match;

    /// <summary>
    /// Returns the message about a match that ended without the player, and forgets it. Empty for players who saw the end or left.
    /// </summary>
    public static string Take()
    {
        Last last = Remembered;
        Forget();
        // The player has left the cup by closing the game: the others needn't wait.
        if (last == Last.CupRound) NetworkSession.Instant.On_rq_pvp_leave();
        return last switch
        {
            Last.Match or Last.CupMatch => Texts.Get(Say.YourLastMatchEndedWhile),
            Last.Race => Texts.Get(Say.YourLastRaceEndedWhile),
            Last.CupRound => Texts.Get(Say.YouClosedTheGameDuringACup),
            Last.NeverBegan or Last.RaceNeverBegan => Texts.Get(Say.YourLastMatchCouldntBegin),
            Last.CalledOff => Texts.Get(Say.YourMatchEndedWithAFault),
            Last.CupCalledOff => Texts.Get(Say.YourCupEndedWithAFault),
            Last.Won => Texts.Get(Say.YouWonYourLastMatchWhile),
            Last.CupWon => Texts.Get(Say.YouWonTheCupWhile),
            _ => "",
        };
    }

    /// <summary>Whether the player won a cup while away, and hasn't read that yet.</summary>
    public static bool IsCupWon => Remembered == Last.CupWon;

    /// <summary>The cup in which the player was last, also after a restart. Null if there was none.</summary>
    public static BS_GAMETABLE? LastCup => TableUtil.Find<BS_GAMETABLE>(PrefsX.GetInt(CupRoom));

    public static void Forget() => PrefsX.DeleteKey(AtTable);

    /// <summary>Notes that the player waits between two rounds of a cup, with no table to come back to.</summary>
    public static void WaitForRound() => Remembered = Last.CupRound;

    /// <summary>
    /// Notes that the player is in a match that has begun, though the lobby is shown: between two frames of a series, or on the way to a
    /// cup's table.
    /// </summary>
    public static void WaitForGame() => Remembered = Begun;

    /// <summary>
    /// Notes that the player is at a table where nobody can shoot yet. If the connection is lost now, there is no match to come back to,
    /// and the server refunds the fee. Later frames of a series and rounds of a cup have begun already.
    /// </summary>
    public static void ComeToTable()
    {
        if (Remembered == Last.None) Remembered = MatchHelper.isRaceMatch() ? Last.RaceNeverBegan : Last.NeverBegan;
    }

    [Hears]
    void Begin(rs_pvp_start message)
    {
        Remembered = MatchHelper.isRaceMatch() || MatchHelper.isClubRaceMatch() ? Last.Race : Begun;
        if (Cup.IsPlayed) PrefsX.SetInt(CupRoom, GlobalGameData.Instant.CurrentRoomIndex);
    }

    [Hears]
    void CallOff(rs_pvp_called_off message) => Show(Remembered switch
    {
        Last.None or Last.NeverBegan or Last.RaceNeverBegan => Last.NeverBegan,
        Last.CupRound => Last.CupCalledOff,
        _ => Last.CalledOff,
    });

    /// <summary>
    /// Called when the player has won the last match. Only players who haven't seen the result get the message. They were away when the
    /// match ended, which mostly happens because the opponent gives up or stays away, too.
    /// </summary>
    [Hears]
    void Win(rs_pvp_won_away message)
    {
        // The only match of a cup that counts as won is the final.
        if (Remembered != Last.None) Show(Remembered is Last.CupRound or Last.CupMatch ? Last.CupWon : Last.Won);
    }

    /// <summary>
    /// Called when the player has lost the last match. If the connection broke just as the match began, the game doesn't know that it did,
    /// and would say that the fee is refunded.
    /// </summary>
    [Hears]
    void Lose(rs_pvp_lost_away message)
    {
        if (Remembered == Last.NeverBegan) Show(Last.Match);
        if (Remembered == Last.RaceNeverBegan) Show(Last.Race);
    }

    /// <summary>
    /// Notes the cup that goes on for a returning player, so that the lobby leads them back to it. Players who were between two rounds
    /// don't need this: their screen reports to the server itself, and closing the game there means leaving the cup.
    /// </summary>
    [Hears]
    void GoOn(rs_pvp_next_round message)
    {
        if (Remembered != Last.CupRound && !KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2))
            Matching1v1Model.Instant.CupToReturnTo = message.stageIndex;
    }

    /// <summary>Shows the message in the lobby: at once, or when the player gets there.</summary>
    static void Show(Last end)
    {
        Remembered = end;
        if (KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2))
            PopupManager.Instant.AddMsgBoxOk(null, Take(), Wording.OK);
    }

    /// <summary>
    /// A race, and a won match of a cup, stay noted until the lobby opens. Before that the player may miss the next round, or lose the
    /// connection or close the game without having seen the prize.
    /// </summary>
    [Hears]
    void End(rs_pvp_result message)
    {
        bool isNeeded = Cup.IsPlayed && NetData.Instant.isMySerialID(message.winnerSerial);
        // Players who are just signing in again see no result at the title, so the lobby still has to show it.
        if (!isNeeded && !KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.TitleScene)) Forget();
    }
}
