using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Hud;

/// <summary>Fetches the players' own pictures.</summary>
static class PictureLink
{
    /// <summary>Moving pictures are never asked for. Without a picture nobody is called.</summary>
    public static IEnumerator<Wait> Load(string url, Action<Texture> arrived)
    {
        if (url.EndsWith("gif", StringComparison.OrdinalIgnoreCase))
        {
            yield return Wait.Frame;
            yield break;
        }

        Task<WebAnswer> answer = Stage.Web.Get(url);
        yield return Wait.For(answer);
        if (answer.Result.Good && Texture.Decode(answer.Result.Bytes, mipmaps: true) is { } picture) arrived(picture);
    }
}
