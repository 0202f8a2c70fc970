using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Pool;

/// <summary>
/// A frame of pool under any rules, which are left to a judge. In a match the server decides whose turn it is, who plays which group and
/// who has won; in practice <see cref="PoolPractice"/> does. Either way the balls are watched here.
/// </summary>
public sealed partial class PoolMatch : RunningMatch
{
    readonly BallPoolDataLocalSave snapshots;
    readonly PoolCommentary commentary;
    PoolPractice? practice;
    bool breakCueBall = true;
    bool freeCueBall;

    /// <summary>The turn of the last shot, as it was before the stroke.</summary>
    PoolTurn struck;

    /// <summary>
    /// What the last shot was worth, as this table judges it; in a match the server's verdict counts. Null again once the next turn has
    /// begun.
    /// </summary>
    PoolVerdict? verdict;

    /// <summary>The character that has forgiven a foul of the last shot.</summary>
    FoulGuard? forgivenBy;

    public PoolMatch(Disciplines.Pool game)
    {
        Game = game;
        Judge = game.Judge;
        snapshots = new BallPoolDataLocalSave(this, $"ball{game.EmblemBall}");
        commentary = new PoolCommentary(this);
    }

    public static PoolMatch? Instant => Current as PoolMatch;

    /// <summary>The game that is played. The room may have its own rules for it, which are in <see cref="Judge"/>.</summary>
    public Disciplines.Pool Game { get; }

    public PoolJudge Judge { get; private set; }

    /// <summary>Whether nobody has a group yet.</summary>
    public override bool isBreakingStep => players[0].CurrPlayBallType == PlayBallType.None;

    /// <summary>Whether the shooter breaks, with the cue ball behind the head string.</summary>
    public override bool isBreakCueBall => breakCueBall;

    /// <summary>Whether the shooter has the cue ball in hand.</summary>
    public override bool isFreeCueBall => freeCueBall;

    /// <summary>The current turn as the rules see it; while the balls roll, as it was before the stroke.</summary>
    public PoolTurn Turn
    {
        get
        {
            if (GetMatchState == MatchState.Shot) return struck;
            Player? shooter = GetCurrTurnPlayer();
            Player opponent = players[shooter == players[1] ? 0 : 1];
            return new PoolTurn
            {
                Seat = shooter?.arrayIndex ?? 0,
                IsBreak = breakCueBall,
                BallInHand = freeCueBall,
                Table = BallSet.Of(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(TableBalls)) & Judge.Rack,
                Group = shooter?.CurrPlayBallType ?? PlayBallType.None,
                // A stored shot doesn't hold the players' cards, so in its replay every ball may be hit.
                Cards = Replay != null && Judge is CardJudge ? Judge.Rack : shooter?.Cards ?? default,
                OpponentsCards = opponent.Cards,
                CalledPocket = calledPocket,
            };
        }
    }

    public override int TargetBallId => Judge.SharesBalls ? Turn.Table.Lowest : base.TargetBallId;

    public override bool MayHitFirst(int ball) => Judge.MayHitFirst(Turn, ball);

    public override void OnEnter(MatchType matchType)
    {
        base.OnEnter(matchType);
        TableBalls.AddRange(Enumerable.Range(0, GameManager.Instant!.GetBallCount()));
        // Rules of a room, such as calling a pocket, don't apply in practice.
        if (!isExerciseMatch && PoolJudge.For(MatchHelper.GetRoomMatchRule()) is { } rule && rule.Table == Game.Table) Judge = rule;
        // A stored shot doesn't hold the called pocket, so in its replay every pocket counts.
        if (Replay != null && Judge is EightBallJudge) Judge = Game.Judge;
        if (isRaceMatch) Judge = Judge.ForRace;
        if (Replay != null) return;
        if (Judge.SharesBalls) DecideBallGroup(GetCurrTurnSerialID, PlayBallType.NineBall);
        if (isExerciseMatch)
        {
            SeatPractisers();
            practice = MatchHelper.isTutorialMode() ? new FirstTable(this) : new PoolPractice(this);
        }

        JukeBox.Instant.Play("RACK", false);
        JukeBox.Instant.Play("GAME_START", false, 0.9f);
    }

    public override void OnExit()
    {
        practice?.OnExit();
        base.OnExit();
    }

    public override void UpdateFrame(float elapsed)
    {
        Return();
        practice?.UpdateFrame(OnClock(elapsed));
        UpdateClock(elapsed);
        UpdatePenalty(elapsed);
        if (isCurrTurnAIPlayer && penaltyTime <= 0) Computer?.UpdateFrame(elapsed);
        if (GetMatchState == MatchState.Shot)
        {
            commentary.UpdateFrame();
            HoleInCheck();
        }

        base.UpdateFrame(elapsed);
    }

    protected override void OnState(MatchState state)
    {
        base.OnState(state);
        switch (state)
        {
            case MatchState.Start:
                SetPlayerUIData();
                break;
            case MatchState.ShotResultWait:
                TakeLayout();
                break;
            case MatchState.Shot:
                struck = Turn;
                Foresee();
                ForgetLayout();
                snapshots.Strike(practice?.Next);
                practice?.CueShot();
                GetCurrTurnPlayer()?.SetPlayTurn(PlayTurn.TurnShot);
                HideShotControls();
                RuleCallMarkUI.Instant?.Close();
                break;
        }
    }

    public override void Restore(LiveShotData shot)
    {
        breakCueBall = shot.matchData.breakCueBall;
        base.Restore(shot);
    }

    /// <summary>Gives this player the group, and the opponent the other one.</summary>
    public void DecideBallGroup(long serialID, PlayBallType type)
    {
        foreach (Player player in players)
        {
            // SetPlayBallType only adds to this list: balls of an earlier group would stay in it.
            player.HaveBalls.Clear();
            player.SetPlayBallType(player.serialID == serialID ? type : PoolBalls.Other(type), TableBalls);
        }
    }

    public override bool isUseItemPossible => snapshots.CanGoBack;

    /// <summary>
    /// Restores the table from before the last shot. In practice the turn goes back, too. In a match it doesn't, and if the cue ball was in
    /// a pocket before that shot, it is in hand again.
    /// </summary>
    public override void BackPreviousBalls()
    {
        if (snapshots.BackPriviousBalls() is { } turn)
        {
            reasonAgain = snapshots.Reason;
            practice!.Resume(turn);
            snapshots.PlaceCueBall();
            return;
        }

        freeCueBall = false;
        PlaceBalls();
        if (penaltyTime > 0) EndPenalty();
    }

    public override void RollbackExcersieMatchTurn() => practice?.Resume(Turn.Passed() with { BallInHand = true });
}
