using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Carom;

/// <summary>Watches a shot while it runs: its result is often known before the balls rest.</summary>
public sealed partial class Cushion3Match
{
    readonly List<Vect> places = [];
    readonly List<Vect> turns = [];
    readonly CaromCommentary commentary = new();
    Rule3CushionType shotRuleResult;
    CaromReport shot;
    int eventCount, scoreBefore;
    bool isDecided;

    /// <summary>Whether a character has forgiven this shot's foul.</summary>
    bool foulGuardSuccess;

    void BeginWatch()
    {
        NoteScore();
        shotRuleResult = Rule3CushionType.RuleNone;
        (shot, eventCount, isDecided, foulGuardSuccess) = (CaromReport.Nothing, 0, false, false);
        if (stage == null) commentary.Begin(Foresee());
        Analyser.Start(SpinLimits.Limits.Y);
        // While the balls roll, the result of the shot before would read like that of this one.
        InGameWinPrize.Instant?.ShowRule(TurnTask);
    }

    /// <summary>Keeps the score from before the shot, since the server may count the shot before this table has judged it.</summary>
    void NoteScore() => scoreBefore = GetCurrTurnPlayer()?.CushionScore ?? 0;

    CaromEnding Foresee()
    {
        int cueBall = MatchHelper.GetCurrCueBallIndex(), rival = 1 - cueBall;
        CaromReport end = CaromReport.Read(GameManager.Instant!.Foresee().Physic.get_3Cushion_events(), cueBall);
        bool meetsRival = IsFourBall && end.HasMet(rival);
        return new(
            Scores: WorthOf(Judge.ResultOf(end, rival, isOver: true)) > 0,
            MeetsBoth: (meetsRival ? end.ThirdBall : end.SecondBall) >= 0,
            meetsRival);
    }

    /// <summary>
    /// Makes the last comments on a shot. All balls rest, but the turn hasn't passed yet, so they are still about its shooter.
    /// </summary>
    void EndWatch()
    {
        Analyser.Stop(
            passesTurns: CurrMatchType is not (MatchType.Race or MatchType.ClubRace or MatchType.MissionStage), scored: shownPoints > 0);
        // In a mission stage comments would cover what the player has to read.
        if (stage == null) commentary.End(Analyser.Facts, IsLastShot);
    }

    /// <summary>Whether this shot ends the match, by this table's score and clock. In a match the server decides.</summary>
    bool IsLastShot
    {
        get
        {
            CaromTurn turn = Turn with { Score = scoreBefore };
            CaromVerdict verdict = Judge.Judge(turn, shotRuleResult, MatchHelper.GetGoalScore(), isRaceMatch, EarnsMore);
            bool endsByTime = HasClock && IsTimeUp && !isSuddenDeath && verdict.Next.Seat != turn.Seat;
            return (verdict.Winner ?? (endsByTime ? CaromJudge.JudgeTimeUp(verdict.Next).Winner : null)) != null;
        }
    }

    void WatchShot(float elapsed)
    {
        Analyser.Update(elapsed);
        int known = GameManager.Instant!.Physic.get_3Cushion_events().Count;
        if (!isDecided && known != eventCount)
        {
            eventCount = known;
            Look(isOver: false);
        }

        if (stage == null) commentary.Update(Analyser.Facts);
    }

    void Look(bool isOver)
    {
        int cueBall = MatchHelper.GetCurrCueBallIndex();
        shot = CaromReport.Read(GameManager.Instant!.Physic.get_3Cushion_events(), cueBall);
        Rule3CushionType result = Judge.ResultOf(shot, rival: 1 - cueBall, isOver);
        if (result == Rule3CushionType.RuleNone) return;
        isDecided = true;
        bool isFoul = result == Rule3CushionType.RuleFoul;
        shotRuleResult = isFoul && TakeGuard() ? Rule3CushionType.RuleNone : result;
        commentary.IsForgiven = foulGuardSuccess;
        // No sound for a shot that hit no ball: that is a foul only once the balls are at rest.
        if (isFoul && !foulGuardSuccess && !isOver) JukeBox.Instant.Play("INGAME_SHOT_HIRO", false);
        practice?.Count(shotRuleResult);
        stage?.Count(shotRuleResult);
        ReportResult();
        ShowResult();
    }

    /// <summary>
    /// Reports the result to the server at once, so that points show while the balls still roll. At 3-cushion only shots that score are
    /// reported here.
    /// </summary>
    void ReportResult()
    {
        Replay?.SendMatchScore();
        int points = PointsOf(shotRuleResult);
        if (isExerciseMatch || !(IsFourBall ? isMyTurn || isCurrTurnAIPlayer : isMyTurn && points > 0)) return;
        if (points > 0 && GetCurrTurnPlayer() is { } player)
        {
            player.DecExtraAimCount();
            // The server stores this number for the client's own player, so a computer player's isn't sent.
            if (isMyTurn) NetworkSession.Instant.On_rq_pvp_aim_count(player.GetExtraAimCount());
        }

        NetworkSession.Instant.On_rq_pvp_match_score((int)shotRuleResult);
    }

    /// <summary>Reports a 3-cushion shot that hit no ball. In a race it costs a point.</summary>
    void ReportMiss()
    {
        Replay?.SendMatchScore();
        if (isExerciseMatch || IsFourBall || shot.FirstBall >= 0 || !isMyTurn) return;
        if (CurrMatchType is MatchType.Race or MatchType.ClubRace && !TakeGuard()) shotRuleResult = Rule3CushionType.RuleFoul;
        if (CurrMatchType is MatchType.OneVSOne or MatchType.Race or MatchType.ClubRace)
            NetworkSession.Instant.On_rq_pvp_match_score((int)shotRuleResult);
    }

    /// <summary>Called when a racer's time is up. Nobody else can take the turn, so it counts as a shot that hit no ball.</summary>
    void LoseTurn()
    {
        NetworkSession.Instant.On_rq_pvp_shot_b(
            0, 0, 0, 0, 0, 0, 0, Vect.zero, BallPoolDef.INIT_CUTSHOT_VALUE, BallPoolDef.INIT_MASSE_VALUE);
        (shot, shotRuleResult) = (CaromReport.Nothing, Judge.ResultOf(CaromReport.Nothing, rival: 1, isOver: true));
        NoteScore();
        NoteLayout();
        ReportMiss();
        ShowResult();
        MatchKeepRejoinShotResult();
        players[0].SetPlayTurn(PlayTurn.TurnOff);
        CueControlTurnOff();
        ChangeMatchState(MatchState.TurnWait);
    }

    /// <summary>Lets a character forgive the foul, if one does so in this turn.</summary>
    bool TakeGuard() => foulGuardSuccess = Guard != null;

    /// <summary>
    /// Whether the shot counts for nothing: in some 4-ball rooms a player with all the points needs a three-cushion shot to win.
    /// </summary>
    bool IsInVain(Rule3CushionType result) => result is > Rule3CushionType.RuleNone and < Rule3CushionType.Rule3Cushion && NeedsFinish;

    int WorthOf(Rule3CushionType result) => IsInVain(result) ? 0 : PointsOf(result);

    /// <summary>Includes the extra point that a cue of the rarest kind earns with some shots, if the parameters allow it.</summary>
    public int PointsOf(Rule3CushionType result) => Judge.PointsOf(result, isRaceMatch, EarnsMore);

    /// <summary>Whether the shooter has a cue of the rarest kind, and the parameters give extra points for that here.</summary>
    internal bool EarnsMore => PAM.Instant.LegendAddScoreRaceOnly switch
    {
        SkillGameMode.All => MatchHelper.isCurrentLegendCue(),
        SkillGameMode.RaceMode => isRaceMatch && MatchHelper.isCurrentLegendCue(),
        _ => false,
    };

    protected override void OnShotFinished()
    {
        if (!isDecided) Look(isOver: true);
        NoteLayout();
        if (!isDecided)
        {
            ReportMiss();
            ShowResult();
        }

        EndWatch();
        RaceShotBack.Instant?.ShotScoreSuccess(PointsOf(shotRuleResult) > 0);
        if (isExerciseMatch && MatchHelper.isShotClipSave()) CompleteClip();
        if (practice != null) practice.TurnEnd(shotRuleResult);
        else if (stage != null) stage.TurnEnd(shotRuleResult);
        else MatchKeepRejoinShotResult();
        base.OnShotFinished();
    }

    void CompleteClip() => ShotClipManager.Instant.SetResult(
        (int)shotRuleResult, IsFourBall ? "" : ShotName.Of(Analyser), saveToDB: shotRuleResult != Rule3CushionType.RuleNone, Analyser);

    /// <summary>Sends the result of the shot and the places of the balls to the server.</summary>
    public override void MatchKeepRejoinShotResult() => NetworkSession.Instant.On_rq_pvp_shot_result_b_3cushion(
        GameManager.Instant!.Physic.first_collision_ball_id(), (int)shotRuleResult, places, turns);

    void NoteLayout()
    {
        places.Clear();
        turns.Clear();
        GameManager table = GameManager.Instant!;
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            BallType ball = table.GetBall(i)!;
            places.Add(new Vect(ball.r.x, ball.r.y, i));
            turns.AddRange(ball.b);
        }
    }
}
