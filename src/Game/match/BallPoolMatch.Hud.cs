/*
 * Passes notices, the decided group and the winner on to the displays; while the display concerned
 * has no instance, the call does nothing.
 */
namespace Felthaven.Game.Match;

/// <summary>What the players see of the rules.</summary>
public sealed partial class BallPoolMatch
{
    static void Notify(NotifyDisplayUI.PlayNotifyType notice) => NotifyDisplayUI.Instant?.PlayNotifyText(notice);

    internal static void ShowBallGroup(PlayBallType group) => NotifyDisplayUI.Instant?.DecideBallGroup(group);

    internal static void ShowResult(Player winner) =>
        InGameUI.Instant?.ShowGameNormalResult(win: true, (int)InGameResultUI.ResultReason.Normal, winner);
}
