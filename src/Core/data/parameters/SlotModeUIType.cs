/*
 * Selects between a bet and a coin form of the slot mode's interface.
 */
namespace Felthaven.Core.Data.Parameters;

public enum SlotModeUIType
{
    UIBet = 0,
    UICoin = 1,
}
