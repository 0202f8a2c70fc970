namespace Felthaven.Game.Cues;

/// <summary>What the player could do with his cues and their pieces, and in what order he finds them.</summary>
public static partial class CueUtils
{
    /// <summary>Whether the chips at hand lead to the next level.</summary>
    public static bool CueLvlUpCheck(CueData cue) =>
        cue is { Permanent: true, MaxExp: > 0 } && ExperienceOfChips() >= cue.MaxExp - cue.CurrExp;

    /// <summary>Whether some pieces make a whole cue.</summary>
    public static bool CuePieceCreatableCheck() => CueModel.MyCuePiecesSerial.Values.Any(static pieces => pieces.IsReady);

    /// <summary>A name for lists that sort by letters: the cue in use, then grade, rareness and level from above.</summary>
    public static string CueOrderSort(CueData cue) => cue.EvolutionTable == null ? "0"
        : $"{(CueModel.IsMyEquippedCue(cue.Serial) ? "0" : "")}{10 - cue.Grade}{10 - cue.Rareness}{100 - cue.CurrLvl}{cue.Index}";

    static long ExperienceOfChips() => UIDefine.CueUpgradeMaterialIndex.Sum(
        static chip => InventoryModel.MyMaterialsIndex.TryGetValue(chip, out MaterialData? held) ? (long)held.Count * held.Param1 : 0);
}
