namespace Felthaven.Game.Match;

/// <summary>
/// 8-ball for two who sit at one machine. It does what the server does in a match: it gives turns, finds fouls, hands out
/// the groups and ends the frame.
/// </summary>
public sealed class ExerciseBall8Match
{
    const int PracticeOfPool = 3;

    /// <summary>Of these seconds two are reserve; the player's clock shows 29.</summary>
    const float TurnTime = 31;

    enum Stage
    {
        Match,
        WinLose,
        GameOut,
    }

    readonly BallPoolMatch match;
    readonly ElapsedTimer turnTimer = new();
    long current = RunningMatch.FirstPractiser;
    Stage stage;
    int turns;
    int shots;
    bool breaks = true;

    /// <summary>Up to the end of the shot that decides the groups, whoever pots anything goes on.</summary>
    bool openTable = true;
    bool ballInHand;

    /// <summary>The shooter had nothing but the black one left when he struck.</summary>
    bool playsForBlack;
    long winner;
    bool turnIsDue;
    bool turnGoesBack;

    public ExerciseBall8Match(BallPoolMatch match)
    {
        this.match = match;
        NetworkSession.Instant.On_rq_enter_single_play(PracticeOfPool, 0);
    }

    public void OnExit()
    {
        if (NetworkSession.Verify) NetworkSession.Instant.On_rq_leave_single_play();
    }

    public void UpdateFrame(float elapsed)
    {
        if (turns == 0 && !turnIsDue)
        {
            match.ChangeMatchState(MatchState.Start);
            turnIsDue = true;
        }

        if (stage == Stage.WinLose)
        {
            stage = Stage.GameOut;
            BallPoolMatch.ShowResult(match.GetPlayerFromSerialID(winner)!);
        }

        if (stage == Stage.GameOut) return;
        if (turnIsDue || turnGoesBack) BeginTurn();
        if (!turnTimer.isActive) return;
        turnTimer.UpdateFrame(elapsed);
        if (!turnTimer.isFinish) return;
        turnTimer.Active(false);
        PassTurn();
        ballInHand = true;
    }

    public void CueShot()
    {
        shots++;
        turnTimer.Active(false);
        playsForBlack = BallPoolMatch.PlaysForBlack(Shooter);
    }

    /// <summary>The first ball that drops after the break gives its group to the player.</summary>
    public void HoleInBall(int firstContact, int ball)
    {
        if (!match.isBreakingStep || turns < 2) return;
        if (ball is EightBall.CueBall or EightBall.Black || firstContact == EightBall.Black) return;
        PlayBallType group = EightBall.GroupOf(ball);
        match.DecideBallGroup(current, group);
        BallPoolMatch.ShowBallGroup(group);
    }

    /// <summary>Judges a shot when its balls have come to rest.</summary>
    public void TurnEnd(IReadOnlyList<int> potted, int firstContact, IReadOnlyCollection<int> cushions)
    {
        ballInHand = IsFoul(potted, firstContact, cushions);
        if (potted.Contains(EightBall.Black))
        {
            // That ends the frame, whatever else happened. Too early or with a foul, the other one has won it.
            stage = Stage.WinLose;
            winner = !ballInHand && (breaks || playsForBlack) ? current : Opponent;
        }

        if (!ballInHand && GoesOn(potted)) turnIsDue = true;
        else PassTurn();
        if (!match.isBreakingStep) openTable = false;
    }

    /// <summary>Takes the last turn back: the other player has the ball in hand.</summary>
    public void RollbackTurn()
    {
        current = Opponent;
        turnGoesBack = ballInHand = true;
    }

    long Opponent => RunningMatch.FirstPractiser + RunningMatch.FirstPractiser + 1 - current;

    Player Shooter => match.GetPlayerFromSerialID(current)!;

    void PassTurn()
    {
        current = Opponent;
        turnIsDue = true;
    }

    void BeginTurn()
    {
        if (turns > 0 && shots > 0) breaks = false;
        match.NextTurn(current, breaks, ballInHand, TurnTime - 1, comboCount: 0);
        turns += turnGoesBack && !turnIsDue ? -1 : 1;
        turnIsDue = turnGoesBack = false;
        turnTimer.StartTimer(TurnTime);
    }

    bool IsFoul(IReadOnlyList<int> potted, int firstContact, IReadOnlyCollection<int> cushions)
    {
        if (firstContact < 0 || potted.Contains(EightBall.CueBall)) return true;
        if (cushions.Count == 0 && potted.Count == 0) return true;
        if (breaks && EightBall.IsWeakBreak(cushions)) return true;
        return !openTable && !match.isBreakingStep && EightBall.IsWrongContact(Shooter, firstContact);
    }

    bool GoesOn(IReadOnlyList<int> potted) =>
        openTable ? potted.Count > 0 : potted.Any(ball => EightBall.GroupOf(ball) == Shooter.CurrPlayBallType);
}
