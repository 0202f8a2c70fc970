/*
 * Names kinds of files for building paths, such as Image in BS_CUE_PIECE.
 */
namespace Felthaven.Core.Data.Records;

public abstract partial class BS_DATA
{
    public enum FileTypes
    {
        LightMap = 0,
        Template = 1,
        Mp3 = 2,
        Wav = 3,
        Wave = 4,
        Image = 5,
        Bytes = 6,
    }
}
