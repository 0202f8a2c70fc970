/*
 * Opens a practice table for one game mode. Open loads the built-in tables, writes the mode, match
 * type and local play into the shared GlobalGameData, builds the GameScene from that and adds a
 * BreakKey.
 */
using Felthaven.Core.Data;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Game;

namespace Felthaven.Game.Places;

/// <summary>Practice tables without the way through the lobby. B plays a break of full power.</summary>
static class MatchPlace
{
    [Place("table-8ball", "a racked table; B breaks")]
    public static SceneObject EightBall() => Open(GameMode.Mode8Ball);

    [Place("table-9ball", "the same with nine balls")]
    public static SceneObject NineBall() => Open(GameMode.Mode9Ball);

    [Place("table-3cushion", "a carom table with three balls")]
    public static SceneObject ThreeCushion() => Open(GameMode.Mode3Cushion);

    [Place("table-4ball", "... with four balls")]
    public static SceneObject FourBall() => Open(GameMode.Mode4Ball);

    static SceneObject Open(GameMode mode)
    {
        // Without the tables nobody has a cue.
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        // The settings are shared and outlast a scene, so they are all written anew, and before
        // GameScene.Build, which takes no mode as an argument.
        GlobalGameData.Instant.gameMode = mode;
        GlobalGameData.Instant.matchType = MatchType.Exercise;
        GlobalGameData.Instant.localGamePlay = true;
        SceneObject scene = GameScene.Build();
        scene.Add(new BreakKey { Name = "Break key" }.Object);
        return scene;
    }
}
