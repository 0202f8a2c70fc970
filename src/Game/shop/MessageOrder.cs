namespace Felthaven.Game.Shop;

/// <summary>
/// The player's order of the sentences for the chat, and which of them are hidden. It is kept on this machine, and all accounts share it.
/// </summary>
public static class MessageOrder
{
    /// <summary>The sentences of all packs that the player owns, in the player's order.</summary>
    public static IReadOnlyList<(int Message, bool Hidden)> Owned
    {
        get
        {
            HashSet<int> owned = [.. NetData.Instant.AccountProfile.account.myMessagePacks.SelectMany(MessagesOf)];
            return [.. Read().Where(entry => owned.Contains(entry.Message))];
        }
    }

    /// <summary>Puts a pack's new sentences in front of all others.</summary>
    public static void Add(int pack)
    {
        List<(int Message, bool Hidden)> order = Read();
        IEnumerable<int> fresh = MessagesOf(pack).Where(message => !order.Exists(entry => entry.Message == message) && HasText(message));
        order.InsertRange(0, [.. fresh.Distinct().Select(static message => (message, false))]);
        Write(order);
    }

    /// <summary>Icon in front of the sentence.</summary>
    public static Texture? PictureOf(int message) =>
        TableUtil.Find<BS_MESSAGETABLE>(message) is { } row ? AssetFiles.Instant.LoadAsset<Texture>(row.message_IconFile) : null;

    /// <summary>Saves the player's new order. Sentences that only other accounts own follow at the end.</summary>
    public static void Save(IReadOnlyList<(int Message, bool Hidden)> owned)
    {
        HashSet<int> known = [.. owned.Select(static entry => entry.Message)];
        Write([.. owned, .. Read().Where(entry => !known.Contains(entry.Message))]);
    }

    static void Write(List<(int Message, bool Hidden)> order)
    {
        PrefsX.SetIntArray(UIDefine.MessageIndex, [.. order.Select(static entry => entry.Message)]);
        PrefsX.SetBoolArray(UIDefine.MessageHidden, [.. order.Select(static entry => entry.Hidden)]);
    }

    static List<(int Message, bool Hidden)> Read()
    {
        bool[] hidden = PrefsX.GetBoolArray(UIDefine.MessageHidden);
        return [.. PrefsX.GetIntArray(UIDefine.MessageIndex).Select((message, i) => (message, i < hidden.Length && hidden[i]))];
    }

    static IEnumerable<int> MessagesOf(int pack) =>
        TableUtil.Find<BS_MESSAGEPACKTABLE>(pack)?.messagepack_Messages.Where(static message => message != 0) ?? [];

    static bool HasText(int message) =>
        TableUtil.Find<BS_MESSAGETABLE>(message) is { } row && Texts.Get(row.message_Dialogue) != "";
}
