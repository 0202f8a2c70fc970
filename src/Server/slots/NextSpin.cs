/*
 * Keeps a one-time choice for a spin: a command stores a kind, and Take returns the first outcome
 * of that kind, or null, upon which SlotMachines draws by weight.
 */
using Felthaven.Core.Data.Records;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Slots;

/// <summary>The result that a command has set for the player's next spin.</summary>
[StorageName("NextSpin")]
public sealed class NextSpin : PlayerPart
{
    public SpinKind Kind { get; set; }

    /// <summary>Null where chance decides.</summary>
    public BS_SLOTGATCHA_TABLE? Take(IEnumerable<BS_SLOTGATCHA_TABLE> outcomes)
    {
        SpinKind kind = Kind;
        if (kind == SpinKind.Any) return null;
        // Cleared before the search, so the choice is used up even if no outcome fits, and of ten
        // spins only the first follows it.
        Kind = SpinKind.Any;
        return outcomes.FirstOrDefault(outcome => Shows(outcome, kind));
    }

    static bool Shows(BS_SLOTGATCHA_TABLE outcome, SpinKind kind)
    {
        // A reel at 0 or less isn't whole: 3, 0, 5 is a HalfLine and can't be Plain.
        bool isWhole = outcome is { Slotreel_Result1: > 0, Slotreel_Result2: > 0, Slotreel_Result3: > 0 };
        return kind switch
        {
            SpinKind.Plain => outcome is { Tree_Id: SLOT_TREE_TYPE.BASIC, Effect_On: 0 } && isWhole,
            SpinKind.HalfLine => !isWhole,
            SpinKind.Omen => outcome.Effect_On > 0,
            SpinKind.Big => outcome.Tree_Id == SLOT_TREE_TYPE.BIGWIN,
            SpinKind.Mega => outcome.Tree_Id == SLOT_TREE_TYPE.MEGAWIN,
            SpinKind.Ultra => outcome.Tree_Id == SLOT_TREE_TYPE.ULTRAWIN,
            _ => outcome.Tree_Id == SLOT_TREE_TYPE.JACKPOT,
        };
    }
}
