using Felthaven.Server.Goods;

namespace Felthaven.Server.Chat;

/// <summary>Packs of the messages that a player can send in a match.</summary>
[StorageName("MessagePacks")]
public sealed class MessagePacks : PlayerPart
{
    public List<ItemStack> All { get; set; } = [];

    /// <summary>Does nothing if the player has the pack already.</summary>
    public void Add(int index)
    {
        if (All.Exists(pack => pack.Index == index)) return;
        ItemStack pack = new() { Serial = Context.NewSerial(), Index = index, Amount = 1, Created = Context.Seconds };
        All.Add(pack);
        Owner.Send(new rs_message_pack_create { packSerial = pack.Serial, packIndex = index, createTime = pack.Created });
    }

    [Answers]
    public static void Load(RequestContext context, rq_message_pack_load _)
    {
        List<ItemStack> all = context.Player.MessagePacks.All;
        context.Answer(new rs_message_pack_load
        {
            packSerial = [.. all.Select(pack => pack.Serial)],
            packIndex = [.. all.Select(pack => pack.Index)],
            createDate = [.. all.Select(pack => pack.Created)],
        });
    }
}
