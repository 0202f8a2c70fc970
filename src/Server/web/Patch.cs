using System.Text.Json;
using Felthaven.Core.Data;

namespace Felthaven.Server.Web;

/// <summary>Serves the data patch, with faults if a developer asks for some.</summary>
sealed class Patch(byte[] built)
{
    const string FileName = "gamedata.zip";

    readonly Lock gate = new();
    byte[] file = built;
    uint checksum = DataPatch.Checksum(built);
    int failures;

    /// <summary>Whether answers end after half of their contents.</summary>
    public bool IsCut { get; set; }

    public bool HasWrongChecksum { get; set; }

    /// <summary>Whether the patch seems to come from another build.</summary>
    public bool IsForeign { get; set; }

    /// <summary>Answers this many requests with an error.</summary>
    public void Fail(int times) => failures = times;

    /// <summary>From now on there is a newer patch with the same contents.</summary>
    public void Change()
    {
        lock (gate)
        {
            file = DataPatch.Write(
                DataPatch.Read(file).Select(static one => one.Name == "BPConfig" ? new(one.Name, [.. one.Bytes, .. "\r\n"u8]) : one));
            checksum = DataPatch.Checksum(file);
        }
    }

    /// <summary>
    /// All clients get the same file. Its links name this machine, but clients look for pictures at the server that they use.
    /// </summary>
    public Page Find(string path, GameServer server, string address)
    {
        lock (gate)
        {
            if (failures > 0)
            {
                failures--;
                return Page.Broken;
            }

            string version = server.Settings.Version.ToString(2);
            if (path == "/billiard/" + FileName) return new(200, "application/zip", file);
            return path == $"/billiard/gameinfo/fileInfo.{version}.php" || path == $"/billiard/gameinfo-test/fileInfo.{version}.php"
                ? new(200, "application/json", Describe(address))
                : Page.Missing;
        }
    }

    byte[] Describe(string address) => JsonSerializer.SerializeToUtf8Bytes(new Dictionary<string, object>
    {
        ["crc"] = checksum + (HasWrongChecksum ? 1u : 0u),
        ["server"] = address + "/billiard",
        ["filename"] = FileName,
        ["dialect"] = IsForeign ? "" : Dialect.Own,
    });
}
