using Felthaven.Game.Game.Cue;

namespace Felthaven.Game.Match;

/// <summary>What the players see of the rules.</summary>
public sealed partial class BallPoolMatch
{
    const int NormalEnd = 1;

    public static IMatchHud? Hud { get; set; }

    void SetPlayerUIData()
    {
        Hud?.ShowPlayers();
        CueController.Instant?.ResetCueTexture();
        CueMasseUI.Instant?.ChangeCue();
    }

    internal static void ShowBallGroup(PlayBallType group) => Hud?.ShowBallGroup(group);

    internal static void ShowResult() => Hud?.ShowResult(win: true, NormalEnd);
}
