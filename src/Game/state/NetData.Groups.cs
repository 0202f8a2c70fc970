namespace Felthaven.Game.State;

/// <summary>Tournaments and races.</summary>
public sealed partial class NetData
{
    public List<GroupPlayerInfo> GroupPlayerInfo { get; } = [];

    /// <summary>How many players have joined so far.</summary>
    public int GroupMatchUserCount { get; set; }

    /// <summary>The tournament's matches, in the order of a <see cref="Bracket"/>.</summary>
    public TournamentInfo[] TournamentInfo { get; private set; } = NewTournament();

    [Hears]
    void OnGroupPlayers(rs_group_match_user_info message)
    {
        GlobalGameData game = GlobalGameData.Instant;
        GroupPlayerInfo[] players =
        [
            .. message.userSerial.Select((serial, i) => new GroupPlayerInfo
            {
                userSerial = serial,
                nickname = message.nickname[i],
                profile = message.profile[i],
                grade = LowByte(message.grade[i]),
                lvl = message.lv[i],
            }),
        ];
        // For a match with a player near by, the server sends the opponent as a group.
        if (game is { isGeoMatch: true, matchType: MatchType.OneVSOne })
        {
            if (players.Length == 0) return;
            TakeOpponent(players[0]);
            if (!isFeeKnown) TakeRoomPrize();
            return;
        }

        GroupPlayerInfo.Clear();
        GroupPlayerInfo.AddRange(players);
        GroupMatchUserCount = GroupPlayerInfo.Count;
        if (game.matchType == MatchType.Tournament) TournamentInfo = NewTournament();
    }

    [Hears] void OnGroupCount(rs_group_match_user_count message) => GroupMatchUserCount = message.userCount;

    [Hears]
    void OnTournament(rs_tournament_match_info message)
    {
        int known = Math.Min(message.matchState.Count, TournamentInfo.Length);
        for (int slot = 0; slot < known; slot++)
        {
            TournamentInfo match = TournamentInfo[slot];
            if (message.matchState[slot] != 0) match.matchStatus = message.matchState[slot];
            // The message may name only one player of a match. The other one stays as known.
            match.Player1 = FindGroupPlayer(message.userSerial1[slot]) ?? match.Player1;
            match.Player2 = FindGroupPlayer(message.userSerial2[slot]) ?? match.Player2;
        }

        FindWinners();
    }

    [Hears]
    void OnTournamentResult(rs_tournament_result message)
    {
        TournamentInfo[Bracket.Final].winnerSerial = message.winnerSerial;
        TournamentInfo[Bracket.Final].matchStatus = State.TournamentInfo.Decided;
    }

    [Hears]
    void OnRace(rs_race_match_info message)
    {
        for (int i = 0; i < message.userSerial.Count; i++) SetScore(message.userSerial[i], message.score[i]);
    }

    [Hears]
    void OnMatchScore(rs_pvp_match_score message)
    {
        if (GlobalGameData.Instant.matchType == MatchType.Race) SetScore(message.userSerial, message.score);
    }

    /// <summary>At pool this message brings the racers' scores.</summary>
    [Hears]
    void OnPoolScore(rs_pvp_shot_precheck message)
    {
        if (GlobalGameData.Instant.matchType == MatchType.Race) SetScore(message.userSerial, message.score);
    }

    [Hears]
    void OnRaceResult(rs_race_result message)
    {
        FindGroupPlayer(message.winnerSerial)?.winner = 1;
        FindGroupPlayer(message.secondSerial)?.winner = 2;
    }

    /// <summary>Called when the player looks for new opponents, or another player signs in.</summary>
    public void ForgetGroup()
    {
        GroupPlayerInfo.Clear();
        GroupMatchUserCount = 0;
        TournamentInfo = NewTournament();
    }

    /// <summary>
    /// Sets the opponent without waiting for the match to begin: if they give up before that, the server sends nothing more about them.
    /// </summary>
    public void TakeOpponent(GroupPlayerInfo player)
    {
        MatchPlayer.Begin(player.userSerial);
        (MatchPlayer.nickName, MatchPlayer.profileURL) = (player.nickname, player.profile);
        (MatchPlayer.grade, MatchPlayer.lv, MatchPlayer.aiPlayer) = (player.grade, player.lvl, false);
    }

    static TournamentInfo[] NewTournament() => [.. Enumerable.Range(0, Bracket.Final + 1).Select(static _ => new TournamentInfo())];

    GroupPlayerInfo? FindGroupPlayer(long serial) => GroupPlayerInfo.Find(player => player.userSerial == serial);

    void SetScore(long serial, int score) => FindGroupPlayer(serial)?.score = score;

    /// <summary>The server names no winners of single rounds. A player who appears in the next round has won the one before.</summary>
    void FindWinners()
    {
        for (int slot = 0; slot < Bracket.Final; slot++)
        {
            (TournamentInfo match, TournamentInfo next) = (TournamentInfo[slot], TournamentInfo[Bracket.After(slot)]);
            foreach (GroupPlayerInfo? player in new[] { match.Player1, match.Player2 })
                if (player != null && next.Has(player.userSerial)) match.winnerSerial = player.userSerial;
        }
    }
}
