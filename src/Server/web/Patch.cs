using System.Text;
using System.Text.Json;
using Felthaven.Core.Data;

namespace Felthaven.Server.Web;

/// <summary>The data patch, and how it can go wrong by order.</summary>
sealed class Patch(byte[] built)
{
    const string FileName = "gamedata.zip";

    readonly Lock gate = new();
    byte[]? archive;
    int failures;
    int changes;

    /// <summary>Bodies end in their middle.</summary>
    public bool IsCut { get; set; }

    public bool HasWrongChecksum { get; set; }

    /// <summary>The next requests are answered with an error.</summary>
    public void Fail(int times) => failures = times;

    /// <summary>From now on there is a newer patch with the same contents.</summary>
    public void Change()
    {
        lock (gate)
        {
            changes++;
            archive = null;
        }
    }

    public Page Find(string path, GameServer server)
    {
        if (failures > 0)
        {
            failures--;
            return Page.Broken;
        }

        string version = server.Settings.Version.ToString(2);
        byte[] file = Archive(server);
        if (path == "/billiard/" + FileName) return new(200, "application/zip", file);
        return path == $"/billiard/gameinfo/fileInfo.{version}.php" || path == $"/billiard/gameinfo-test/fileInfo.{version}.php"
            ? new(200, "application/json", Describe(file, server))
            : Page.Missing;
    }

    byte[] Describe(byte[] file, GameServer server) => JsonSerializer.SerializeToUtf8Bytes(new Dictionary<string, object>
    {
        ["crc"] = DataPatch.Checksum(file) + (HasWrongChecksum ? 1u : 0u),
        ["server"] = server.Address + "/billiard",
        ["filename"] = FileName,
    });

    /// <summary>The parameters hold links to pictures: they have to lead to this server, whatever its port is.</summary>
    byte[] Archive(GameServer server)
    {
        lock (gate)
        {
            if (archive != null) return archive;
            if (changes == 0 && server.Pictures == server.Settings.Pictures) return archive = built;
            return archive = DataPatch.Write(DataPatch.Read(built).Select(file => file.Name == "BPConfig" ? Adapt(file, server) : file));
        }
    }

    TextAsset Adapt(TextAsset parameters, GameServer server) => new(
        parameters.Name,
        Encoding.UTF8.GetBytes(parameters.Text.Replace(server.Settings.Pictures, server.Pictures) + string.Concat(Enumerable.Repeat("\r\n", changes))));
}
