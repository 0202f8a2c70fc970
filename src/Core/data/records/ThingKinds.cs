namespace Felthaven.Core.Data.Records;

/// <summary>Which number stands for which kind of thing. Tables differ in this.</summary>
public enum ThingKinds
{
    /// <summary>1 money, 2 a cue, 5 cue pieces, 6 materials, 7 a character, 8 a row of the shop.</summary>
    Reward,

    /// <summary>Numbered as in <see cref="BS_DATA.ESHOP_SHOP_TYPE"/>.</summary>
    Goods,

    /// <summary>Up to 99 money, 101 a cue, 104 a character, 106 cue pieces, 107 materials.</summary>
    Drop,

    /// <summary>Numbered as in <see cref="PocketBonusType"/>.</summary>
    PocketBonus,

    /// <summary>Numbered as in <see cref="TimeEventType"/>.</summary>
    TimeEvent,
}
