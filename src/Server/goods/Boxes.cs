namespace Felthaven.Server.Goods;

/// <summary>Boxes that wait to be opened.</summary>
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

    protected override Response New(Pile pile) =>
        new rs_box_create { boxSerial = pile.Serial, boxIndex = pile.Index, boxAmount = pile.Amount, createDate = pile.Created };

    protected override Response Changed(Pile pile) => new rs_box_update { boxSerial = pile.Serial, boxAmount = pile.Amount };
}
