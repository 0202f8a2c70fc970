namespace Felthaven.Server.Goods;

/// <summary>
/// Goods that are counted. The player is told of every change; a request that takes more than there is gets refused as a whole.
/// </summary>
public abstract class ItemStacks : PlayerPart
{
    public List<ItemStack> All { get; set; } = [];

    public ItemStack Add(int index, int amount)
    {
        if (All.Find(stack => stack.Index == index) is { } more)
        {
            more.Amount += amount;
            Owner.Send(Changed(more));
            return more;
        }

        ItemStack first = new() { Serial = Context.NewSerial(), Index = index, Amount = amount, Created = Context.Seconds };
        All.Add(first);
        Owner.Send(New(first));
        return first;
    }

    public void Take(ItemStack stack, int amount)
    {
        if (amount > stack.Amount) throw new RefusedException(Refusal.GoodsShort);
        stack.Amount -= amount;
        if (stack.Amount == 0) All.Remove(stack);
        Owner.Send(Changed(stack));
    }

    /// <summary>The player's stack with this serial.</summary>
    public ItemStack Find(long serial) => All.Find(stack => stack.Serial == serial) ?? throw new RefusedException(Refusal.GoodsShort);

    protected abstract Response New(ItemStack stack);

    protected abstract Response Changed(ItemStack stack);
}
