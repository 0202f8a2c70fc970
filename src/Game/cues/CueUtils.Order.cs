namespace Felthaven.Game.Cues;

/// <summary>Whether a cue can be raised or made of pieces, and the order in which cues are listed.</summary>
public static partial class CueUtils
{
    /// <summary>Whether the player has enough chips for the cue's next level.</summary>
    public static bool CueLvlUpCheck(CueData cue) =>
        cue is { Permanent: true, MaxExp: > 0 } && ExperienceOfChips() >= cue.MaxExp - cue.CurrExp;

    /// <summary>Whether some pieces make a whole cue.</summary>
    public static bool CuePieceCreatableCheck() => CueModel.MyCuePiecesSerial.Values.Any(static pieces => pieces.IsReady);

    /// <summary>A name for lists that sort by letters: the cue in use comes first, then the highest grade, rareness and level.</summary>
    public static string CueOrderSort(CueData cue) => cue.EvolutionTable == null ? "0"
        : $"{(CueModel.IsMyEquippedCue(cue.Serial) ? "0" : "")}{10 - cue.Grade}{10 - cue.Rareness}{100 - cue.CurrLvl}{cue.Index}";

    static long ExperienceOfChips() => UIDefine.CueUpgradeMaterialIndex.Sum(
        static chip => InventoryModel.MyMaterialsIndex.TryGetValue(chip, out MaterialData? held) ? (long)held.Count * held.Param1 : 0);
}
