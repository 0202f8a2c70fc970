using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Social.Videos;

/// <summary>What has become of an upload.</summary>
public enum UploadResult
{
    Uploaded,
    Failed,

    /// <summary>The player has an account at the video site, but no place for videos there.</summary>
    NeedsChannel,
    Cancelled,
}

/// <summary>
/// Brings the video of a saved shot to a video site: first what it is about, then the file. The machine's own side signs the player in there;
/// a desktop can't, and an upload is cancelled before it begins.
/// </summary>
public sealed class VideoSite : ScriptSingleton<VideoSite>
{
    const string SignIn = "GetGoogleOauthOrToken";

    Action<UploadResult>? told;
    int record;

    /// <summary>Where it lies in the web.</summary>
    public string Address { get; set; } = PlayerSetting.Shared.Service("video site");

    /// <summary>By which the site knows the last video; empty before the first.</summary>
    public string VideoId { get; private set; } = "";

    /// <summary>Leads others to the last video.</summary>
    public string WatchLink => $"{Address}/watch?v={VideoId}";

    static string Nickname => NetData.Instant.AccountProfile.account.nickName;

    static string About => Say.AShotByInFelthaven(Nickname);

    /// <summary>The links lead to this shot's video from now on. False where the site has none.</summary>
    public bool Choose(int shot)
    {
        record = shot;
        // Records say "null" before their first video.
        VideoId = ShotRecordManager.Instant.GetShotRecordRootNode(shot)?["record_vid"].Text is { Length: > 0 } video and not "null" ? video : "";
        return VideoId != "";
    }

    /// <param name="shot">Place among the saved shots, which remembers its video.</param>
    /// <param name="then">Hears how it went.</param>
    public void Upload(int shot, Action<UploadResult> then)
    {
        (record, told) = (shot, then);
        if (Stage.Host.Can(SignIn)) Stage.Host.Call(SignIn);
        else Tell(UploadResult.Cancelled);
    }

    /// <summary>The player is signed in there.</summary>
    /// <param name="token">Allows to upload in his name.</param>
    public void GoOn(string token)
    {
        if (token == "") GiveUp(Say.PleaseSignInToTheVideo);
        else if (!File.Exists(VideoRecorder.RecordedVideo)) GiveUp(Say.TheVideoFileIsMissing);
        else NetData.Instant.Run(Upload(new FileInfo(VideoRecorder.RecordedVideo), token));
    }

    public void Cancel() => Tell(UploadResult.Cancelled);

    /// <summary>Shows a link to the last video on the player's own page.</summary>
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
                HttpMethod.Post, target, film, new Dictionary<string, string> { ["Authorization"] = $"Bearer {token}" }, longest: TimeSpan.FromHours(1));
            yield return Wait.For(sent);
            if (sent.Result.Status == 200 && Remember(sent.Result.Text)) result = UploadResult.Uploaded;
        }
        else if (begun.Result.Text.Contains("youtubeSignupRequired", StringComparison.Ordinal))
        {
            result = UploadResult.NeedsChannel;
        }

        PopupManager.Instant.HideLoadingScreen();
        Tell(result);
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

    /// <summary>False where the site doesn't say how the video can be found.</summary>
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
        Tell(UploadResult.Failed);
    }

    void Tell(UploadResult result)
    {
        Action<UploadResult>? hearer = told;
        told = null;
        hearer?.Invoke(result);
    }
}
