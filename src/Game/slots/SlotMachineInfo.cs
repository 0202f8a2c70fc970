using Felthaven.Core.Data.Views;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots;

/// <summary>A slot machine and what it can pay.</summary>
public sealed record SlotMachineInfo(BS_SLOT_TABLE tableSlot)
{
    /// <summary>The server's number for the machine.</summary>
    public int Index => tableSlot.index;

    public SLOT_TYPE slotType => tableSlot.slot_Type;

    public SLOT_COIN_TYPE coinType => tableSlot.need_Coin_Type;

    /// <summary>What a spin is paid with. SLOT_COIN_TYPE uses the same numbers for it.</summary>
    public ServerMoneyType Currency => (ServerMoneyType)coinType;

    /// <summary>The least that each kind of outcome pays; null for a machine without outcomes.</summary>
    public SlotGachaGroupInfo? Prizes => TableUtil.Slots.SlotGacha_ByGroupInfo.GetValueOrDefault(tableSlot.spin_Reward);

    /// <summary>The characters whose pieces the machine can pay.</summary>
    public IEnumerable<BS_CHAR_GLOBAL> Characters =>
        tableSlot.Char_reward_index.Select(TableUtil.Find<BS_CHAR_GLOBAL>).OfType<BS_CHAR_GLOBAL>();
}
