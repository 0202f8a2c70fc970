namespace Felthaven.Game.Match;

/// <summary>Several may play at once, each alone at his table, for as many points as they can make in the same time.</summary>
public abstract partial class RunningMatch
{
    /// <summary>All who race, from the last place to the first; empty where two play against each other.</summary>
    public List<Player> RacePlayers { get; } = [];

    public virtual bool isRaceMatch => CurrMatchType == MatchType.Race;

    /// <summary>This game's player was the first.</summary>
    public bool isRaceMyWin => isRaceMatch && players[0].GetRaceRank() == 0;

    /// <summary>It is over. All others stay in the order of their points.</summary>
    public void FinishRace(long winner, long second)
    {
        GiveNextRank(winner);
        GiveNextRank(second);
        SortRacers();
    }

    /// <summary>He has no place any more.</summary>
    public void RemoveRacer(long serialID) => RacePlayers.RemoveAll(racer => racer != players[0] && racer.serialID == serialID);

    /// <summary>The whole field, with the points that each has by now.</summary>
    void SeatRacers()
    {
        RacePlayers.Clear();
        int others = 0;
        // The server tells the best one first.
        foreach (GroupPlayerInfo racer in NetData.Instant.GroupPlayerInfo)
        {
            bool isOwn = racer.userSerial == players[0].serialID;
            Player player = isOwn ? players[0] : new Player
            {
                serialID = racer.userSerial,
                nickName = racer.nickname,
                userProfile = racer.profile,
                grade = racer.grade,
                lv = racer.lvl,
                arrayIndex = ++others,
            };
            player.SetCushionScore(racer.score);
            RacePlayers.Insert(0, player);
            // One and the same as in the list, so that his points don't split.
            if (player.arrayIndex == 1) players[1] = player;
        }

        if (!RacePlayers.Contains(players[0])) RacePlayers.Add(players[0]);
        SortRacers();
    }

    void CountRacer(Player player)
    {
        InGameRaceUI.Instant?.UpatePlayerScore(player.arrayIndex);
        SortRacers();
    }

    void GiveNextRank(long serialID)
    {
        if (GetPlayerFromSerialID(serialID) is { } player && player.GetRaceRank() < 0) player.SetRaceRank(RacePlayers.Max(static one => one.GetRaceRank()) + 1);
    }

    /// <summary>Whoever has a rank stands at the end, the first one last. Of equals the one who was behind stays there.</summary>
    void SortRacers()
    {
        Player[] sorted =
        [
            .. RacePlayers.OrderBy(static player => player.GetRaceRank() >= 0)
                .ThenBy(static player => player.GetRaceRank() >= 0 ? -player.GetRaceRank() : player.CushionScore),
        ];
        sorted.CopyTo(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(RacePlayers));
    }
}
