using System.Globalization;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Players;

/// <summary>The points of a carom player, as a number and as beads.</summary>
public sealed partial class PlayerUI
{
    const string ScoreKey = Say.Form.ScoreAlone;
    const float GainedDelay = 0.7f;

    int? currCushionScore;

    internal Label Score { get; set; } = null!;

    /// <summary>The points that the last shot has added.</summary>
    internal Label Gained { get; set; } = null!;
    internal Abacus Chips { get; set; } = null!;
    internal Label CushionAlarm { get; set; } = null!;

    /// <summary>The player's cue ball, white or yellow, beside the portrait.</summary>
    internal Sprite CaromBall { get; set; } = null!;

    void UpdateScore(Player player)
    {
        CaromBall.On = !MatchHelper.isRaceMatch() && !MatchHelper.isMissionStage()
            && !MatchHelper.isClubRaceMatch() && MatchHelper.GetCurrTurnPlayer() != null;
        CaromBall.Picture = player.cushionBall == Ball3CushionType.BallYellow ? "ball_yellow" : "UI_BALL_00";
        Chips.Prepare(MatchHelper.GetGoalScore(), MatchHelper.isClubRaceMatch());
        int score = player.CushionScore;
        if (score == currCushionScore) return;
        Score.Text = Texts.Format(ScoreKey, score);
        // The first score is shown without sliding beads: after a return to a match it isn't new.
        if (currCushionScore is { } before) Count(score, score - before);
        else Chips.Put(score);
        currCushionScore = score;
    }

    void Count(int score, int added)
    {
        Chips.Move(score);
        if (added > 0) CallLater(() => ShowGained(added), GainedDelay);
    }

    void ShowGained(int points)
    {
        Gained.Text = $"+{points.ToString(CultureInfo.InvariantCulture)}";
        Gained.On = true;
        Gained.Object.RestartTweens();
    }
}
