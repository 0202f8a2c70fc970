namespace Felthaven.Core.Data;

/// <summary>Money and chips as the server numbers them.</summary>
public enum ServerMoneyType
{
    Gold = 1,
    Diamond = 2,
    Crystal = 3,
    BattleCoin = 5,
    ClubPoint = 10,
    Bronze = 11,
    Silver = 12,
    RoseGold = 13,
    Platinum = 14,
    ExpChipS = 2000,
    ExpChipM = 2001,
    ExpChipL = 2002,
    ExpChipXL = 2003,
}
