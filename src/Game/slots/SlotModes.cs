using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots;

/// <summary>Tabs for the slot machines, named by the size of their prizes or by the price of a spin.</summary>
public static class SlotModes
{
    static readonly (SLOT_TYPE Type, string Name)[] all =
        [(SLOT_TYPE.BRONZE, Say.Small), (SLOT_TYPE.SILVER, Say.Medium), (SLOT_TYPE.ROSEGOLD, Say.Large), (SLOT_TYPE.DIAMOND, Say.Diamond)];

    /// <summary>Works only once the data tables are loaded.</summary>
    public static Tabs NewTabs()
    {
        bool byPrice = PAM.Instant.SlotModeUIType == SlotModeUIType.UICoin;
        Tabs tabs = new([.. all.Select(mode => byPrice ? $"x{SlotUtils.FindSlotTable(mode.Type)?.spin_Coin_Value}" : mode.Name)]);
        for (int i = 0; i < all.Length; i++)
            if ((byPrice || all[i].Type == SLOT_TYPE.DIAMOND) && Row(i) is { } row)
                tabs.ShowSign(
                    i, UIDefine.ServerMoneyTypeToMaterialName((ServerMoneyType)row.need_Coin_Type), Colour.White, keepsWord: true);
        return tabs;
    }

    public static BS_SLOT_TABLE? Row(int tab) => SlotUtils.FindSlotTable(all[tab].Type);

    /// <summary>The first tab for a platinum machine, which has none of its own.</summary>
    public static int TabOf(SLOT_TYPE machine) => Math.Max(0, Array.FindIndex(all, mode => mode.Type == machine));
}
