/*
 * Gift kinds that PostItemParase derives from a mail's type and index; their numbers differ from
 * the types: type 2 gives CUE, here 4.
 */
namespace Felthaven.Game.Mail;

/// <summary>Kinds of gifts in mails.</summary>
public enum ReceiveItemType
{
    COIN = 0,
    CASH = 1,
    CRYSTAL = 2,
    PVPCOIN = 3,
    CUE = 4,
    CUEPIECE = 5,
    MATERIAL = 6,
    CHARACTER = 7,
    GACHA = 8,
    CLUBPOINT = 9,
    SLOTBRONZE = 11,
    SLOTSILVER = 12,
    SLOTROSEGOLD = 13,
    SLOTPLETINUM = 14,
}
