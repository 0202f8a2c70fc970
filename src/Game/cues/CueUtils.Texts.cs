/*
 * Turns what the tables and the server hold about cues into what menus can show: textures, sprite
 * names, text keys and finished text. The rareness and stat methods return keys that the caller
 * still has to pass to Texts.Get, while CueName and CueInfoText return translated text. A value
 * that a switch doesn't list falls to its default branch instead of throwing.
 */
namespace Felthaven.Game.Cues;

/// <summary>Names and pictures of cues.</summary>
public static partial class CueUtils
{
    /// <summary>
    /// A null row, as for pieces whose grade isn't in the table, gives an empty name.
    /// </summary>
    public static string CueName(BS_CUE_EVOLUTION? row) => row == null ? "" : Texts.Get($"{row.Cue_Name}");

    public static Texture? CueTextureByEvolutionTable(BS_CUE_EVOLUTION? row) =>
        row == null ? null : AssetFiles.Instant.LoadAsset<Texture>($"GUI/UI_Table/UI_Cue/{row.Cue_File}.png");

    /// <summary>Key of the text that names the rareness.</summary>
    public static string CueRarenessText(int rareness) => (CueRareness)rareness switch
    {
        CueRareness.Good => Say.Rare,
        CueRareness.Rare => Say.Epic,
        CueRareness.Legend => Say.Legend,
        _ => Say.Common,
    };

    /// <summary>From 1 for a common cue to 4 for a legend.</summary>
    public static int CueRarenessMarks(int rareness) => (CueRareness)rareness switch
    {
        CueRareness.Good => 2,
        CueRareness.Rare => 3,
        CueRareness.Legend => 4,
        _ => 1,
    };

    /// <summary>Key of the text that names the stat.</summary>
    public static string CueSpecialityString(CueStat speciality) => speciality switch
    {
        CueStat.AIM => Say.AimStat,
        CueStat.SPIN => Say.SpinStat,
        CueStat.TIME => Say.TimeStat,
        _ => Say.PowerStat,
    };

    /// <summary>
    /// AIM has no line of its own and takes the default. UNDEFINED gives no sprite here, though
    /// CueSpecialityString names it as power.
    /// </summary>
    public static string CueSpecialitySprite(CueStat speciality) => speciality switch
    {
        CueStat.UNDEFINED => "",
        CueStat.POWER => UIDefine.PowerSpecialitySprite,
        CueStat.SPIN => UIDefine.SpinSpecialitySprite,
        CueStat.TIME => UIDefine.TimeSpecialitySprite,
        _ => UIDefine.AimSpecialitySprite,
    };

    /// <summary>"Strong in power + spin"</summary>
    public static string CueInfoText(ICueDataType cue)
    {
        const string StrongIn = Say.StrongIn, Everything = Say.Everything;
        // Reading stops at the first UNDEFINED, so a stat listed after one would be lost.
        CueStat[] strong = [.. cue.CueSpecialityType.TakeWhile(static stat => stat != CueStat.UNDEFINED)];
        // An empty list reads as strong in power; two stats are joined, as in "power + spin".
        string what = strong.Length switch
        {
            0 => Texts.Get(CueSpecialityString(CueStat.POWER)),
            UIDefine.CueStatCount => Texts.Get(Everything),
            _ => string.Join(" + ", strong.Select(static stat => Texts.Get(CueSpecialityString(stat)))),
        };
        return $"{Texts.Get(StrongIn)} {what}";
    }
}
