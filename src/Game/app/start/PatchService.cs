using System.Globalization;
using System.Text.Json;
using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.App.Start;

/// <summary>Tells which tables and texts the server has for this version of the game.</summary>
static class PatchService
{
    /// <summary>Checksum of the current ones; null when nobody could say.</summary>
    public static async Task<uint?> AskChecksum()
    {
        if (ServerRoad.Current is not { } road) return null;
        string kind = PlayerSetting.ServerType == PlayerSetting.ServerTypes.Live ? "" : "-test";
        string path = $"/billiard/gameinfo{kind}/fileInfo.{PlayerSetting.MajorVersion}.{PlayerSetting.MinorVersion}.php";
        WebAnswer answer = await road.Fetch(path).ConfigureAwait(false);
        return answer.Good ? ReadChecksum(answer.Text) : null;
    }

    static uint? ReadChecksum(string text)
    {
        try
        {
            using JsonDocument info = JsonDocument.Parse(text);
            return uint.TryParse(info.RootElement.GetProperty("crc").ToString(), CultureInfo.InvariantCulture, out uint checksum) ? checksum : null;
        }
        catch (Exception problem) when (problem is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            return null;
        }
    }
}
