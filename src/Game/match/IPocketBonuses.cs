namespace Felthaven.Game.Match;

/// <summary>Rewards over the pockets: a fair shot into one collects it. Pockets count from 0 to 5, as the screen shows them.</summary>
public interface IPocketBonuses
{
    IReadOnlyList<int> Pockets { get; }

    /// <param name="pockets">As the server counts them, from 1.</param>
    /// <param name="rewards">What hangs over each.</param>
    void Show(IReadOnlyList<int> pockets, IReadOnlyList<int> rewards, float delay);

    void Collect(int pocket);

    void Reset();
}
