namespace Felthaven.Game.Lobby;

/// <summary>Refuses names before the server has to. The list is read when a player first chooses one.</summary>
public sealed class BlockWordManager : ScriptSingleton<BlockWordManager>
{
    BlockedWords? words;

    /// <param name="word">A whole name without blanks around it.</param>
    public bool BlockWordEquals(string word)
    {
        words ??= new(AssetFiles.Instant.LoadAsset<TextAsset>("Table/BlockWord_Table.csv") ?? new TextAsset("", []));
        return words.Holds(word);
    }
}
