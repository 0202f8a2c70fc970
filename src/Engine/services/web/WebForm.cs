/*
 * Gathers fields and files, each Add returning the form for chaining, until WebClient.Post calls
 * ToContent for the HTTP body.
 */
namespace Felthaven.Engine.Services.Web;

/// <summary>What is sent to a web server: named fields, and files or pictures as bytes.</summary>
public sealed class WebForm
{
    readonly List<(string Name, string Value)> fields = [];
    readonly List<(string Name, byte[] Bytes, string FileName, string Kind)> parts = [];

    public WebForm Add(string name, string value)
    {
        fields.Add((name, value));
        return this;
    }

    public WebForm Add(string name, byte[] bytes, string fileName, string kind = "application/octet-stream")
    {
        // The array is kept, not copied, so it must stay unchanged until the request is sent.
        parts.Add((name, bytes, fileName, kind));
        return this;
    }

    internal HttpContent ToContent()
    {
        // Fields alone go url-encoded; a single file makes the whole body multipart, fields
        // included.
        if (parts.Count == 0)
        {
            return new FormUrlEncodedContent(fields.Select(static field => KeyValuePair.Create(field.Name, field.Value)));
        }

        MultipartFormDataContent content = [];
        foreach ((string name, string value) in fields) content.Add(new StringContent(value), name);
        foreach ((string name, byte[] bytes, string fileName, string kind) in parts)
        {
            ByteArrayContent part = new(bytes);
            // Takes a bare type such as image/png; malformed text throws here.
            part.Headers.ContentType = new(kind);
            content.Add(part, name, fileName);
        }

        return content;
    }
}
