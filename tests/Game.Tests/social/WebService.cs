using System.Net;
using System.Text;
using Felthaven.Game.Tests.Ui.Pictures;

namespace Felthaven.Game.Tests.Social;

/// <summary>A request to a <see cref="WebService"/>.</summary>
sealed record Heard(string Path, string Permission, byte[] Body);

/// <summary>
/// Stands in for another company's web service, and records all requests. Each answer also names the address for the next request.
/// </summary>
sealed class WebService : IDisposable
{
    readonly HttpListener listener = new();
    readonly Func<Heard, (int Status, string Text)> answer;

    public WebService(Func<Heard, (int Status, string Text)> answer)
    {
        this.answer = answer;
        Address = WebFolder.Open(listener).TrimEnd('/');
        _ = Listen();
    }

    public string Address { get; }

    public List<Heard> Heard { get; } = [];

    /// <summary>Runs frames until a condition holds. It allows much time, since a busy machine may answer late.</summary>
    public static void Until(Func<bool> isSo)
    {
        for (int tries = 0; tries < 6000 && !isSo(); tries++)
        {
            Thread.Sleep(10);
            Stage.RunFrame(0.02);
        }

        Assert.True(isSo());
    }

    public void Dispose() => listener.Close();

    async Task Listen()
    {
        while (listener.IsListening)
        {
            HttpListenerContext visit = await listener.GetContextAsync();
            using MemoryStream body = new();
            await visit.Request.InputStream.CopyToAsync(body);
            Heard.Add(new(visit.Request.Url!.AbsolutePath, visit.Request.Headers["Authorization"] ?? "", body.ToArray()));
            (visit.Response.StatusCode, string text) = answer(Heard[^1]);
            visit.Response.Headers["Location"] = $"{Address}/film";
            await visit.Response.OutputStream.WriteAsync(Encoding.UTF8.GetBytes(text));
            visit.Response.Close();
        }
    }
}
