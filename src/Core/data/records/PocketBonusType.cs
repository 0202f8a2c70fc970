/*
 * Numbers the bonuses to which ThingKinds.PocketBonus refers; 3 to 6 are unnamed.
 */
namespace Felthaven.Core.Data.Records;

public enum PocketBonusType
{
    Gold = 1,
    Diamond = 2,
    CharacterPiece = 7,
}
