using System.Globalization;

namespace Felthaven.Game.Social.Videos;

/// <summary>What would film the player's shots. No desktop game gets one, so there is a video only where somebody lays one down.</summary>
public static class VideoRecorder
{
    static VideoRecorder() => Stage.Ended += static () => RecordedVideo = "";

    /// <summary>The file; empty for none.</summary>
    public static string RecordedVideo { get; set; } = "";

    /// <summary>Puts the video beside the player's own ones.</summary>
    /// <param name="then">Runs once it lies there.</param>
    public static void CopyToVideo(Action then)
    {
        string folder = Stage.Host.AskText("GetMoviesPath");
        if (RecordedVideo == "" || !Directory.Exists(folder)) return;
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
        string copy = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"Felthaven_{Clock.Wall:yyyyMMddHHmm}.mp4"));
        string from = RecordedVideo;
        NetData.Instant.Run(Copy(from, copy, then));
    }

    /// <summary>Writes the game's picture into the folder of thumbnails.</summary>
    /// <param name="thumbnailName">Of the file.</param>
    /// <param name="aspectRatio">How large it is, compared with the screen.</param>
    public static void TakeThumbnail(string thumbnailName, float aspectRatio) => NetData.Instant.Run(Take(thumbnailName, aspectRatio));

    static IEnumerator<Wait> Take(string name, float share)
    {
        yield return Wait.EndOfFrame;
        if (Stage.Capture() is not { } seen) yield break;
        string folder = Path.Combine(Configuration.GetWritablePath(), "Thumbnail");
        yield return Wait.For(Stage.Aside(() =>
        {
            Directory.CreateDirectory(folder);
            seen.Scaled(share, mipmaps: true).SavePng(Path.Combine(folder, name));
            return true;
        }));
    }

    static IEnumerator<Wait> Copy(string from, string to, Action then)
    {
        Task<string> copied = Stage.Aside(() =>
        {
            try
            {
                File.Copy(from, to, overwrite: true);
                return "";
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                return problem.Message;
            }
        });
        yield return Wait.For(copied);
        PopupManager.Instant.HideLoadingScreen();
        if (copied.Result != "")
        {
            LogFile.Write($"The video can't be copied: {copied.Result}");
            yield break;
        }

        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheVideoHasBeenSaved));
        then();
    }
}
