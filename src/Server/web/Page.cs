/*
 * Carries status, type and body of an answer, and builds the header that Website sends before the
 * body.
 */
using System.Text;

namespace Felthaven.Server.Web;

/// <summary>An answer to an HTTP request.</summary>
sealed record Page(int Status, string Type, byte[] Body)
{
    public static Page Missing { get; } = new(404, "text/plain", "Not found"u8.ToArray());

    public static Page Fine { get; } = new(200, "text/plain", []);

    public static Page Gone { get; } = new(410, "text/plain", []);

    public static Page Broken { get; } = new(500, "text/plain", "Out of order"u8.ToArray());

    /// <summary>
    /// States the full length even when Website sends only half of the body, so a cut shows.
    /// </summary>
    public byte[] Head => Encoding.ASCII.GetBytes(
        $"HTTP/1.1 {Status} {(Status == 200 ? "OK" : "Error")}\r\nContent-Type: {Type}\r\nContent-Length: {Body.Length}\r\nConnection: close\r\n\r\n");
}
