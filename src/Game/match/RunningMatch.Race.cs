namespace Felthaven.Game.Match;

/// <summary>In a race several players, each alone at a table, try to make the most points in the same time.</summary>
public abstract partial class RunningMatch
{
    /// <summary>All racers, from the last place to the first; empty where two play against each other.</summary>
    public List<Player> RacePlayers { get; } = [];

    public virtual bool isRaceMatch => CurrMatchType == MatchType.Race;

    /// <summary>Whether this client's player has won the race.</summary>
    public bool isRaceMyWin => isRaceMatch && players[0].GetRaceRank() == 0;

    /// <summary>Ranks the first two of a finished race. All others stay in the order of their points.</summary>
    public void FinishRace(long winner, long second)
    {
        GiveNextRank(winner);
        GiveNextRank(second);
        SortRacers();
    }

    /// <summary>Removes a racer who has left the race from the standings.</summary>
    public void RemoveRacer(long serialID) => RacePlayers.RemoveAll(racer => racer != players[0] && racer.serialID == serialID);

    /// <summary>Lists all racers, with the points that each has by now.</summary>
    void SeatRacers()
    {
        RacePlayers.Clear();
        int others = 0;
        // The server lists the leader first.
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
            // This has to be the object that is in the list: a copy wouldn't get the racer's points.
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
        if (GetPlayerFromSerialID(serialID) is { } player && player.GetRaceRank() < 0)
            player.SetRaceRank(RacePlayers.Max(static one => one.GetRaceRank()) + 1);
    }

    /// <summary>
    /// Sorts from the last place to the first: racers with a rank come after all others, the winner at the very end. Equal racers keep
    /// their order.
    /// </summary>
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
