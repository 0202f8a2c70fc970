using System.Globalization;
using System.Text.Json;
using Felthaven.Engine.Services.Storage;
using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.App.Start;

/// <summary>Brings the tables and texts that the server has for this version of the game, and stores them for the next start.</summary>
static class PatchService
{
    /// <summary>Asks the server which data is current; null without a usable answer.</summary>
    public static async Task<PatchInfo?> Ask()
    {
        if (ServerAccess.Current is not { } server) return null;
        string kind = PlayerSetting.ServerType == PlayerSetting.ServerTypes.Live ? "" : "-test";
        string path = $"/billiard/gameinfo{kind}/fileInfo.{PlayerSetting.MajorVersion}.{PlayerSetting.MinorVersion}.php";
        WebAnswer answer = await server.Fetch(path).ConfigureAwait(false);
        return answer.Good ? Read(answer.Text) : null;
    }

    /// <summary>Returns the files of the stored archive if it is current, otherwise downloads a new one.</summary>
    /// <exception cref="InvalidDataException">The download failed, or isn't what the server has announced.</exception>
    /// <exception cref="IOException">The archive can't be saved.</exception>
    /// <exception cref="UnauthorizedAccessException">The archive can't be saved.</exception>
    public static async Task<List<TextAsset>> Bring(PatchInfo info)
    {
        // Each server has a file of its own, so that none can change another one's data. The game may have gone on to another server before
        // the download ends, so the file is chosen now.
        PlayerSetting server = PlayerSetting.Instant;
        string file = Path.Combine(Stage.Folders.Data, "Patch", server.IsRemote ? server.ServerName : DataPatch.StoredName);
        if (await Stage.RunInBackground(() => ReadStored(file, info.Checksum)).ConfigureAwait(false) is { } stored) return stored;
        WebAnswer answer = await ServerAccess.Current!.Fetch(info.Path).ConfigureAwait(false);
        if (!answer.Good) throw new InvalidDataException(answer.Error);
        return await Stage.RunInBackground(() => Store(file, answer.Bytes, info.Checksum)).ConfigureAwait(false);
    }

    static PatchInfo? Read(string text)
    {
        try
        {
            using JsonDocument info = JsonDocument.Parse(text);
            JsonElement root = info.RootElement;
            bool isForeign = !root.TryGetProperty("dialect", out JsonElement dialect) || !dialect.ValueEquals(Dialect.Own);
            // The archive comes from the same server, whatever server the address names: it must not lead into the player's own network.
            return uint.TryParse(root.GetProperty("crc").ToString(), CultureInfo.InvariantCulture, out uint checksum)
                && WebClient.IsWeb($"{root.GetProperty("server")}/{root.GetProperty("filename")}", out Uri? place)
                ? new(checksum, place.AbsolutePath, isForeign) : null;
        }
        catch (Exception problem) when (problem is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>Null if no archive is stored, or one with another checksum.</summary>
    static List<TextAsset>? ReadStored(string file, uint checksum)
    {
        try
        {
            byte[] archive = File.ReadAllBytes(file);
            return DataPatch.Checksum(archive) == checksum ? DataPatch.Read(archive) : null;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>The former archive stays until the new one has been read whole and written whole.</summary>
    static List<TextAsset> Store(string file, byte[] archive, uint checksum)
    {
        if (DataPatch.Checksum(archive) != checksum) throw new InvalidDataException("The data isn't what its checksum says.");
        List<TextAsset> files = DataPatch.Read(archive);
        SafeFile.Write(file, archive);
        return files;
    }
}
