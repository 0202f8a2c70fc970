namespace Felthaven.Game.State;

/// <summary>Tournaments and races.</summary>
public sealed partial class NetData
{
    public List<GroupPlayerInfo> GroupPlayerInfo { get; } = [];

    /// <summary>How many have come so far.</summary>
    public int GroupMatchUserCount { get; set; }

    /// <summary>In the order of a <see cref="Bracket"/>.</summary>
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
        // A match with somebody near by begins as a group of two.
        if (game is { isGeoMatch: true, matchType: MatchType.OneVSOne })
        {
            if (players.Length == 0) return;
            TakeOpponent(players[0]);
            if (!feeTold) TakeRoomPrize();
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
            // Of two who will meet, one may be known long before the other.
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

    /// <summary>At pool the same comes with another message.</summary>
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

    /// <summary>The player looks for other ones.</summary>
    public void ForgetGroup()
    {
        GroupPlayerInfo.Clear();
        GroupMatchUserCount = 0;
        TournamentInfo = NewTournament();
    }

    /// <summary>Before a match begins; whoever gives it up at once is known by nothing else.</summary>
    public void TakeOpponent(GroupPlayerInfo player)
    {
        MatchPlayer.Begin(player.userSerial);
        (MatchPlayer.nickName, MatchPlayer.profileURL) = (player.nickname, player.profile);
        (MatchPlayer.grade, MatchPlayer.lv, MatchPlayer.aiPlayer) = (player.grade, player.lvl, false);
    }

    static TournamentInfo[] NewTournament() => [.. Enumerable.Range(0, Bracket.Final + 1).Select(static _ => new TournamentInfo())];

    GroupPlayerInfo? FindGroupPlayer(long serial) => GroupPlayerInfo.Find(player => player.userSerial == serial);

    void SetScore(long serial, int score) => FindGroupPlayer(serial)?.score = score;

    /// <summary>Whoever plays in a later round has won the one before.</summary>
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
