namespace Felthaven.Game.Match;

/// <summary>
/// The match on the table: its players, turns and rules. Pool and carom have a subclass each. The table's scene creates the match and
/// updates it right after the balls; most other code asks <see cref="MatchHelper"/>. Members that a game has no use for, such as the break
/// at carom, keep the default given here.
/// </summary>
public abstract partial class RunningMatch
{
    /// <summary>Seconds that a shot lasts at least, since all balls may stand still for a moment while two of them touch.</summary>
    const float ShortestShot = 0.5f;

    protected readonly Player[] players = [new() { arrayIndex = 0 }, new() { arrayIndex = 1 }];
    protected readonly ElapsedTimer stateTimer = new();

    /// <summary>Null while no table is open.</summary>
    public static RunningMatch? Current { get; private set; }

    public MatchType CurrMatchType { get; private set; } = MatchType.Exercise;
    public MatchState GetMatchState { get; private set; }
    public long GetCurrTurnSerialID { get; protected set; }

    /// <summary>Seconds for which the balls of the last shot have rolled.</summary>
    public float Watched { get; private set; }

    public virtual void OnEnter(MatchType matchType)
    {
        Current = this;
        CurrMatchType = matchType;
        BeginReplay();
    }

    /// <summary>Called in place of OnEnter for a player who returns to a match that went on without this client.</summary>
    public virtual void OnEnerRejoin(MatchType matchType)
    {
        // How many turns the player let pass before isn't known here. With one assumed, the next one already brings the warning.
        idleTurns = 1;
        OnEnter(matchType);
    }

    public virtual void OnExit() => Current = null;

    /// <summary>Called every 0.02 s, after the balls have moved.</summary>
    public virtual void UpdateFrame(float elapsed)
    {
        // The clocks of a stored shot stand still.
        if (Replay == null) foreach (Player player in players) player.UpdateFrame(OnClock(elapsed));
        if (GetMatchState == MatchState.Shot) WaitForBalls(elapsed);
        // The replay comes last, so that its stroke meets the balls at the same step as a player's does.
        Replay?.UpdateFrame(elapsed);
    }

    void WaitForBalls(float elapsed)
    {
        Watched += elapsed;
        stateTimer.UpdateFrame(elapsed);
        if (!stateTimer.isFinish || !GameManager.Instant!.isShotFinish()) return;
        // In a match only balls outside the table or in a cushion are moved, which both tables do alike. All others have to lie as on the
        // opponent's table.
        GameManager.Instant.MakeRoom(onlyLost: !isExerciseMatch);
        OnShotFinished();
    }

    /// <summary>Does what belongs to entering the state; only then does <see cref="GetMatchState"/> return it.</summary>
    public void ChangeMatchState(MatchState state)
    {
        OnState(state);
        GetMatchState = state;
    }

    protected virtual void OnState(MatchState state)
    {
        if (state == MatchState.ShotWait) GameManager.Instant!.SetUpdatePause(true);
        if (state != MatchState.Shot) return;
        GameManager.Instant!.SetUpdatePause(false);
        stateTimer.StartTimer(ShortestShot);
        Watched = 0;
    }

    /// <summary>Called when all balls of a shot have come to rest.</summary>
    protected virtual void OnShotFinished()
    {
        GameManager.Instant!.ValidAreaCheck();
        if (Replay == null) KeepLayout();
        ChangeMatchState(MatchState.ShotResultWait);
        Replay?.SendShotResult();
    }

    /// <summary>Remembers where the shot has left the balls, in case the player takes the next one back.</summary>
    protected virtual void KeepLayout() { }

    /// <summary>0 is this client's player. Called several times a frame, so it allocates nothing.</summary>
    public virtual Player? GetPlayer(int index)
    {
        foreach (Player player in RacePlayers)
        {
            if (player.arrayIndex == index) return player;
        }

        return index >= 0 && index < players.Length ? players[index] : null;
    }

    /// <summary>Called several times a frame, so it allocates nothing.</summary>
    public virtual Player? GetPlayerFromSerialID(long serialID)
    {
        foreach (Player player in RacePlayers)
        {
            if (player.serialID == serialID) return player;
        }

        foreach (Player player in players)
        {
            if (player.serialID == serialID) return player;
        }

        return null;
    }

    public Player? GetCurrTurnPlayer() => GetPlayerFromSerialID(GetCurrTurnSerialID);
    /// <summary>In a race always this client's player, since nobody else plays at this table.</summary>
    public virtual Player? GetPrevTurnPlayer() =>
        isRaceMatch ? players[0] : Array.Find(players, player => player.serialID != GetCurrTurnSerialID);
    public virtual bool isCurrTurnAIPlayer => GetCurrTurnPlayer() is { aiPlayer: true };
    public virtual bool isMyTurn => isExerciseMatch ? !isCurrTurnAIPlayer : GetCurrTurnSerialID == players[0].serialID;

    public virtual bool isBreakingStep => false;
    public virtual bool isBreakCueBall => false;
    public virtual bool isFreeCueBall => false;

    /// <summary>9-ball: the ball that has to be hit first; -1 in other games.</summary>
    public virtual int TargetBallId => -1;

    public bool isExerciseMatch => CurrMatchType is MatchType.Lobby or MatchType.Exercise or MatchType.MissionStage;
    public virtual bool isClubRaceMatch => false;

    /// <summary>The pot, where players bet.</summary>
    public long TableMoney { get; protected set; }

    /// <summary>Carom: begins to roll the balls to where they lie for the first shot.</summary>
    public virtual void OnBallRandomRoll(int randomSeed) { }

    public virtual bool isMode4Ball3CushionFinish(int playerIndex) => false;

    /// <summary>
    /// Whether a mission stage lets the player choose the shots, instead of asking for a certain one; null outside mission stages.
    /// </summary>
    public virtual bool? IsFreePlay => null;

    /// <summary>Where a mission stage suggests to aim.</summary>
    public virtual MissionAim MissionAim => MissionAim.None;

    public virtual NetMatchSyncStep CurrNetMatchSyncStep { get; set; }
    public virtual void MatchUerGameOut() { }
    public virtual void MatchKeepRejoin() { }
    public virtual void MatchKeepRejoinShotResult() { }
    public virtual bool isNetReconnectPossible => GetMatchState != MatchState.Shot;
    public virtual void BackPreviousBalls() { }
    public virtual void RollbackExcersieMatchTurn() { }
    public virtual bool isUseItemPossible => false;

    /// <summary>Called when the server has sent the result of a shot.</summary>
    public virtual void Network_rs_pvp_shot_result(long serialID) { }
}
