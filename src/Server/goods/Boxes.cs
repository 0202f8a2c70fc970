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
        // Once it is used up, the game forgets what it was.
        work.Then();
        boxes.Take(box, 1);
    }

    /// <summary>The game opens free boxes and those for wins when it hears of them; if the line broke before, it hears once more.</summary>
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
