namespace Felthaven.Game.Shop;

/// <summary>Packs of sentences for the chat.</summary>
sealed partial class MessagePackAnswers : Answers
{
    /// <summary>The first pack comes with the account.</summary>
    [Hears]
    void Load(rs_message_pack_load message)
    {
        NetData.Instant.AccountProfile.account.Began = message.createDate is { Count: > 0 } dates ? ServerTime.GetDate(dates.Min()).Date : default;
        for (int i = 0; i < message.packIndex.Count; i++) Own(message.packSerial[i], message.packIndex[i]);
    }

    [Hears] void Create(rs_message_pack_create message) => Own(message.packSerial, message.packIndex);

    static void Own(long serial, int pack)
    {
        if (TableUtil.Find<BS_MESSAGEPACKTABLE>(pack) == null) return;
        ProfileAccount account = NetData.Instant.AccountProfile.account;
        account.myMessagePacks.Add(pack);
        account.dicMsgPackSerials.TryAdd(pack, new(serial, pack));
        MessageOrder.Add(pack);
    }
}
