using static Felthaven.Game.Hud.Notices.NotifyDisplayUI;

namespace Felthaven.Game.Match.Carom;

/// <summary>What the players read about the game: what makes a point, and what the last shot was.</summary>
public sealed partial class Cushion3Match
{
    /// <summary>The clock has been spoken of at so many seconds.</summary>
    const int LastMinute = 60;

    bool isShotTold, isFinishTold, isSuddenDeath;
    float toldTime = float.MaxValue;
    int toldPoints;

    /// <summary>Each mission stage has a task of its own. That a match goes on after its time no clock tells.</summary>
    public override string TurnTask => CurrMatchType == MatchType.MissionStage ? ""
        : isSuddenDeath ? Texts.Get(Say.NextPointWins)
        : Texts.Get(IsFourBall ? Say.HitBothRedBallsOnly : MatchHelper.is3CushionOutsideRailScore() ? Say.OnlyCushionFirstShotsScore : Say.ThreeCushionsBeforeTheSecondBall);

    /// <summary>The same for somebody who has never seen the game.</summary>
    public static string Rules => Texts.Get(IsFourBall
        ? MatchHelper.Is3CushionEnd() && !MatchHelper.isExerciseMatch() ? Say.HitBothRedBallsAndNoOther : Say.HitBothRedBallsAndNo
        : MatchHelper.is3CushionOutsideRailScore() ? Say.HitBothOtherBallsACushion : Say.HitBothOtherBallsWithThree);

    /// <summary>In a match it stands beside the clock, and whoever has the next turn reads what to do.</summary>
    public override string TurnReason => isExerciseMatch ? LastShot : TurnTask;

    public override string EndReason => HasClock && IsTimeUp ? Texts.Get(Say.TimeIsUp) : "";

    public override string EndScore => $"{players[0].CushionScore} : {players[1].CushionScore}";

    string LastShot => !isShotTold ? "" : toldPoints > 0 ? ShotResult : ShotStory;

    /// <summary>Beside the clock.</summary>
    void ShowRule() => InGameWinPrize.Instant?.ShowRule(isShotTold && !isSuddenDeath ? LastShot : TurnTask);

    /// <summary>It decides a match for two.</summary>
    bool HasClock => !isRaceMatch && !isClubRaceMatch && CurrMatchType != MatchType.MissionStage && Replay == null;

    /// <summary>Both tables and the server count for themselves, and none of them to the last tick.</summary>
    bool IsTimeUp => RemainMatchTime < 1;

    void TellResult()
    {
        isShotTold = CurrMatchType != MatchType.MissionStage;
        // Who has none can't lose any.
        toldPoints = Math.Max(WorthOf(shotRuleResult), -scoreBefore);
        if (!isShotTold) return;
        ShotResult = toldPoints > 0 ? Texts.Format(KeyOf(shotRuleResult), toldPoints)
            : toldPoints < 0 ? Say.PointsForFoul(toldPoints)
            : Texts.Get(Say.NoPoint);
        ShotStory = foulGuardSuccess ? TellGuard(Guard!)
            : IsInVain(shotRuleResult) ? Texts.Get(Say.EndThisMatchWithAThreeCushion)
            : toldPoints <= 0 ? Lack()
            : IsFourBall ? "" : Analyser.GetShotName();
        NotifyDisplayUI.Instant?.PlayShotResult(toldPoints);
        if (foulGuardSuccess) InGameUI.Instant?.ShowFoulGuard(Guard!);
        if (toldPoints > 0 && EarnsMore) NotifyDisplayUI.Instant?.ShowLegendCueAddScoreEffect();
    }

    bool NeedsFinish => GetCurrTurnPlayer() is { } player && isMode4Ball3CushionFinish(player.arrayIndex);

    /// <summary>4-ball in some rooms: the first who has all his points hears, and the other one with him, what still makes him win.</summary>
    void TellFinish()
    {
        if (isFinishTold || !NeedsFinish) return;
        isFinishTold = true;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.EndThisMatchWithAThreeCushion));
    }

    /// <summary>Nobody is surprised by the clock: he hears when the last minute begins, and what its end means for the turn that runs.</summary>
    void TellTime()
    {
        if (!HasClock || isSuddenDeath || GetMatchState != MatchState.ShotWait) return;
        float left = IsTimeUp ? 0 : RemainMatchTime;
        if (toldTime > LastMinute && left is > 0 and <= LastMinute) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheLastMinuteWhenTime));
        else if (toldTime > 0 && left == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TimeIsUpThisTurn));
        toldTime = left;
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

    /// <summary>What would have made a point of it.</summary>
    internal string Lack()
    {
        // Without a shot.
        if (GetMatchState == MatchState.ShotWait) return Texts.Get(Say.NoShotWasPlayedInTime);
        int rival = 1 - MatchHelper.GetCurrCueBallIndex();
        if (shot.FirstBall < 0) return MatchHelper.IsBetting() ? Say.NoBallWasHitForThePot(AmountText.ConvertNumberText(RoomUtils.RoomScoreGold())) : Texts.Get(Say.NoBallWasHit);
        if (IsFourBall && shot.HasMet(rival)) return Texts.Get(rival == 0 ? Say.TheWhiteBallWasHit : Say.TheYellowBallWasHit);
        if (shot.SecondBall < 0) return Texts.Get(Say.OnlyOneBallWasHit);
        return shot.Cushions < 3 ? Say.Of3CushionsBeforeTheSecond(shot.Cushions) : Texts.Get(Say.OnlyCushionFirstShotsScore);
    }

    /// <param name="suddenDeath">1 for a match that the next lead decides, more where that goes on.</param>
    void TellReason(bool changesHands, int suddenDeath)
    {
        if (stage != null) return;
        // The server says 1 at each turn, and only the first one is news.
        bool goesOn = isSuddenDeath || suddenDeath > 1;
        if (suddenDeath > 0 && (changesHands || !isSuddenDeath)) PopupManager.Instant.AddToastMsg(null, Texts.Get(goesOn ? Say.SuddenDeathGoesOn : Say.SuddenDeathEveryPointCanDecide));
        isSuddenDeath = suddenDeath > 0;
        if (!changesHands) return;
        // Where the last turn has ended without a shot, this one decides.
        toldTime = Math.Max(toldTime, 1);
        // Without a shot the time was up, unless one who practises has chosen that turn.
        if (practice?.HasTimedOut ?? GetMatchState == MatchState.ShotWait)
        {
            isShotTold = false;
            NotifyDisplayUI.Instant?.PlayNotifyText(PlayNotifyType.TimeUp);
        }

        NotifyDisplayUI.Instant?.PlayNotifyText(PlayNotifyType.Turn);
    }
}
