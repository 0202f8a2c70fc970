using static Felthaven.Game.Hud.NotifyDisplayUI;

namespace Felthaven.Game.Match.Carom;

/// <summary>What the players read about the game: what makes a point, and what the last shot was.</summary>
public sealed partial class Cushion3Match
{
    bool isShotTold, isFinishTold;

    /// <summary>Each mission stage has a task of its own.</summary>
    public override string TurnTask => CurrMatchType == MatchType.MissionStage ? ""
        : Texts.Get(IsFourBall ? "11100129" : MatchHelper.is3CushionOutsideRailScore() ? "70001010" : "11100130");

    /// <summary>In a match a notice has told of the shot already; there one reads what to do.</summary>
    public override string TurnReason => !isExerciseMatch ? TurnTask : !isShotTold ? "" : PointsOf(shotRuleResult) > 0 ? ShotResult : ShotStory;

    void TellResult()
    {
        isShotTold = CurrMatchType != MatchType.MissionStage;
        if (!isShotTold) return;
        int points = PointsOf(shotRuleResult);
        ShotResult = foulGuardSuccess ? Texts.Get("11100131")
            : points > 0 ? Texts.Format(KeyOf(shotRuleResult), points)
            : points < 0 ? Texts.Format("11100063", points)
            : Texts.Get("11100131");
        ShotStory = points > 0 && !IsFourBall ? Analyser.GetMatchPatternName() : points > 0 ? "" : Lack();
        NotifyDisplayUI.Instant?.PlayNotifyText(PlayNotifyType.ShotResult);
    }

    /// <summary>4-ball in some rooms: the first who has all his points hears, and the other one with him, what still makes him win.</summary>
    void TellFinish()
    {
        if (isFinishTold || GetCurrTurnPlayer() is not { } player || !isMode4Ball3CushionFinish(player.arrayIndex)) return;
        isFinishTold = true;
        PopupManager.Instant.AddToastMsg(null, Texts.Get("22020107"));
    }

    static string KeyOf(Rule3CushionType result) => result switch
    {
        Rule3CushionType.Rule0Cushion => "11100055",
        Rule3CushionType.Rule1Cushion => "11100056",
        Rule3CushionType.Rule2Cushion => "11100057",
        Rule3CushionType.Rule3Cushion => "11100058",
        Rule3CushionType.Rule1OutsideRail => "11100059",
        Rule3CushionType.Rule2OutsideRail => "11100060",
        _ => "11100061",
    };

    /// <summary>What would have made a point of it.</summary>
    string Lack()
    {
        int rival = 1 - MatchHelper.GetCurrCueBallIndex();
        if (shot.FirstBall < 0) return Texts.Get("11100132");
        if (IsFourBall && shot.HasMet(rival)) return Texts.Get(rival == 0 ? "11100133" : "11100134");
        if (shot.SecondBall < 0) return Texts.Get("11100135");
        return shot.Cushions < 3 ? Texts.Format("11100136", shot.Cushions) : Texts.Get("70001010");
    }

    void TellReason(bool changesHands, bool suddenDeath)
    {
        if (!changesHands) return;
        // Without a shot the time was up.
        if (GetMatchState == MatchState.ShotWait)
        {
            isShotTold = false;
            NotifyDisplayUI.Instant?.PlayNotifyText(PlayNotifyType.TimeUp);
        }

        if (suddenDeath) PopupManager.Instant.AddToastMsg(null, Texts.Get("22000310"));
        NotifyDisplayUI.Instant?.PlayNotifyText(PlayNotifyType.Turn);
    }
}
