namespace Felthaven.Server.Goods;

/// <summary>Boxes that wait to be opened.</summary>
[KeptAs("Boxes")]
public sealed class Boxes : PileStock
{
    [Answers]
    public static void Load(Work work, rq_box_load _)
    {
        List<Pile> all = work.Player.Boxes.All;
        work.Answer(new rs_box_load
        {
            boxSerial = [.. all.Select(pile => pile.Serial)],
            boxIndex = [.. all.Select(pile => pile.Index)],
            boxAmount = [.. all.Select(pile => pile.Amount)],
            createDate = [.. all.Select(pile => pile.Created)],
        });
    }

    [Answers]
    public static void Open(Work work, rq_open_box asked)
    {
        Boxes boxes = work.Player.Boxes;
        Pile box = boxes.Find(asked.boxSerial);
        List<Item> items = Drops.OfBox(work, box.Index);
        foreach (Item item in items) item.GiveTo(work.Player);
        work.Answer(new rs_open_box
        {
            boxIndex = box.Index,
            itemType = [.. items.Select(item => (int)item.Kind)],
            itemIndex = [.. items.Select(item => item.Index)],
            itemAmount = [.. items.Select(item => item.Amount)],
            param1 = [.. items.Select(item => item.Parameters.First)],
            param2 = [.. items.Select(item => item.Parameters.Second)],
        });
        // The new amount is sent after the contents, since the client removes a box that is used up.
        work.Then();
        boxes.Take(box, 1);
    }

    /// <summary>
    /// Sends these boxes again if the player still has them. The client opens them on arrival, but may have lost the connection before.
    /// </summary>
    public void Remind(params ReadOnlySpan<int> boxes)
    {
        foreach (Pile pile in All)
        {
            if (boxes.Contains(pile.Index)) Owner.Tell(New(pile));
        }
    }

    protected override Response New(Pile pile) =>
        new rs_box_create { boxSerial = pile.Serial, boxIndex = pile.Index, boxAmount = pile.Amount, createDate = pile.Created };

    protected override Response Changed(Pile pile) => new rs_box_update { boxSerial = pile.Serial, boxAmount = pile.Amount };
}
