namespace Felthaven.Server.Goods;

/// <summary>Boxes that wait to be opened.</summary>
[StorageName("Boxes")]
public sealed class Boxes : ItemStacks
{
    [Answers]
    public static void Load(RequestContext context, rq_box_load _)
    {
        List<ItemStack> all = context.Player.Boxes.All;
        context.Answer(new rs_box_load
        {
            boxSerial = [.. all.Select(stack => stack.Serial)],
            boxIndex = [.. all.Select(stack => stack.Index)],
            boxAmount = [.. all.Select(stack => stack.Amount)],
            createDate = [.. all.Select(stack => stack.Created)],
        });
    }

    [Answers]
    public static void Open(RequestContext context, rq_open_box asked)
    {
        Boxes boxes = context.Player.Boxes;
        ItemStack box = boxes.Find(asked.boxSerial);
        List<Item> items = Drops.OfBox(context, box.Index);
        foreach (Item item in items) item.GiveTo(context.Player);
        context.Answer(new rs_open_box
        {
            boxIndex = box.Index,
            itemType = [.. items.Select(item => (int)item.Kind)],
            itemIndex = [.. items.Select(item => item.Index)],
            itemAmount = [.. items.Select(item => item.Amount)],
            param1 = [.. items.Select(item => item.Parameters.First)],
            param2 = [.. items.Select(item => item.Parameters.Second)],
        });
        // The new amount is sent after the contents, since the client removes a box that is used up.
        context.NextBatch();
        boxes.Take(box, 1);
    }

    /// <summary>
    /// Sends these boxes again if the player still has them. The client opens them on arrival, but may have lost the connection before.
    /// </summary>
    public void Remind(params ReadOnlySpan<int> boxes)
    {
        foreach (ItemStack stack in All)
        {
            if (boxes.Contains(stack.Index)) Owner.Send(New(stack));
        }
    }

    protected override Response New(ItemStack stack) =>
        new rs_box_create { boxSerial = stack.Serial, boxIndex = stack.Index, boxAmount = stack.Amount, createDate = stack.Created };

    protected override Response Changed(ItemStack stack) => new rs_box_update { boxSerial = stack.Serial, boxAmount = stack.Amount };
}
