using Felthaven.Game.Table.Cue;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>
/// Rewards that lie at the pockets for one turn: the shooter wins one by fairly potting a ball there. The server picks and pays them.
/// Pockets are numbered from 0 to 5, from left to right, the upper row first.
/// </summary>
public sealed class HoleBonusUI : Component
{
    /// <summary>Seconds from the start of a turn until its rewards lie at the pockets.</summary>
    public const float COMBO_AFTER_DELAY_TIME = 1f;

    const int Count = 6;

    /// <summary>Drawn right above the table, but below the cue.</summary>
    const int OverTable = -110;

    readonly HoleBonusVP[] holdeBonus;

    public HoleBonusUI()
    {
        Name = "HoleBonus";
        With = [new Panel { Depth = OverTable }];
        HoleType[] holes = PoolWalls.All.hole;
        holdeBonus =
        [
            .. Enumerable.Range(0, Count).Select(pocket =>
                new HoleBonusVP(pocket, TableOnScreen.Place(holes[Pockets.InSimulation(pocket) - 1].pos))),
        ];
        Children = [.. holdeBonus];
    }

    /// <summary>Null outside a match.</summary>
    public static HoleBonusUI? Instant { get; private set; }

    /// <summary>Whether a reward can be won at any pocket.</summary>
    public bool HasAny => Array.Exists(holdeBonus, static place => place.Waits);

    /// <param name="holeID">Pockets as the server numbers them, from 1.</param>
    /// <param name="bonusIndex">For each of these pockets, the number of its reward.</param>
    /// <param name="delayTime">Seconds until the rewards lie there.</param>
    public void CreateHoleBonusData(IReadOnlyList<int> holeID, IReadOnlyList<int> bonusIndex, float delayTime)
    {
        Reset();
        for (int i = 0; i < Math.Min(holeID.Count, bonusIndex.Count); i++)
        {
            if (holeID[i] is < 1 or > Count) continue;
            if (TableUtil.Find<BS_COMBO_REWARD_ITEM>(bonusIndex[i]) is { } reward)
                holdeBonus[holeID[i] - 1].SetHoleBonus(reward, delayTime);
        }
    }

    /// <summary>Called when a ball was fairly potted: if a reward lies at this pocket, it is won.</summary>
    public void CheckHoleInBonus(int holeNum) => holdeBonus[holeNum].HideItemEffect();

    public void Reset()
    {
        foreach (HoleBonusVP place in holdeBonus) place.Reset();
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }
}
