/*
 * Records the message packs that the server lists or creates in the player's account, and hands
 * each to MessageOrder.
 */
namespace Felthaven.Game.Shop;

/// <summary>Packs of sentences for the chat.</summary>
sealed partial class MessagePackAnswers : Answers
{
    [Hears]
    void Load(rs_message_pack_load message)
    {
        for (int i = 0; i < message.packIndex.Count; i++) Own(message.packSerial[i], message.packIndex[i]);
    }

    [Hears] void Create(rs_message_pack_create message) => Own(message.packSerial, message.packIndex);

    static void Own(long serial, int pack)
    {
        // A pack without a table row is skipped entirely.
        if (TableUtil.Find<BS_MESSAGEPACKTABLE>(pack) == null) return;
        ProfileAccount account = NetData.Instant.AccountProfile.account;
        account.myMessagePacks.Add(pack);
        // TryAdd keeps the first serial if the pack comes again.
        account.dicMsgPackSerials.TryAdd(pack, new(serial, pack));
        MessageOrder.Add(pack);
    }
}
