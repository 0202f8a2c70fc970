namespace Felthaven.Game.Match;

/// <summary>Rewards over the pockets: a fair shot into one collects it. Pockets count from 0 to 5, as the screen shows them.</summary>
public interface IPocketBonuses
{
    IReadOnlyList<int> Pockets { get; }

    void Collect(int pocket);

    void Reset();
}
