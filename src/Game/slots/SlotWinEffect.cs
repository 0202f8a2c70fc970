namespace Felthaven.Game.Slots;

/// <summary>How a spin is celebrated.</summary>
public enum SlotWinEffect
{
    Empty = 0,
    BigWin = 1,
    MegaWin = 2,
    UltraWin = 3,
    JackpotWin = 4,
    Normal = 5,
}
