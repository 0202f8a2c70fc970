namespace Felthaven.Core.Data.Records;

/// <summary>
/// Root of all table records. A record names its fields once: every property with an <c>init</c> setter is stored, in the order of the
/// file, and an array has the length that it starts with. Reader, writer, lister and checks follow from that.
/// </summary>
public abstract partial class BS_DATA
{
    /// <summary>Works out what needs the whole row. An error drops the row.</summary>
    protected internal virtual void Prepare()
    {
    }

    /// <summary>Path of a resource; the folder of a table row begins with a separator, the path does not.</summary>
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
