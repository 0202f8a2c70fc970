using static Felthaven.Game.Hud.Notices.NotifyDisplayUI;

namespace Felthaven.Game.Match.Pool;

/// <summary>What the players read about a turn.</summary>
public sealed partial class PoolMatch
{
    string turnReason = "", reasonAgain = "";

    public override string TurnReason => turnReason;

    public override string TurnTask => Turn switch
    {
        { IsBreak: true } => Say.Breaks(MatchHelper.NameOf(GetCurrTurnPlayer())),
        var turn when Judge.SharesBalls => Say.HitTheFirst(turn.Table.Lowest),
        { IsForBlack: true } => Say.HitTheFirst(PoolBalls.Black),
        { Group: PlayBallType.SolidBall } => Texts.Get(Say.HitASolidFirst),
        { Group: PlayBallType.StripeBall } => Texts.Get(Say.HitAStripeFirst),
        _ => Texts.Get(Say.HitAnyBallFirst),
    };

    public override string EndReason
    {
        get
        {
            if (verdict is not { Winner: { } winner } shot) return "";
            if (Judge is CardJudge)
                return winner == 0 && !isExerciseMatch
                    ? Texts.Get(Say.YouPlayedYourLastCard)
                    : Say.PlayedTheLastCard(MatchHelper.NameOf(players[winner]));
            if (winner == struck.Seat) return EarlyWin;
            if (!struck.IsForBlack && !struck.IsBreak) return Texts.Get(Say.The8WasPottedTooEarly);
            // Without a foul, the 8 has dropped into another pocket than the one called.
            return Texts.Get(shot.Foul == PoolFoul.None ? Say.The8DroppedIntoTheWrong : Say.The8WasPotted);
        }
    }

    /// <summary>Says how the shooter has won, unless it is plain to see.</summary>
    string EarlyWin => struck switch
    {
        { IsBreak: true } => Say.TheDroppedOnTheBreak(Judge.WinningBall),
        _ when Judge.SharesBalls && struck.Table.Lowest < Judge.WinningBall => Say.TheWinsAtAnyTime(Judge.WinningBall),
        // The loser may not have watched the last shot.
        _ when struck.Seat != 0 && !isExerciseMatch => Say.PottedThe(MatchHelper.NameOf(players[struck.Seat]), Judge.WinningBall),
        _ => "",
    };

    /// <summary>
    /// The black ball if it was due, else the lowest one on the table. Where any ball of a group was allowed this means nothing.
    /// </summary>
    public override int MissedBall => struck.IsForBlack ? PoolBalls.Black : struck.Table.Lowest;

    /// <summary>A ball that would have counted in the pocket called, but dropped into another one; 0 for none.</summary>
    public override int StrayBall
    {
        get
        {
            if (struck.CalledPocket == null) return 0;
            foreach (PottedBall one in report.Potted)
            {
                if (Judge.Scores(struck with { CalledPocket = one.Pocket }, one)) return one.Ball;
            }

            return 0;
        }
    }

    /// <summary>Shows both players what went wrong in the last turn, and the new shooter whether the ball is in hand.</summary>
    void ShowReason(bool changesHands, bool breaks, bool ballInHand)
    {
        // After a shot was taken back, players read again why the turn had passed then.
        (turnReason, reasonAgain) = (reasonAgain, "");
        if ((!changesHands && !isRaceMatch) || MatchHelper.isTutorialMode()) return;
        PlayNotifyType? fault = null;
        if (verdict is { } shot)
        {
            fault = forgivenBy != null ? null : NoticeOf(shot.Foul);
            turnReason = forgivenBy != null ? GuardText(forgivenBy)
                : fault is { } reason ? TextOf(reason)
                : Texts.Format(MissKey, MatchHelper.NameOf(GetPrevTurnPlayer()));
            if (fault is { } notice) NotifyDisplayUI.Instant?.PlayNotifyText(notice);
        }

        if (breaks) NotifyDisplayUI.Instant?.PlayNotifyText(PlayNotifyType.CueBreakBall);
        // The player who has lost the turn gets this notice only if no fault was shown.
        else if (isMyTurn ? changesHands || ballInHand : fault == null)
            NotifyDisplayUI.Instant?.PlayNotifyText(ballInHand ? PlayNotifyType.FreeBall : PlayNotifyType.Turn);
    }

    string MissKey =>
        report.Potted.Count > 0 ? Say.Form.PottedTheWrongBall : struck.IsBreak ? Say.NoBallDroppedOnTheBreak : Say.Form.Missed;

    PlayNotifyType? NoticeOf(PoolFoul foul) => foul switch
    {
        PoolFoul.TimeOut => PlayNotifyType.TimeUp,
        // A cue ball that hit nothing and then dropped: players have seen it drop, so that is what they read.
        PoolFoul.NothingHit when HoleInBalls.Contains(PoolBalls.CueBall) => PlayNotifyType.CueBallPocket,
        PoolFoul.NothingHit => PlayNotifyType.CueBallNotHit,
        PoolFoul.CueBallPotted => PlayNotifyType.CueBallPocket,
        PoolFoul.NoCushion => PlayNotifyType.NoCushion,
        PoolFoul.WeakBreak => PlayNotifyType.WeakBreak,
        PoolFoul.WrongBall when Judge is CardJudge => PlayNotifyType.NoCard,
        PoolFoul.WrongBall when struck.IsForBlack || TargetBallId > 0 => PlayNotifyType.ShotBeforeTarget,
        PoolFoul.WrongBall => PlayNotifyType.ShotOtherBall,
        PoolFoul.None when StrayBall > 0 => PlayNotifyType.WrongPocket,
        _ => null,
    };
}
