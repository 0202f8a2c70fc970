using Felthaven.Core.Data;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Game;
using Felthaven.Game.Hud;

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
        SceneObject scene = GameScene.Build();
        scene.Children = [new NextFrame { Name = "Next frame" }];
        return scene;
    }

    /// <summary>There is no lobby to go back to, so the balls are racked again.</summary>
    sealed class NextFrame : Component
    {
        protected override void OnFrame()
        {
            if (InGameResultUI.Instant is { } result && result.isGameOutReady()) Places.Open("practice-8ball");
        }
    }
}
