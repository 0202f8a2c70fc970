namespace Felthaven.Game.Match;

/// <summary>
/// The match on the table: its players, turns and rules. One class for each set of rules; the table's scene makes it and
/// advances it right after the balls, and everybody else asks <see cref="MatchHelper"/>. What a game doesn't know, such as
/// a break at carom, keeps the answer given here.
/// </summary>
public abstract partial class RunningMatch
{
    /// <summary>Balls that just touch may stand still for a moment; a shot lasts at least so long.</summary>
    const float ShortestShot = 0.5f;

    protected readonly Player[] players = [new() { arrayIndex = 0 }, new() { arrayIndex = 1 }];
    protected readonly ElapsedTimer stateTimer = new();

    /// <summary>Null while no table is open.</summary>
    public static RunningMatch? Current { get; private set; }

    public MatchType CurrMatchType { get; private set; } = MatchType.Exercise;
    public MatchState GetMatchState { get; private set; }
    public long GetCurrTurnSerialID { get; protected set; }

    /// <summary>Seconds that everybody has watched the balls of the last shot.</summary>
    public float Watched { get; private set; }

    public virtual void OnEnter(MatchType matchType)
    {
        Current = this;
        CurrMatchType = matchType;
        BeginReplay();
    }

    /// <summary>Back in a match that went on without this client.</summary>
    public virtual void OnEnerRejoin(MatchType matchType)
    {
        // What he has let pass before isn't known here, and the next one may be his last.
        idleTurns = 1;
        OnEnter(matchType);
    }

    public virtual void OnExit() => Current = null;

    /// <summary>Every 0.02 s, after the balls have moved.</summary>
    public virtual void UpdateFrame(float elapsed)
    {
        // The clocks of a stored shot stand still.
        if (Replay == null) foreach (Player player in players) player.UpdateFrame(OnClock(elapsed));
        if (GetMatchState == MatchState.Shot) WaitForBalls(elapsed);
        // Last, so that its stroke meets the balls at the same step as a player's does.
        Replay?.UpdateFrame(elapsed);
    }

    void WaitForBalls(float elapsed)
    {
        Watched += elapsed;
        stateTimer.UpdateFrame(elapsed);
        if (!stateTimer.isFinish || !GameManager.Instant!.isShotFinish()) return;
        // Both tables bring a lost ball back to the same place. All others stay as they lie where somebody else reckons with them.
        GameManager.Instant.MakeRoom(onlyLost: !isExerciseMatch);
        OnShotFinished();
    }

    /// <summary>What belongs to entering a state happens first; then the match is in it.</summary>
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

    /// <summary>All balls of a shot have come to rest.</summary>
    protected virtual void OnShotFinished()
    {
        GameManager.Instant!.ValidAreaCheck();
        if (Replay == null) KeepLayout();
        ChangeMatchState(MatchState.ShotResultWait);
        Replay?.SendShotResult();
    }

    /// <summary>Where the shot has left the balls, for a player who takes the next one back.</summary>
    protected virtual void KeepLayout() { }

    /// <summary>0 is this game's player. Asked several times a frame, so it makes no garbage.</summary>
    public virtual Player? GetPlayer(int index)
    {
        foreach (Player player in RacePlayers)
        {
            if (player.arrayIndex == index) return player;
        }

        return index >= 0 && index < players.Length ? players[index] : null;
    }

    /// <inheritdoc cref="GetPlayer"/>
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
    /// <summary>In a race nobody else has had the turn.</summary>
    public virtual Player? GetPrevTurnPlayer() => isRaceMatch ? players[0] : Array.Find(players, player => player.serialID != GetCurrTurnSerialID);
    public virtual bool isCurrTurnAIPlayer => GetCurrTurnPlayer() is { aiPlayer: true };
    public virtual bool isMyTurn => isExerciseMatch ? !isCurrTurnAIPlayer : GetCurrTurnSerialID == players[0].serialID;

    public virtual bool isBreakingStep => false;
    public virtual bool isBreakCueBall => false;
    public virtual bool isFreeCueBall => false;

    /// <summary>9-ball: the one to hit first.</summary>
    public virtual int TargetBallId => -1;

    public bool isExerciseMatch => CurrMatchType is MatchType.Lobby or MatchType.Exercise or MatchType.MissionStage;
    public virtual bool isClubRaceMatch => false;

    /// <summary>The pot, where players bet.</summary>
    public long TableMoney { get; protected set; }

    /// <summary>The balls of a carom table roll up for the first shot.</summary>
    public virtual void OnBallRandomRoll(int randomSeed) { }

    public virtual bool isMode4Ball3CushionFinish(int playerIndex) => false;

    /// <summary>Whether a mission stage lets the player do as he likes; null outside mission stages.</summary>
    public virtual bool? IsFreePlay => null;

    /// <summary>What a mission stage wants the player to aim at.</summary>
    public virtual MissionAim MissionAim => MissionAim.None;

    public virtual NetMatchSyncStep CurrNetMatchSyncStep { get; set; }
    public virtual void MatchUerGameOut() { }
    public virtual void MatchKeepRejoin() { }
    public virtual void MatchKeepRejoinShotResult() { }
    public virtual bool isNetReconnectPossible => GetMatchState != MatchState.Shot;
    public virtual void BackPreviousBalls() { }
    public virtual void RollbackExcersieMatchTurn() { }
    public virtual bool isUseItemPossible => false;

    /// <summary>The server has the result of a shot.</summary>
    public virtual void Network_rs_pvp_shot_result(long serialID) { }
}
