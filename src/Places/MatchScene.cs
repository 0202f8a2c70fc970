using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Places;

/// <summary>Opens the scene of a match directly, without the lobby.</summary>
static class MatchScene
{
    public static SceneObject Build(GameMode mode, MatchType type)
    {
        Prepare(mode, type);
        return GameScene.Build();
    }

    /// <summary>Sets all that the lobby would have set before the match.</summary>
    public static void Prepare(GameMode mode, MatchType type)
    {
        // Players download these data; without them nobody has a cue.
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        GlobalGameData game = GlobalGameData.Instant;
        (game.gameMode, game.matchType) = (mode, type);
    }
}
