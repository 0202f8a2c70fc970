using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots;

/// <summary>Name and colours of a slot machine, after the metal of its coins.</summary>
/// <param name="Name">Key of the text.</param>
/// <param name="Cloth">Colour under the reels.</param>
/// <param name="Shine">Colour of the name.</param>
sealed record SlotLook(string Name, Colour Cloth, Colour Shine)
{
    static readonly SlotLook bronze = new(Say.Bronze, 0x94522C, 0xF0B084);
    static readonly SlotLook silver = new(Say.Silver, 0x6B7590, 0xDCE2EE);
    static readonly SlotLook roseGold = new(Say.RoseGold, 0xB5575A, 0xF3B9B2);
    static readonly SlotLook platinum = new(Say.Platinum, 0x2F877A, 0xBFF0E2);
    static readonly SlotLook diamond = new(Say.Diamond, 0x1A5BA8, 0x9FDCFF);

    public static SlotLook Of(SLOT_TYPE machine) => machine switch
    {
        SLOT_TYPE.SILVER => silver,
        SLOT_TYPE.ROSEGOLD => roseGold,
        SLOT_TYPE.PLATINUM => platinum,
        SLOT_TYPE.DIAMOND => diamond,
        _ => bronze,
    };
}
