using System.Globalization;

namespace Felthaven.Game.Social.Videos;

/// <summary>
/// Videos of the player's shots. The game can't record any itself, so there is one only if <see cref="RecordedVideo"/> is set from outside.
/// </summary>
public static class VideoRecorder
{
    static VideoRecorder() => Stage.Ended += static () => RecordedVideo = "";

    /// <summary>Path of the video's file; empty for none.</summary>
    public static string RecordedVideo { get; set; } = "";

    /// <summary>Copies the video to the folder of the player's own videos.</summary>
    /// <param name="then">Called once the copy is complete.</param>
    public static void CopyToVideo(Action then)
    {
        string folder = Stage.Host.AskText("GetMoviesPath");
        if (RecordedVideo == "" || !Directory.Exists(folder)) return;
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
        string copy = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"Felthaven_{Clock.Wall:yyyyMMddHHmm}.mp4"));
        string from = RecordedVideo;
        NetData.Instant.Run(Copy(from, copy, then));
    }

    /// <summary>Saves the current picture of the game in the folder of thumbnails.</summary>
    /// <param name="thumbnailName">Name of the file.</param>
    /// <param name="aspectRatio">Size of the thumbnail as a share of the screen's.</param>
    public static void TakeThumbnail(string thumbnailName, float aspectRatio) => NetData.Instant.Run(Take(thumbnailName, aspectRatio));

    static IEnumerator<Wait> Take(string name, float share)
    {
        yield return Wait.EndOfFrame;
        if (Stage.Capture() is not { } seen) yield break;
        string folder = Path.Combine(Configuration.GetWritablePath(), "Thumbnail");
        yield return Wait.For(Stage.RunInBackground(() =>
        {
            Directory.CreateDirectory(folder);
            seen.Scaled(share, mipmaps: true).SavePng(Path.Combine(folder, name));
            return true;
        }));
    }

    static IEnumerator<Wait> Copy(string from, string to, Action then)
    {
        Task<string> copied = Stage.RunInBackground(() =>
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
