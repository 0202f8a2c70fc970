namespace Felthaven.Server.Goods;

/// <summary>Chips and other things that are used up.</summary>
[KeptAs("Materials")]
public sealed class Materials : PileStock
{
    [Answers]
    public static void Load(Work work, rq_consumable_load _)
    {
        List<Pile> all = work.Player.Materials.All;
        work.Answer(new rs_consumable_load
        {
            consumableSerial = [.. all.Select(pile => pile.Serial)],
            consumableIndex = [.. all.Select(pile => pile.Index)],
            consumableAmount = [.. all.Select(pile => pile.Amount)],
            createDate = [.. all.Select(pile => pile.Created)],
        });
    }

    protected override Response New(Pile pile) => new rs_consumable_create
    {
        consumableSerial = pile.Serial,
        consumableIndex = pile.Index,
        consumableAmount = pile.Amount,
        createDate = pile.Created,
    };

    protected override Response Changed(Pile pile) => new rs_consumable_update { consumableSerial = pile.Serial, consumableAmount = pile.Amount };
}
