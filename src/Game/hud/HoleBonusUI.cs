using Felthaven.Game.Table.Cue;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>
/// Rewards that wait at the pockets for one turn: whoever fairly pots a ball there has them. The server draws and pays them. Pockets
/// count from 0 to 5, as the screen shows them.
/// </summary>
public sealed class HoleBonusUI : Component
{
    /// <summary>Seconds after the start of a turn.</summary>
    public const float COMBO_AFTER_DELAY_TIME = 1f;

    const int Count = 6;

    /// <summary>Below the cue, right above the table.</summary>
    const int OverTable = -110;

    readonly HoleBonusVP[] holdeBonus;

    public HoleBonusUI()
    {
        Name = "HoleBonus";
        With = [new Panel { Depth = OverTable }];
        HoleType[] holes = PoolWalls.Create().hole;
        holdeBonus = [.. Enumerable.Range(0, Count).Select(pocket => new HoleBonusVP(pocket, TableOnScreen.Place(holes[Pockets.InSimulation(pocket) - 1].pos)))];
        Children = [.. holdeBonus];
    }

    /// <summary>Null outside a match.</summary>
    public static HoleBonusUI? Instant { get; private set; }

    /// <summary>A reward waits somewhere.</summary>
    public bool HasAny => Array.Exists(holdeBonus, static place => place.Waits);

    /// <param name="holeID">As the server counts them, from 1.</param>
    /// <param name="bonusIndex">What waits at each.</param>
    /// <param name="delayTime">Seconds until they can be seen.</param>
    public void CreateHoleBonusData(IReadOnlyList<int> holeID, IReadOnlyList<int> bonusIndex, float delayTime)
    {
        Reset();
        for (int i = 0; i < Math.Min(holeID.Count, bonusIndex.Count); i++)
        {
            if (holeID[i] is < 1 or > Count) continue;
            if (TableUtil.Find<BS_COMBO_REWARD_ITEM>(bonusIndex[i]) is { } reward) holdeBonus[holeID[i] - 1].SetHoleBonus(reward, delayTime);
        }
    }

    /// <summary>A ball has fairly dropped there.</summary>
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
