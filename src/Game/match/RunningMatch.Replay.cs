namespace Felthaven.Game.Match;

/// <summary>Shows a stored shot on this table: nobody plays, and the server isn't told.</summary>
public abstract partial class RunningMatch
{
    /// <summary>Null unless a stored shot is shown.</summary>
    public VideoReplay? Replay { get; private set; }

    void BeginReplay()
    {
        if (MatchHelper.isVideoReplay() && ShotRecordManager.Instant.Replay is { } stored) Replay = new VideoReplay(this, stored);
    }

    /// <summary>Puts players and balls back to how they were right before the shot.</summary>
    public virtual void Restore(LiveShotData shot)
    {
        Seat(shot.players);
        GetCurrTurnSerialID = shot.matchData.currTurnSerialID;
        TableMoney = shot.matchData.cushion3TableMoney;
        SetRemainTime(GetTotalMatchTime - shot.matchData.currMatchTime);
        PutBalls(BallLayout.Of(shot.ballsList));
        ChangeMatchState(MatchState.Start);
        ShowMoney();
        ChangeMatchState(MatchState.ShotWait);
    }

    /// <summary>Puts all balls where the layout has them.</summary>
    private protected virtual void PutBalls(BallLayout layout) { }

    void Seat(List<Player> stored)
    {
        RacePlayers.Clear();
        for (int seat = 0; seat < stored.Count; seat++)
        {
            Player player = seat < players.Length ? players[seat] : new Player();
            player.CopyRecord(stored[seat]);
            if (isRaceMatch) RacePlayers.Add(player);
        }

        SortRacers();
    }
}
