namespace Felthaven.Game.Lobby;

/// <summary>Refuses forbidden names before they are sent to the server. The list is read when a player first chooses a name.</summary>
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
