/*
 * Presses through the menus of saved shots and checks posting, saving to the gallery, filming and
 * deleting. The constructor fills the store with eight shots and OpenMenu brings them into
 * MyShotClipMenuModel, whose metaData holds the counts that the tests read. Answers of the game's
 * server are delivered by calling ReferenceManager's Receive methods, so a test decides when they
 * arrive. Board and Network take the place of the outside services and note what was posted.
 */
using Felthaven.Game.Social.Videos;
using Felthaven.Game.Tests.Social;
using Felthaven.Game.Tests.Ui.Menus;

namespace Felthaven.Game.Tests.Shots;

/// <summary>Saved shots whose videos are posted.</summary>
public sealed class ShotPostTests : LobbyTest
{
    const string OK = Say.Ok, Delete = Say.Delete, ReallyDelete = Say.DeleteThisShot,
        Watch = Say.Watch, NoRecorder = Say.VideosCantBeRecordedHere;
    const string Share = Say.ShareThisShot, NoVideo = Say.ThereIsNoVideo,
        PostedBefore = Say.YouHaveSharedThisShotAlready, Thanks = Say.ThankYouForSharing;
    const string Posted = Say.Posted, NeedsChannel = Say.YouNeedAChannelOnTheVideo;

    readonly Hand hand;

    /// <summary>
    /// The order matters: the lobby needs the set-up game and both menus, and the hand needs the
    /// running stage. The shots are replaced last before the tests begin, so every test starts with
    /// serial numbers 1 to 8.
    /// </summary>
    public ShotPostTests()
    {
        GameStart.SetUp();
        OpenLobby([.. new[] { "MyShotClipMenu", "MyShotClipSavePopup" }.Select(Make)]);
        Keep(8);
        hand = new Hand();
    }

    static MyShotClipMenuModel Model => MyShotClipMenuModel.Instant;

    static ShotRecordManager Records => ShotRecordManager.Instant;

    [Fact]
    public void A_post_counts_for_its_shot_when_the_server_knows_of_it()
    {
        Board board = new();
        Model.Cafe = board;
        OpenMenu();
        // The popup belongs to the fourth shot, at index 3, and the counts below are checked at
        // that index.
        ReferenceManager.ShowShotClipSavePopup(Model.metaData[3]);
        hand.Run(1);
        Press("Cafe", Share);
        // No video has been recorded yet, so agreeing to share leads to a message and nothing
        // reaches the board.
        Press(OK, NoVideo);
        Press(OK);
        Press("Gallery", NoVideo);
        Press(OK);
        Assert.Empty(board.Posted);

        // A desktop can't sign in to the video site, so the video itself is posted instead of a link.
        VideoRecorder.RecordedVideo = "shot.mp4";
        Press("Cafe", Share);
        Press(OK);
        Assert.Equal(["shot.mp4"], board.Posted);
        // The board has already accepted the video, but the count waits for the server's answer in
        // the next line.
        Assert.Equal(0, Model.metaData[3].naverCount);
        ReferenceManager.ReceiveShotClipShared(new rs_shot_clip_share());
        Assert.Equal([0, 0, 0, 1, 0, 0, 0, 0], Model.metaData.Select(static shot => shot.naverCount));
        hand.Until("thanks", () => hand.Sees(Thanks), 1);
        Press("Cafe", PostedBefore);
        Press(OK);

        // A video that can't be copied doesn't count as saved.
        Stage.Host = new VideoHost { Movies = DataFolder };
        // RecordedVideo is still the bare name "shot.mp4", for which no file has been written, so
        // copying fails and the count stays 0.
        Press("Gallery");
        Assert.Equal(0, Model.metaData[3].lacalSaveCount);
        VideoRecorder.RecordedVideo = Path.Combine(DataFolder, "shot.mp4");
        File.WriteAllBytes(VideoRecorder.RecordedVideo, new byte[100]);
        Press("Gallery");
        Assert.Equal(1, Model.metaData[3].lacalSaveCount);

        // If the shot is deleted meanwhile, there is nothing left to count.
        Records.RemoveShotRecord(3);
        ReferenceManager.ReceiveShotClipInfo();
        ReferenceManager.ReceiveShotClipShared(new rs_shot_clip_share());
        Assert.All(Model.metaData, static shot => Assert.Equal(0, shot.naverCount));
    }

    /// <summary>The video goes to the video site first. If that works, its link is posted, and otherwise the video itself.</summary>
    [Theory]
    [InlineData(200, Posted)]
    [InlineData(401, NeedsChannel)]
    public void The_social_network_gets_the_video_even_if_the_player_has_no_channel_at_the_video_site(int status, string last)
    {
        // The web service answers uploads with the status of the test row and other requests with
        // the id v1, from which the link below is made.
        const string Post = Say.PostThisVideoOnTheSocial, Accept = Say.Post;
        using WebService web = new(request =>
            request.Path.StartsWith("/upload", StringComparison.Ordinal) ? (status, "youtubeSignupRequired") : (200, """{ "id": "v1" }"""));
        PAM.ParseConfigText("MOVIE_FACEBOOK_SERVICE\t1");
        Stage.Host = new VideoHost();
        Network network = new();
        FacebookPlatform.Instant.Network = network;
        // Both the video site and the direct upload of videos use the same local service.
        VideoSite.Instant.Address = VideoPost.Instant.Address = web.Address;
        VideoRecorder.RecordedVideo = Path.Combine(DataFolder, "shot.mp4");
        File.WriteAllBytes(VideoRecorder.RecordedVideo, new byte[100]);
        OpenMenu();
        ReferenceManager.ShowShotClipSavePopup(Model.metaData[3]);
        hand.Run(1);
        Press("SocialNetwork", Share);
        Press(OK);
        // Delivers the sign-in token as a message to the manager's object; the upload to the video
        // site waits for it.
        ZVRAndroidManager.Instance.Object.Send("ZVRAndroid_GoogleOauthToken", "token");
        WebService.Until(() => hand.Sees(Post));
        Press(Accept);
        WebService.Until(() => hand.Sees(last));
        Press(OK);
        // With status 200 the link is posted. With 401 no link is, because the video itself is
        // uploaded to VideoPost.Address.
        Assert.Equal(status == 200 ? [$"{web.Address}/watch?v=v1"] : [], network.Links);
        ReferenceManager.ReceiveShotClipShared(new rs_shot_clip_share());
        // The shot counts as posted in both cases, once the server has answered.
        Assert.Equal(1, Model.metaData[3].facebookCount);
        hand.Run(1);
        Press("SocialNetwork", PostedBefore);
    }

    [Fact]
    public void Only_a_chosen_shot_is_deleted_and_filming_reports_a_missing_recorder()
    {
        Keep(16);
        OpenMenu();
        // The model lists 10 of the 16 shots, so deletion is checked against the store's own
        // count.
        Assert.Equal(10, Model.metaData.Count);
        // No shot is chosen yet. The question still appears, but confirming it deletes nothing.
        Press(Delete, ReallyDelete);
        Press(OK);
        Assert.Equal(16, Records.ShotRecordCurrentCount);
        Press("Shot 2");
        Press(Watch, NoRecorder);
        Press(OK);
        Press(Delete, ReallyDelete);
        Press(OK);
        Assert.Equal(15, Records.ShotRecordCurrentCount);
        // Serial number 2 is gone and 3 has moved up behind 1, so it was the chosen shot that was
        // deleted.
        Assert.Equal([1, 3], Model.metaData.Take(2).Select(static shot => shot.serialNum));
    }

    /// <summary>Replaces all saved shots by this many new ones.</summary>
    static void Keep(int shots)
    {
        while (Records.ShotRecordCurrentCount > 0) Records.RemoveShotRecord(0);
        // Writes the records straight into the preferences, with just a name and a serial number,
        // and LoadJsonRecord then reads them. Such records are enough for the lists but hold no
        // shot to play. Serial numbers start at 1, so index 3 has number 4.
        for (int i = 0; i < shots; i++)
            PrefsX.SetString($"ShotRecord{i}", $"{{ \"record_name\" : \"Shot\", \"record_serial\" : {i + 1} }}");
        Records.LoadJsonRecord();
    }

    /// <summary>
    /// Showing the menu is not enough: the server's answer has to follow before the list is used,
    /// so it is delivered here.
    /// </summary>
    void OpenMenu()
    {
        ReferenceManager.ShowShotClipMenuPopup();
        ReferenceManager.ReceiveShotClipInfo();
        hand.Run(1);
    }

    /// <summary>
    /// Builds a menu switched off, so it stays hidden until the game shows it.
    /// </summary>
    static SceneObject Make(string menu)
    {
        SceneObject made = Templates.Build($"Places/PopupMenu/{menu}")!;
        made.On = false;
        return made;
    }

    /// <summary>
    /// Presses something and gives the game half a second to react. If a text is given, it must
    /// then be on the screen; it is also the failure message.
    /// </summary>
    void Press(string what, string? then = null)
    {
        hand.Press(what);
        hand.Run(0.5);
        if (then != null) Assert.True(hand.Sees(then), then);
    }

    /// <summary>A discussion board that accepts each video at once.</summary>
    sealed class Board : CafeKit
    {
        public List<string> Posted { get; } = [];

        public override void Post(string video, Action then)
        {
            // The video is noted before the callback runs, so Posted is complete by the time the
            // game reacts.
            Posted.Add(video);
            then();
        }
    }

    /// <summary>A social network that accepts links at once. Videos are uploaded to <see cref="VideoPost.Address"/>.</summary>
    sealed class Network : SocialNetwork
    {
        public List<string> Links { get; } = [];

        public override bool MayPublish => true;

        public override void Post(string message, Action<SocialAnswer> then)
        {
            Links.Add(message);
            then(new SocialAnswer());
        }
    }
}
