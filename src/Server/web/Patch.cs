using System.Text;
using System.Text.Json;
using Felthaven.Core.Data;

namespace Felthaven.Server.Web;

/// <summary>The data patch, and how it can go wrong by order.</summary>
sealed class Patch(byte[] built)
{
    const string FileName = "gamedata.zip";

    /// <summary>Nearly always there is one; somebody may make up others.</summary>
    const int MostAddresses = 8;

    readonly Lock gate = new();

    /// <summary>By the address at which games find the server.</summary>
    readonly Dictionary<string, byte[]> archives = [];
    int failures;
    int changes;

    /// <summary>Bodies end in their middle.</summary>
    public bool IsCut { get; set; }

    public bool HasWrongChecksum { get; set; }

    /// <summary>It seems to come from another build.</summary>
    public bool IsForeign { get; set; }

    /// <summary>The next requests are answered with an error.</summary>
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

    /// <summary>The parameters hold links to pictures: they have to lead to this server, wherever the game has found it.</summary>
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
