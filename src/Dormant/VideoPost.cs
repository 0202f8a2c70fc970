// Dormant until the game can film shots, and there is a social network to post the videos to.
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Felthaven.Engine.Services.Web;
using Felthaven.Game.Social.Videos;

namespace Felthaven.Game.Dormant;

/// <summary>Posts a video in the social network, either as a file, which is uploaded in pieces, or as a link.</summary>
public sealed class VideoPost : ScriptSingleton<VideoPost>
{
    /// <summary>The social network's address for uploads.</summary>
    public string Address { get; set; } = PlayerSetting.Shared.Service("network videos");

    static FacebookPlatform Platform => FacebookPlatform.Instant;

    static PopupManager Popups => PopupManager.Instant;

    /// <param name="then">Called once the video has been uploaded.</param>
    public void PostVideo(Action<SocialAnswer> then) => Platform.WhenAllowed(() => Popups.AddMsgBoxOkCancel(
        () => Begin(then), null, Texts.Get(Say.PostThisVideoOnTheSocial), Texts.Get(Say.Post),
        Texts.Get(Say.CancelSharing), playEndAnimation: false, instantCallback: true));

    /// <summary>
    /// Shows no message box of its own before posting, and passes on the answer whatever it says,
    /// so the receiver has to look for an error itself.
    /// </summary>
    public static void PostVideoWithLink(Action<SocialAnswer> then) => Platform.WhenAllowed(() =>
    {
        Popups.AddLoadingScreen(blockInput: true);
        Platform.Network.Post(VideoSite.Instant.WatchLink, answer =>
        {
            Popups.HideLoadingScreen();
            then(answer);
        });
    });

    void Begin(Action<SocialAnswer> then)
    {
        string file = VideoRecorder.RecordedVideo;
        if (File.Exists(file)) NetData.Instant.Run(Send(file, then));
        else Popups.AddToastMsg(null, Texts.Get(file == "" ? Say.ThereIsNoVideoToUpload : Say.TheVideoFileIsMissing));
    }

    /// <summary>
    /// Uploads in three phases: start announces the size and brings a session id, transfer sends
    /// the pieces, and finish ends the session. then is called only if the last answer is done. The
    /// file stays open until the end.
    /// </summary>
    IEnumerator<Wait> Send(string file, Action<SocialAnswer> then)
    {
        using FileStream video = File.OpenRead(file);
        Popups.AddLoadingScreen(blockInput: true);
        Task<SocialAnswer> asked = Ask(Phase("start").Add("file_size", $"{video.Length}"));
        yield return Wait.For(asked);
        SocialAnswer wanted = asked.Result;
        string session = $"{wanted.Find("upload_session_id")}";
        // The network names the next piece in its answers. wanted only changes after a success, so
        // a new try sends the same bytes, with the same number in the file name.
        for (int piece = 0; Piece(video, wanted) is { } bytes;)
        {
            WebForm form = Phase("transfer").Add("start_offset", $"{wanted.Find("start_offset")}").Add("upload_session_id", session);
            asked = Ask(form.Add("video_file_chunk", bytes, $"{Path.GetFileName(file)}{piece}"));
            yield return Wait.For(asked);
            if (asked.Result.IsDone)
            {
                wanted = asked.Result;
                piece++;
                continue;
            }

            // Stays null until the player has pressed a button, which the wait below checks. The
            // loading screen is already hidden by then, so cancelling can leave at once.
            bool? again = null;
            Popups.HideLoadingScreen();
            Popups.AddMsgBoxOkCancel(
                () => again = true, () => again = false, Texts.Get(Say.TheUploadHasStoppedGo), Texts.Get(Say.Ok),
                Texts.Get(Say.Cancel), playEndAnimation: false, instantCallback: true);
            yield return Wait.Until(() => again != null);
            if (again == false) yield break;
            Popups.AddLoadingScreen(blockInput: true);
        }

        // Skipped if the start failed. asked then still holds that answer, and its error is shown
        // below.
        if (wanted.IsDone)
        {
            asked = Ask(Phase("finish").Add("upload_session_id", session));
            yield return Wait.For(asked);
        }

        Popups.HideLoadingScreen();
        if (asked.Result.IsDone) then(asked.Result);
        else Popups.AddMsgBoxOk(null, asked.Result.Error, Texts.Get(Say.Ok), playEndAnimation: false, instantCallback: true);
    }

    static WebForm Phase(string name) => new WebForm().Add("upload_phase", name).Add("access_token", Platform.MyInfo.accessToken);

    /// <summary>The piece that the network asks for next; null once it has all.</summary>
    static byte[]? Piece(FileStream video, SocialAnswer wanted)
    {
        // The end is exclusive and cut to the file's length, or ReadExactly would throw: 100 to
        // 250 in a file of 200 bytes gives the 100 bytes from 100 to 199.
        long from = Number("start_offset"), to = Math.Min(Number("end_offset"), video.Length);
        // Equal offsets mean that nothing is left. If both are missing or unreadable, they count
        // as 0 and end up here, too.
        if (from < 0 || from >= to) return null;
        byte[] piece = new byte[to - from];
        video.Position = from;
        video.ReadExactly(piece);
        return piece;

        long Number(string name) => long.TryParse($"{wanted.Find(name)}", CultureInfo.InvariantCulture, out long number) ? number : 0;
    }

    async Task<SocialAnswer> Ask(WebForm form)
    {
        // What follows may run on another thread, so it only builds the answer; popups are left to
        // Send.
        WebAnswer answer = await Stage.Web.Post(Address, form).ConfigureAwait(false);
        try
        {
            // The text is only parsed if the request went well. If it isn't JSON, the caller gets
            // an answer with an error instead of an exception.
            return new SocialAnswer { Error = answer.Error, Data = answer.Good ? JsonNode.Parse(answer.Text) : null };
        }
        catch (JsonException problem)
        {
            return new SocialAnswer { Error = problem.Message };
        }
    }
}
