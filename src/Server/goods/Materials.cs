/*
 * Keeps a player's chips as counted stacks: the base class does the counting, and this class
 * supplies the messages that tell the client.
 */
namespace Felthaven.Server.Goods;

/// <summary>Chips and other things that are used up.</summary>
[StorageName("Materials")]
public sealed class Materials : ItemStacks
{
    [Answers]
    public static void Load(RequestContext context, rq_consumable_load _)
    {
        // The four lists run in parallel: the same place in each belongs to one stack.
        List<ItemStack> all = context.Player.Materials.All;
        context.Answer(new rs_consumable_load
        {
            consumableSerial = [.. all.Select(stack => stack.Serial)],
            consumableIndex = [.. all.Select(stack => stack.Index)],
            consumableAmount = [.. all.Select(stack => stack.Amount)],
            createDate = [.. all.Select(stack => stack.Created)],
        });
    }

    protected override Response New(ItemStack stack) => new rs_consumable_create
    {
        consumableSerial = stack.Serial,
        consumableIndex = stack.Index,
        consumableAmount = stack.Amount,
        createDate = stack.Created,
    };

    /// <summary>
    /// Names the stack by its serial alone. An amount of 0 tells that it is used up.
    /// </summary>
    protected override Response Changed(ItemStack stack) =>
        new rs_consumable_update { consumableSerial = stack.Serial, consumableAmount = stack.Amount };
}
