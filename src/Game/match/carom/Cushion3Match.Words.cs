using static Felthaven.Game.Hud.Notices.NotifyDisplayUI;

namespace Felthaven.Game.Match.Carom;

/// <summary>Texts about the game: what makes a point, what the last shot was worth, and when time is up.</summary>
public sealed partial class Cushion3Match
{
    /// <summary>Seconds left at which players are told about the last minute.</summary>
    const int LastMinute = 60;

    bool isShotShown, isFinishShown, isSuddenDeath;
    float shownTime = float.MaxValue;
    int shownPoints;

    /// <summary>
    /// Empty in mission stages, which show a task of their own. In sudden death it says that the next point wins, as no clock shows that.
    /// </summary>
    public override string TurnTask => CurrMatchType == MatchType.MissionStage ? ""
        : isSuddenDeath ? Texts.Get(Say.NextPointWins)
        : Texts.Get(IsFourBall ? Say.HitBothRedBallsOnly
            : MatchHelper.is3CushionOutsideRailScore() ? Say.OnlyCushionFirstShotsScore
            : Say.ThreeCushionsBeforeTheSecondBall);

    /// <summary>The rules in short, for players who don't know the game.</summary>
    public static string Rules => Texts.Get(IsFourBall
        ? MatchHelper.Is3CushionEnd() && !MatchHelper.isExerciseMatch() ? Say.HitBothRedBallsAndNoOther : Say.HitBothRedBallsAndNo
        : MatchHelper.is3CushionOutsideRailScore() ? Say.HitBothOtherBallsACushion : Say.HitBothOtherBallsWithThree);

    /// <summary>
    /// In practice the result of the last shot. In a match that result stands beside the clock, so the shooter's task is given here.
    /// </summary>
    public override string TurnReason => isExerciseMatch ? LastShot : TurnTask;

    public override string EndReason => HasClock && IsTimeUp ? Texts.Get(Say.TimeIsUp) : "";

    public override string EndScore => $"{players[0].CushionScore} : {players[1].CushionScore}";

    string LastShot => !isShotShown ? "" : shownPoints > 0 ? ShotResult : ShotStory;

    /// <summary>Shows the last shot's result beside the clock, or else the shooter's task.</summary>
    void ShowRule() => InGameWinPrize.Instant?.ShowRule(isShotShown && !isSuddenDeath ? LastShot : TurnTask);

    /// <summary>Whether the match is between two players and can be decided by time.</summary>
    bool HasClock => !isRaceMatch && !isClubRaceMatch && CurrMatchType != MatchType.MissionStage && Replay == null;

    /// <summary>The last second already counts as over: the clocks of both tables and the server differ a little.</summary>
    bool IsTimeUp => RemainMatchTime < 1;

    void ShowResult()
    {
        isShotShown = CurrMatchType != MatchType.MissionStage;
        // A player can't lose more points than they have.
        shownPoints = Math.Max(WorthOf(shotRuleResult), -scoreBefore);
        if (!isShotShown) return;
        ShotResult = shownPoints > 0 ? Texts.Format(KeyOf(shotRuleResult), shownPoints)
            : shownPoints < 0 ? Say.PointsForFoul(shownPoints)
            : Texts.Get(Say.NoPoint);
        ShotStory = foulGuardSuccess ? GuardText(Guard!)
            : IsInVain(shotRuleResult) ? Texts.Get(Say.EndThisMatchWithAThreeCushion)
            : shownPoints <= 0 ? Lack()
            : IsFourBall ? "" : ShotName.Of(Analyser);
        NotifyDisplayUI.Instant?.PlayShotResult(shownPoints);
        if (foulGuardSuccess) InGameUI.Instant?.ShowFoulGuard(Guard!);
        bool hasEarnedMore = PointsOf(shotRuleResult) > Judge.PointsOf(shotRuleResult, isRaceMatch);
        if (hasEarnedMore) NotifyDisplayUI.Instant?.ShowLegendCueAddScoreEffect();
    }

    bool NeedsFinish => GetCurrTurnPlayer() is { } player && isMode4Ball3CushionFinish(player.arrayIndex);

    /// <summary>
    /// In some 4-ball rooms: shows both players that only a three-cushion shot wins now, as soon as one has all the points.
    /// </summary>
    void ShowFinishRule()
    {
        if (isFinishShown || !NeedsFinish) return;
        isFinishShown = true;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.EndThisMatchWithAThreeCushion));
    }

    /// <summary>Announces that the last minute begins and, once time is up, that the current turn still counts.</summary>
    void ShowTimeNotice()
    {
        if (!HasClock || isSuddenDeath || GetMatchState != MatchState.ShotWait) return;
        float left = IsTimeUp ? 0 : RemainMatchTime;
        if (shownTime > LastMinute && left is > 0 and <= LastMinute)
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheLastMinuteWhenTime));
        else if (shownTime > 0 && left == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TimeIsUpThisTurn));
        shownTime = left;
    }

    static string KeyOf(Rule3CushionType result) => result switch
    {
        Rule3CushionType.Rule0Cushion => Say.Form.DirectHitPlus,
        Rule3CushionType.Rule1Cushion => Say.Form.OneCushionPlus,
        Rule3CushionType.Rule2Cushion => Say.Form.TwoCushionsPlus,
        Rule3CushionType.Rule3Cushion => Say.Form.ThreeCushionsPlus,
        Rule3CushionType.Rule1OutsideRail => Say.Form.ThreeCushionsOneFirstPlus,
        Rule3CushionType.Rule2OutsideRail => Say.Form.ThreeCushionsTwoFirstPlus,
        _ => Say.Form.ThreeOrMoreCushionsFirstPlus,
    };

    /// <summary>Says what the last shot lacked for a point.</summary>
    internal string Lack()
    {
        // The match still waits for a shot, so the time has run out.
        if (GetMatchState == MatchState.ShotWait) return Texts.Get(Say.NoShotWasPlayedInTime);
        int rival = 1 - MatchHelper.GetCurrCueBallIndex();
        if (shot.FirstBall < 0)
            return MatchHelper.IsBetting()
                ? Say.NoBallWasHitForThePot(AmountText.ConvertNumberText(RoomUtils.RoomScoreGold()))
                : Texts.Get(Say.NoBallWasHit);
        if (IsFourBall && shot.HasMet(rival)) return Texts.Get(rival == 0 ? Say.TheWhiteBallWasHit : Say.TheYellowBallWasHit);
        if (shot.SecondBall < 0) return Texts.Get(Say.OnlyOneBallWasHit);
        return shot.Cushions < 3 ? Say.Of3CushionsBeforeTheSecond(shot.Cushions) : Texts.Get(Say.OnlyCushionFirstShotsScore);
    }

    /// <param name="suddenDeath">1 once time is up and the next lead wins; more if the players know that already.</param>
    void ShowReason(bool changesHands, int suddenDeath)
    {
        if (stage != null) return;
        // The server sends 1 with every turn of sudden death. After the first one, players read that it goes on.
        bool goesOn = isSuddenDeath || suddenDeath > 1;
        if (suddenDeath > 0 && (changesHands || !isSuddenDeath))
            PopupManager.Instant.AddToastMsg(null, Texts.Get(goesOn ? Say.SuddenDeathGoesOn : Say.SuddenDeathEveryPointCanDecide));
        isSuddenDeath = suddenDeath > 0;
        if (!changesHands) return;
        // If time is up but the last turn ended without a shot, this turn decides: ShowTimeNotice has to say so again.
        shownTime = Math.Max(shownTime, 1);
        // In a match, a new turn without a shot means that the time was up. In practice a shot may have been taken back instead.
        if (practice?.HasTimedOut ?? GetMatchState == MatchState.ShotWait)
        {
            isShotShown = false;
            NotifyDisplayUI.Instant?.PlayNotifyText(PlayNotifyType.TimeUp);
        }

        NotifyDisplayUI.Instant?.PlayNotifyText(PlayNotifyType.Turn);
    }
}
