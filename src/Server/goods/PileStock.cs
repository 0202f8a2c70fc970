namespace Felthaven.Server.Goods;

/// <summary>Goods that are counted. The player is told of every change; a request that takes more than there is gets refused as a whole.</summary>
public abstract class PileStock : PlayerPart
{
    public List<Pile> All { get; set; } = [];

    public Pile Add(int index, int amount)
    {
        if (All.Find(pile => pile.Index == index) is { } more)
        {
            more.Amount += amount;
            Owner.Tell(Changed(more));
            return more;
        }

        Pile first = new() { Serial = Work.NewSerial(), Index = index, Amount = amount, Created = Work.Seconds };
        All.Add(first);
        Owner.Tell(New(first));
        return first;
    }

    public void Take(Pile pile, int amount)
    {
        if (amount > pile.Amount) throw new Refused(Refusal.GoodsShort);
        pile.Amount -= amount;
        if (pile.Amount == 0) All.Remove(pile);
        Owner.Tell(Changed(pile));
    }

    /// <summary>The player's pile with this serial.</summary>
    public Pile Find(long serial) => All.Find(pile => pile.Serial == serial) ?? throw new Refused(Refusal.GoodsShort);

    protected abstract Response New(Pile pile);

    protected abstract Response Changed(Pile pile);
}
