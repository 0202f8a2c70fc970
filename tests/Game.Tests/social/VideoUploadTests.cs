/*
 * Sends a generated file to a local WebService in two ways and compares what arrives with the
 * file. VideoSite sends a description first and then the whole video, while VideoPost sends the
 * pieces that the service's offsets ask for. Answers arrive while frames run, so the tests wait
 * with WebService.Until for a result before they read the recorded requests. A last test checks
 * the size of a saved thumbnail.
 */
using System.Text;
using Felthaven.Game.Social.Videos;
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Social;

/// <summary>Uploads of a made-up file to a web service on this machine.</summary>
public sealed class VideoUploadTests : StateTest
{
    const int Length = 2500;

    /// <summary>
    /// The name is new for each test, so tests don't overwrite one another's file. It is also
    /// looked for in the uploaded pieces.
    /// </summary>
    readonly string video = Path.Combine(Path.GetTempPath(), $"felthaven-{Guid.NewGuid():N}.mp4");

    public VideoUploadTests()
    {
        // The cast keeps the lowest eight bits, so the bytes repeat after 255. The piece at 1000
        // starts with 232, which tells it from the first one, starting with 0.
        File.WriteAllBytes(video, [.. Enumerable.Range(0, Length).Select(static place => (byte)place)]);
        Account.nickName = "Łucja";
    }

    [Fact]
    public void Without_a_machine_that_signs_in_nothing_is_uploaded()
    {
        UploadResult? result = null;
        VideoSite.Instant.Upload(0, answer => result = answer);
        Assert.Equal(UploadResult.Cancelled, result);
    }

    /// <summary>
    /// The status applies to paths under "/upload", where the description goes. The answer's
    /// Location header then leads to "/film", which always gets 200 and the id "v1".
    /// </summary>
    [Theory]
    [InlineData(200, "", UploadResult.Uploaded)]
    [InlineData(401, "youtubeSignupRequired", UploadResult.NeedsChannel)]
    [InlineData(403, "quota", UploadResult.Failed)]
    public void The_video_site_gets_the_description_before_the_video(int status, string answer, UploadResult expected)
    {
        using WebService site = new(request =>
            request.Path.StartsWith("/upload", StringComparison.Ordinal) ? (status, answer) : (200, """{ "id": "v1" }"""));
        Stage.Host = new VideoHost();
        VideoRecorder.RecordedVideo = video;
        VideoSite.Instant.Address = site.Address;
        UploadResult? result = null;
        VideoSite.Instant.Upload(0, answer => result = answer);
        // The sign-in result comes as a message, and its token must return in the Authorization
        // header of all requests.
        ZVRAndroidManager.Instance.Object.Send("ZVRAndroid_GoogleOauthToken", "token");
        WebService.Until(() => result != null);
        Assert.Equal(expected, result);
        // The first letter of the nickname isn't ASCII, so it shows that the description's JSON
        // arrives with the letter escaped.
        Assert.Contains("\\u0141ucja:", Encoding.UTF8.GetString(site.Heard[0].Body));
        Assert.All(site.Heard, static request => Assert.Equal("Bearer token", request.Permission));
        // After a refused description no second request is expected, so there is no video to
        // compare.
        if (expected != UploadResult.Uploaded) return;
        Assert.Equal(File.ReadAllBytes(video), site.Heard[1].Body);
        Assert.EndsWith("/watch?v=v1", VideoSite.Instant.WatchLink);
    }

    [Fact]
    public void A_video_is_uploaded_piece_by_piece_and_a_lost_piece_is_sent_again()
    {
        string[] answers =
        [
            """{ "upload_session_id": "s", "start_offset": "0", "end_offset": "1000" }""", "",
            """{ "start_offset": "1000", "end_offset": "2500" }""",
            """{ "start_offset": "2500", "end_offset": "2500" }""", """{ "success": true }""",
        ];
        // The status is worked out before the index moves on, so both parts of the tuple use the
        // same answer. The empty text becomes a 500, the lost piece. There are answers for exactly
        // five requests.
        int asked = 0;
        using WebService network = new(_ => (answers[asked] == "" ? 500 : 200, answers[asked++]));
        FacebookPlatform.Instant.Network = new Open();
        VideoRecorder.RecordedVideo = video;
        VideoPost.Instant.Address = network.Address;
        SocialAnswer? done = null;
        VideoPost.Instant.PostVideo(answer => done = answer);
        Accept();
        // Two questions have to be accepted before the post is done. The second depends on the
        // network's answers, so frames run until a popup is there.
        WebService.Until(() => BackButtonManager.Instant.GlobalPopups.Count > 0);
        Accept();
        WebService.Until(() => done != null);
        // Latin-1 turns each byte into one character, so pieces of the binary file can be searched
        // for as text. UTF-8 would not keep them intact.
        string[] said = [.. network.Heard.Select(static request => Encoding.Latin1.GetString(request.Body))];
        Assert.Equal(5, said.Length);
        Assert.Contains($"file_size={Length}", said[0]);
        byte[] file = File.ReadAllBytes(video);
        // Requests 1 and 2 carry the same first 1000 bytes under the same piece number 0, since
        // the first try was lost. Request 3 carries the remaining 1500 bytes as piece 1.
        foreach ((int request, Range part, int piece) in new[] { (1, ..1000, 0), (2, ..1000, 0), (3, 1000.., 1) })
        {
            Assert.Contains(Encoding.Latin1.GetString(file[part]), said[request]);
            Assert.Contains($"{Path.GetFileName(video)}{piece}", said[request]);
        }

        Assert.Contains("upload_phase=finish", said[4]);
    }

    [Fact]
    public void A_small_picture_of_the_game_lies_beside_the_videos()
    {
        Stage.Capture = static () => new Texture(160, 90);
        VideoRecorder.TakeThumbnail("shot.png", 0.5f);
        Run(0.1);
        Texture kept = Texture.Load(Path.Combine(DataFolder, "Thumbnail", "shot.png"))!;
        Assert.Equal((80, 45), (kept.Width, kept.Height));
    }

    static void Accept()
    {
        // Frames run before the click so that the popup can open, and after it so that its effects
        // can start.
        Run(0.1);
        MenuButton accept = BackButtonManager.Instant.GlobalPopups[^1].AcceptButton;
        Pointer.Press(accept, false);
        Pointer.Click(accept);
        Run(0.1);
    }

    sealed class Open : SocialNetwork
    {
        public override bool MayPublish => true;
    }
}
