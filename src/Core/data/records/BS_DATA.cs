namespace Felthaven.Core.Data.Records;

/// <summary>
/// Root of all table records. A record names its fields once: every property with an <c>init</c> setter is stored, in the order of the
/// file, and an array has the length that it starts with. Reader, writer, lister and checks follow from that.
/// </summary>
public abstract partial class BS_DATA
{
    /// <summary>
    /// Called after a row is read, to compute what follows from its fields. If it throws a FormatException, the row is left out.
    /// </summary>
    protected internal virtual void Prepare()
    {
    }

    /// <summary>Path of a resource. Folders in table rows begin with a separator, which the path doesn't.</summary>
    public static string? CombinePath(string? folder, string? name, FileTypes type)
    {
        if (string.IsNullOrEmpty(folder) || string.IsNullOrEmpty(name))
            return null;
        var extension = type switch
        {
            FileTypes.LightMap => "exr",
            FileTypes.Template => "template",
            FileTypes.Mp3 => "mp3",
            FileTypes.Wav => "wav",
            FileTypes.Wave => "wave",
            FileTypes.Image => "png",
            FileTypes.Bytes => "bytes",
            _ => "",
        };
        return $"{folder.Replace('\\', '/')}/{name}.{extension}"[1..];
    }
}
