using Felthaven.Server.Goods;

namespace Felthaven.Server.Chat;

/// <summary>Packs of the messages that a player can send in a match.</summary>
[KeptAs("MessagePacks")]
public sealed class MessagePacks : PlayerPart
{
    public List<Pile> All { get; set; } = [];

    /// <summary>Does nothing if the player has the pack already.</summary>
    public void Add(int index)
    {
        if (All.Exists(pack => pack.Index == index)) return;
        Pile pack = new() { Serial = Work.NewSerial(), Index = index, Amount = 1, Created = Work.Seconds };
        All.Add(pack);
        Owner.Tell(new rs_message_pack_create { packSerial = pack.Serial, packIndex = index, createTime = pack.Created });
    }

    [Answers]
    public static void Load(Work work, rq_message_pack_load _)
    {
        List<Pile> all = work.Player.MessagePacks.All;
        work.Answer(new rs_message_pack_load
        {
            packSerial = [.. all.Select(pack => pack.Serial)],
            packIndex = [.. all.Select(pack => pack.Index)],
            createDate = [.. all.Select(pack => pack.Created)],
        });
    }
}
