using System.Text;
using System.Text.Json;
using Felthaven.Core.Data;

namespace Felthaven.Server.Web;

/// <summary>Serves the data patch, with faults if a developer orders some.</summary>
sealed class Patch(byte[] built)
{
    const string FileName = "gamedata.zip";

    /// <summary>Clients nearly always use the same address. Without a limit, made-up requests could name any number, and fill the memory.</summary>
    const int MostAddresses = 8;

    readonly Lock gate = new();

    /// <summary>Patch files by the address at which clients reach the server.</summary>
    readonly Dictionary<string, byte[]> archives = [];
    int failures;
    int changes;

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
            changes++;
            archives.Clear();
        }
    }

    public Page Find(string path, GameServer server, string address)
    {
        if (failures > 0)
        {
            failures--;
            return Page.Broken;
        }

        string version = server.Settings.Version.ToString(2);
        byte[] file = Archive(server, address);
        if (path == "/billiard/" + FileName) return new(200, "application/zip", file);
        return path == $"/billiard/gameinfo/fileInfo.{version}.php" || path == $"/billiard/gameinfo-test/fileInfo.{version}.php"
            ? new(200, "application/json", Describe(file, address))
            : Page.Missing;
    }

    byte[] Describe(byte[] file, string address) => JsonSerializer.SerializeToUtf8Bytes(new Dictionary<string, object>
    {
        ["crc"] = DataPatch.Checksum(file) + (HasWrongChecksum ? 1u : 0u),
        ["server"] = address + "/billiard",
        ["filename"] = FileName,
        ["dialect"] = IsForeign ? "" : Dialect.Own,
    });

    /// <summary>The patch file for clients that use this address: its links to pictures have to lead there, too.</summary>
    byte[] Archive(GameServer server, string address)
    {
        lock (gate)
        {
            if (archives.TryGetValue(address, out byte[]? known)) return known;
            if (archives.Count == MostAddresses) archives.Clear();
            string usual = server.Settings.Pictures, pictures = address + Website.PicturePath;
            return archives[address] = changes == 0 && pictures == usual
                ? built : DataPatch.Write(DataPatch.Read(built).Select(file => file.Name == "BPConfig" ? Adapt(file, usual, pictures) : file));
        }
    }

    TextAsset Adapt(TextAsset parameters, string usual, string pictures) => new(
        parameters.Name,
        Encoding.UTF8.GetBytes(parameters.Text.Replace(usual, pictures) + string.Concat(Enumerable.Repeat("\r\n", changes))));
}
