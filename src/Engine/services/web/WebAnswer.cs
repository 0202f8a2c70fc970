using System.Text;

namespace Felthaven.Engine.Services.Web;

/// <summary>What came back. Failures are told here, never thrown.</summary>
public sealed class WebAnswer
{
    /// <summary>The server's number, such as 200 or 404; 0 when no answer came.</summary>
    public int Status { get; init; }

    public byte[] Bytes { get; init; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Names don't mind capitals.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Empty when all went well.</summary>
    public string Error { get; init; } = "";

    public bool Good => Error == "";
}
