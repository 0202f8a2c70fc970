using System.Globalization;
using System.Runtime.CompilerServices;
using Felthaven.Engine.Services.Storage;
using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Ui.Pictures;

/// <summary>Pictures by their links, such as players' portraits. Each is downloaded once, and then kept until the program ends.</summary>
public sealed class PictureStore
{
    const float BetweenTries = 0.5f;

    /// <summary>In bytes. Even a camera's photo is smaller.</summary>
    const int LargestFile = 16 << 20;

    readonly Dictionary<string, Texture> cachedImages = [];

    /// <summary>Pictures that are still loading, each with the callbacks that wait for it: twenty rows may show the same face.</summary>
    readonly Dictionary<string, Action<Texture>> coming = [];

    readonly ConditionalWeakTable<Widget, string> wanted = [];

    /// <summary>
    /// Whether a widget still wants this picture. Lists reuse their cards while they scroll, so the widget may show another player by now.
    /// </summary>
    public bool IsWanted(Widget widget, string link) =>
        widget.IsAlive() && wanted.TryGetValue(widget, out string? latest) && latest == link;

    public void Want(Widget widget, string link) => wanted.AddOrUpdate(widget, link);

    public Texture? Find(string link) => cachedImages.GetValueOrDefault(link);

    /// <summary>False for GIFs, and for links that don't lead into a server's folder of pictures.</summary>
    public static bool CanLoad(string link) => PlaceOf(link) != null && !link.EndsWith("gif", StringComparison.OrdinalIgnoreCase);

    /// <param name="link">As the server sent it.</param>
    /// <param name="kept">Whether the picture is also saved on the disk, for later runs.</param>
    /// <param name="arrived">Called on a later frame, and only if there is a picture.</param>
    /// <param name="tries">How often to try the download before giving up.</param>
    public IEnumerator<Wait> Load(string link, bool kept, Action<Texture> arrived, int tries = 1)
    {
        if (coming.ContainsKey(link))
        {
            coming[link] += arrived;
            yield break;
        }

        coming[link] = arrived;
        string file = Path.Combine(Stage.Folders.Data, FileNameOf(link) + PlayerSetting.Instant.NameEnd);
        // Keeps to the server that sent the link, although the player may go on to another one between two tries.
        WebClient web = Stage.Web;
        Task<Texture?> stored = Stage.RunInBackground(() => kept ? Texture.Load(file, mipmaps: true) : null);
        yield return Wait.For(stored);
        Texture? picture = stored.Result;
        if (picture == null)
        {
            string place = PlaceOf(link)!;
            Task<WebAnswer> answer = web.Get(place, most: LargestFile);
            yield return Wait.For(answer);
            for (int left = tries - 1; left > 0 && !answer.Result.Good; left--)
            {
                yield return Wait.Seconds(BetweenTries);
                answer = web.Get(place, most: LargestFile);
                yield return Wait.For(answer);
            }

            Task<Texture?> decoded = Stage.RunInBackground(() =>
                answer.Result.Good ? Decode(answer.Result.Bytes, kept ? file : null) : null);
            yield return Wait.For(decoded);
            picture = decoded.Result;
        }

        coming.Remove(link, out Action<Texture>? waiting);
        if (picture == null) yield break;
        cachedImages.TryAdd(link, picture);
        waiting!(picture);
    }

    /// <summary>
    /// The picture's address on the current server, whatever server the link names: links also come from other players, in shots that they
    /// share, and must not lead anywhere else. Null if the link doesn't lead to a picture.
    /// </summary>
    static string? PlaceOf(string link)
    {
        const string Folder = "/pictures/";
        return Uri.TryCreate(link, UriKind.Absolute, out Uri? place) && place.AbsolutePath.StartsWith(Folder, StringComparison.Ordinal)
            ? PlayerSetting.Instant.Pictures + place.AbsolutePath[Folder.Length..] : null;
    }

    /// <summary>A hash of the link that is the same in every run, so that a saved picture is found again.</summary>
    public static string FileNameOf(string link)
    {
        int even = 5381, odd = 5381;
        for (int i = 0; i < link.Length; i += 2)
        {
            even = unchecked(even * 33) ^ link[i];
            if (i + 1 < link.Length) odd = unchecked(odd * 33) ^ link[i + 1];
        }

        return unchecked(even + odd * 1566083941).ToString(CultureInfo.InvariantCulture);
    }

    static Texture? Decode(byte[] bytes, string? file)
    {
        Texture? picture = Texture.Decode(bytes, mipmaps: true);
        if (picture == null || file == null) return picture;
        try
        {
            SafeFile.Write(file, bytes);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // The picture will be downloaded again next time.
            Stage.Log.Error($"Picture not kept: {problem.Message} {file}");
        }

        return picture;
    }
}
