using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Places;

/// <summary>The scene of a match, without the way through the lobby.</summary>
static class MatchScene
{
    public static SceneObject Build(GameMode mode, MatchType type)
    {
        Prepare(mode, type);
        return GameScene.Build();
    }

    /// <summary>All that the lobby would have settled when the match's scene opens.</summary>
    public static void Prepare(GameMode mode, MatchType type)
    {
        // The tables that players download; without them nobody has a cue.
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        GlobalGameData game = GlobalGameData.Instant;
        (game.gameMode, game.matchType) = (mode, type);
    }
}
