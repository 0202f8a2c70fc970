using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Carom;

/// <summary>A shot while it runs: what it has been worth is known before the balls rest.</summary>
public sealed partial class Cushion3Match
{
    readonly List<Vect> places = [];
    readonly List<Vect> turns = [];
    readonly CaromCommentary commentary = new();
    Rule3CushionType shotRuleResult;
    CaromReport shot;
    int eventCount, scoreBefore;
    bool isDecided;

    /// <summary>A character has made up for a foul.</summary>
    bool foulGuardSuccess;

    void BeginWatch()
    {
        NoteScore();
        shotRuleResult = Rule3CushionType.RuleNone;
        (shot, eventCount, isDecided, foulGuardSuccess) = (CaromReport.Nothing, 0, false, false);
        if (stage == null) commentary.Begin(Foresee());
        Analyser.Start(SpinLimits.Limits.Y);
    }

    /// <summary>The server may count a shot before this table has seen what it was.</summary>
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

    /// <summary>All balls rest, and nobody else has the turn yet: what is said now is about this shot.</summary>
    void EndWatch()
    {
        Analyser.Stop(passesTurns: CurrMatchType is not (MatchType.Race or MatchType.ClubRace or MatchType.MissionStage), scored: toldPoints > 0);
        // Over a stage it would lie on what the player has to read.
        if (stage == null) commentary.End(Analyser.Facts, IsLastShot);
    }

    /// <summary>By this table's score and clock; in a match the server has the last word.</summary>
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
        // Whoever met nothing at all hears nothing either.
        if (isFoul && !foulGuardSuccess && !isOver) JukeBox.Instant.Play("INGAME_SHOT_HIRO", false);
        Tell();
        TellResult();
    }

    /// <summary>
    /// The server counts a shot when it hears of it, so that points stand on the panel while the balls still roll. What brings
    /// nothing at 3-cushion it learns from the report.
    /// </summary>
    void Tell()
    {
        Replay?.SendMatchScore();
        int points = PointsOf(shotRuleResult);
        if (isExerciseMatch || !(IsFourBall ? isMyTurn || isCurrTurnAIPlayer : isMyTurn && points > 0)) return;
        if (points > 0 && GetCurrTurnPlayer() is { } player)
        {
            player.DecExtraAimCount();
            // The server takes the number for this game's own player, whoever has scored.
            if (isMyTurn) NetworkSession.Instant.On_rq_pvp_aim_count(player.GetExtraAimCount());
        }

        NetworkSession.Instant.On_rq_pvp_match_score((int)shotRuleResult);
    }

    /// <summary>A 3-cushion player who met nothing. In a race that costs a point.</summary>
    void TellMiss()
    {
        Replay?.SendMatchScore();
        if (isExerciseMatch || IsFourBall || shot.FirstBall >= 0 || !isMyTurn) return;
        if (CurrMatchType is MatchType.Race or MatchType.ClubRace && !TakeGuard()) shotRuleResult = Rule3CushionType.RuleFoul;
        if (CurrMatchType is MatchType.OneVSOne or MatchType.Race or MatchType.ClubRace) NetworkSession.Instant.On_rq_pvp_match_score((int)shotRuleResult);
    }

    /// <summary>A racer's time is up, and nobody else gets the turn. It counts as a shot that has met nothing.</summary>
    void LoseTurn()
    {
        NetworkSession.Instant.On_rq_pvp_shot_b(0, 0, 0, 0, 0, 0, 0, Vect.zero, BallPoolDef.INIT_CUTSHOT_VALUE, BallPoolDef.INIT_MASSE_VALUE);
        (shot, shotRuleResult) = (CaromReport.Nothing, Judge.ResultOf(CaromReport.Nothing, rival: 1, isOver: true));
        NoteScore();
        NoteLayout();
        TellMiss();
        TellResult();
        MatchKeepRejoinShotResult();
        players[0].SetPlayTurn(PlayTurn.TurnOff);
        CueControlTurnOff();
        ChangeMatchState(MatchState.TurnWait);
    }

    /// <summary>A character makes up for a foul, where one has been called for this turn.</summary>
    bool TakeGuard() => foulGuardSuccess = Guard != null;

    /// <summary>At 4-ball in some rooms: he has all his points, and any more don't help him.</summary>
    bool IsInVain(Rule3CushionType result) => result is > Rule3CushionType.RuleNone and < Rule3CushionType.Rule3Cushion && NeedsFinish;

    int WorthOf(Rule3CushionType result) => IsInVain(result) ? 0 : PointsOf(result);

    /// <summary>With what a cue of the rarest kind earns on top, where the parameters let it.</summary>
    public int PointsOf(Rule3CushionType result) => Judge.PointsOf(result, isRaceMatch, EarnsMore);

    bool EarnsMore => PAM.Instant.LegendAddScoreRaceOnly switch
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
            TellMiss();
            TellResult();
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
        (int)shotRuleResult, IsFourBall ? "" : Analyser.GetShotName(), saveToDB: shotRuleResult != Rule3CushionType.RuleNone, Analyser);

    /// <summary>The connection is back; the server may have missed it.</summary>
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
