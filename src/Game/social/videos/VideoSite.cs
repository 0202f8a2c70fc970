using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Social.Videos;

public enum UploadResult
{
    Uploaded,
    Failed,

    /// <summary>The player has an account at the video site, but no place for videos there.</summary>
    NeedsChannel,
    Cancelled,
}

/// <summary>
/// Uploads the video of a saved shot to a video site: first title and description, then the file. The device has to sign the player in to
/// the site. A desktop can't, so there each upload is cancelled before it begins.
/// </summary>
public sealed class VideoSite : ScriptSingleton<VideoSite>
{
    const string SignIn = "GetGoogleOauthOrToken";

    Action<UploadResult>? finished;
    int record;

    public string Address { get; set; } = PlayerSetting.Shared.Service("video site");

    /// <summary>The site's id of the last video that was uploaded or chosen; empty for none.</summary>
    public string VideoId { get; private set; } = "";

    /// <summary>Address at which others can watch the video.</summary>
    public string WatchLink => $"{Address}/watch?v={VideoId}";

    static string Nickname => NetData.Instant.AccountProfile.account.nickName;

    static string About => Say.AShotByInFelthaven(Nickname);

    /// <summary>Makes the links lead to this shot's video. False if it has none on the site.</summary>
    public bool Choose(int shot)
    {
        record = shot;
        // Records of shots without a video have the text "null".
        VideoId = ShotRecordManager.Instant.GetShotRecordRootNode(shot)?["record_vid"].Text is { Length: > 0 } video and not "null"
            ? video
            : "";
        return VideoId != "";
    }

    /// <param name="shot">Index of the saved shot, whose record then keeps the video's id.</param>
    /// <param name="then">Called with the result.</param>
    public void Upload(int shot, Action<UploadResult> then)
    {
        (record, finished) = (shot, then);
        if (Stage.Host.Can(SignIn)) Stage.Host.Call(SignIn);
        else Finish(UploadResult.Cancelled);
    }

    /// <summary>Called after the player's sign-in to the site: begins the upload.</summary>
    /// <param name="token">Permits uploads in the player's name; empty if the sign-in failed.</param>
    public void GoOn(string token)
    {
        if (token == "") GiveUp(Say.PleaseSignInToTheVideo);
        else if (!File.Exists(VideoRecorder.RecordedVideo)) GiveUp(Say.TheVideoFileIsMissing);
        else NetData.Instant.Run(Upload(new FileInfo(VideoRecorder.RecordedVideo), token));
    }

    public void Cancel() => Finish(UploadResult.Cancelled);

    /// <summary>Posts a link to the video on the player's own page in the social network.</summary>
    public void Share(Action<SocialAnswer> then)
    {
        FacebookPlatform platform = FacebookPlatform.Instant;
        platform.Network.Share(platform.MyInfo.userId, new SharedLink(WatchLink, Title, "Youtube", About), then);
    }

    string Title => $"{Nickname}:{ShotRecordManager.Instant.GetShotRecordRootNode(record)?["record_name"].Text}";

    IEnumerator<Wait> Upload(FileInfo video, string token)
    {
        Dictionary<string, string> headers = new()
        {
            ["Authorization"] = $"Bearer {token}",
            ["X-Upload-Content-Length"] = $"{video.Length}",
            ["X-Upload-Content-Type"] = "video/*",
        };
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
        Task<WebAnswer> begun = Stage.Web.Send(
            HttpMethod.Post,
            $"{Address}/upload/youtube/v3/videos?uploadType=resumable&part=snippet,status,contentDetails",
            new StringContent(Describe(), Encoding.UTF8, "application/json"),
            headers);
        yield return Wait.For(begun);
        UploadResult result = UploadResult.Failed;
        if (begun.Result is { Status: 200 } place && place.Headers.TryGetValue("Location", out string? target))
        {
            StreamContent film = new(video.OpenRead());
            film.Headers.ContentType = new("video/*");
            Task<WebAnswer> sent = Stage.Web.Send(
                HttpMethod.Post, target, film,
                new Dictionary<string, string> { ["Authorization"] = $"Bearer {token}" },
                longest: TimeSpan.FromHours(1));
            yield return Wait.For(sent);
            if (sent.Result.Status == 200 && Remember(sent.Result.Text)) result = UploadResult.Uploaded;
        }
        else if (begun.Result.Text.Contains("youtubeSignupRequired", StringComparison.Ordinal))
        {
            result = UploadResult.NeedsChannel;
        }

        PopupManager.Instant.HideLoadingScreen();
        Finish(result);
    }

    string Describe() => new JsonObject
    {
        ["snippet"] = new JsonObject
        {
            ["title"] = Title,
            ["description"] = About,
            ["tags"] = new JsonArray([.. PAM.YoutubeHashTag]),
            ["categoryId"] = "20",
        },
        ["status"] = new JsonObject { ["privacyStatus"] = "public", ["embeddable"] = "True", ["license"] = "youtube" },
    }.ToJsonString();

    /// <summary>Stores the video's id from the site's answer. False if the answer has none.</summary>
    bool Remember(string answer)
    {
        try
        {
            if (JsonNode.Parse(answer)?["id"] is not { } id) return false;
            VideoId = $"{id}";
        }
        catch (Exception problem) when (problem is JsonException or InvalidOperationException)
        {
            return false;
        }

        ShotRecordManager.Instant.SetRecordVID(record, VideoId);
        return true;
    }

    void GiveUp(string why)
    {
        PopupManager.Instant.AddToastMsg(null, Texts.Get(why));
        Finish(UploadResult.Failed);
    }

    void Finish(UploadResult result)
    {
        Action<UploadResult>? callback = finished;
        finished = null;
        callback?.Invoke(result);
    }
}
