using Felthaven.Core.Data;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Game;

namespace Felthaven.Game.Places;

/// <summary>A frame for two who sit at one machine, without the way through the lobby.</summary>
static class PracticePlace
{
    [Place("practice-8ball", "a frame of 8-ball for two players")]
    public static SceneObject EightBall()
    {
        // The tables that players download; without them nobody has a cue.
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        GlobalGameData game = GlobalGameData.Instant;
        (game.gameMode, game.matchType) = (GameMode.Mode8Ball, MatchType.Exercise);
        return GameScene.Build();
    }
}
