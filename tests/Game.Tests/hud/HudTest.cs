using Felthaven.Game.Places.Hud;
using Felthaven.Game.Tests.Table;

namespace Felthaven.Game.Tests.Hud;

/// <summary>The display of a match whose turns and scores come from the test.</summary>
public abstract class HudTest : TableTest
{
    protected static Player Mine => MatchHelper.GetPlayer(0)!;

    protected static Player Other => MatchHelper.GetPlayer(1)!;

    protected static ShownMatch OpenMatch(GameMode mode = GameMode.Mode8Ball, MatchType type = MatchType.OneVSOne)
    {
        Open(mode, type);
        ShownMatch match = new();
        match.OnEnter(type);
        Run(0.04);
        return match;
    }

    protected static ShownMatch OpenBettingRoom()
    {
        GameStart.SetUp();
        NetData.Instant.champMatchInfo = new() { gameRoomRule1 = BS_DATA.EGAME_ROOM_RULE1._8BALL_BETTING };
        return OpenMatch();
    }

    /// <summary>A part of the display by its name, switched on or not.</summary>
    protected static SceneObject Part(string name) =>
        InGameUI.Instant!.Object.Find(name) ?? throw new InvalidOperationException($"The display has no {name}.");

    protected static string TextOf(string name) => Part(name).Get<Label>()!.Text;
}
