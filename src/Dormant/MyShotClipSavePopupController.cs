// Dormant until the game can film shots, and there is a discussion board or social network to post the videos to.
using Felthaven.Game.Social.Videos;

namespace Felthaven.Game.Dormant;

/// <summary>
/// Posts the video of a saved shot to a discussion board or a social network, or copies it to the player's own videos. If the video site
/// has the video, the board gets a link instead, and the network gets a link before the video itself.
/// </summary>
[Menu("Places/PopupMenu/MyShotClipSavePopup")]
sealed partial class MyShotClipSavePopupController : PopupController
{
    const string OK = Say.Ok;

    readonly PostedShotCard target = new() { At = new(0f, 46f) };
    readonly Label note = new("", TextStyles.Item.OnChalk()) { At = new(0f, -64f), Sizing = TextSizing.Shrink, Size = (480, 28) };

    /// <summary>Whether the player lacks a channel at the video site. If so, the game offers to create one after the post.</summary>
    bool needsChannel;

    public MyShotClipSavePopupController() => Window =
    [
        new PopUpPlane(560, 380), target, note,
        NewButton(0, PostPlace.Cafe), NewButton(1, PostPlace.SocialNetwork), NewButton(2, PostPlace.Gallery),
        new IconButton("icon_close") { Name = "Close", At = new(272f, 182f), Clicked = HideView },
    ];

    static MyShotClipMenuModel Model => MyShotClipMenuModel.Instant;

    ShotMetaData Shot => target.metaData;

    protected override void AfterClose() => ReferenceManager.ShowShotClipMenuPopup();

    [Hears(nameof(ReferenceManager.OpenShotClipSavePopup))]
    void SetPopup(ShotMetaData shot)
    {
        ShowView();
        target.SetData(shot);
        note.Text = !MyShotClipMenuModel.isFacebookReviewed ? Texts.Get(Say.SharingOnTheSocialNetworkIsnt)
            : Model.isFirstReward ? Model.shotClipConfigData.Reward
            : "";
    }

    /// <summary>Called with the server's answer to a post. <see cref="MyShotClipMenuController"/> counts the post.</summary>
    [Hears(nameof(ReferenceManager.ShotClipShared))] void ShowCounts(rs_shot_clip_share message) => ShowCounts();

    IconButton NewButton(int place, PostPlace to) =>
        new(PostedShotCard.PostIcons[place], onChalk: true, side: 64)
        {
            Name = $"{to}",
            At = new((place - 1) * 200f, -126f),
            Clicked = () => OnClickButton(to),
        };

    void OnClickButton(PostPlace to)
    {
        needsChannel = false;
        int before = to switch
        {
            PostPlace.Cafe => Shot.naverCount,
            PostPlace.SocialNetwork => Shot.facebookCount,
            _ => 0,
        };
        if (to == PostPlace.Gallery) Save();
        else if (before > 0) Speak(Say.YouHaveSharedThisShotAlready);
        else
            PopupManager.Instant.AddMsgBoxOkCancel(
                () => Share(to), null, Texts.Get(Say.ShareThisShot), Texts.Get(OK), Texts.Get(Say.Cancel), instantCallback: true);
    }

    void Save()
    {
        if (VideoRecorder.RecordedVideo == "") Speak(Say.ThereIsNoVideo);
        else VideoRecorder.CopyToVideo(CountSaved);
    }

    void CountSaved()
    {
        Model.Posted = (Shot, PostPlace.Gallery);
        Model.CountPost();
        ShowCounts();
    }

    void Share(PostPlace to)
    {
        if (to == PostPlace.SocialNetwork && !MyShotClipMenuModel.isFacebookReviewed) Speak(Say.SharingOnTheSocialNetworkIsnt);
        else if (VideoRecorder.RecordedVideo == "") Speak(Say.ThereIsNoVideo);
        else if (VideoSite.Instant.Choose(Model.IndexOf(Shot))) PostLink(to);
        else VideoSite.Instant.Upload(Model.IndexOf(Shot), result => AfterUpload(to, result));
    }

    void AfterUpload(PostPlace to, UploadResult result)
    {
        LogFile.Write($"Video site: {result}");
        needsChannel = result == UploadResult.NeedsChannel;
        if (result == UploadResult.Uploaded) PostLink(to);
        else if (result == UploadResult.Failed)
            PopupManager.Instant.AddMsgBoxOk(
                () => PostVideo(to), Texts.Get(Say.TheUploadFailed), Texts.Get(OK), playEndAnimation: false, instantCallback: true);
        else PostVideo(to);
    }

    void PostLink(PostPlace to)
    {
        if (to == PostPlace.Cafe) Model.Cafe.Post(VideoSite.Instant.WatchLink, () => AfterPost(to));
        else VideoPost.PostVideoWithLink(_ => PostVideo(to));
    }

    void PostVideo(PostPlace to)
    {
        if (to == PostPlace.Cafe) Model.Cafe.Post(VideoRecorder.RecordedVideo, () => AfterPost(to));
        else VideoPost.Instant.PostVideo(_ => AfterPost(to));
    }

    void AfterPost(PostPlace to)
    {
        Model.Posted = (Shot, to);
        if (needsChannel) CallLater(() => OfferChannel(to == PostPlace.Cafe ? Say.YouNeedAChannel : Say.YouNeedAChannelOnTheVideo), 1f);
        else if (to == PostPlace.SocialNetwork) Speak(Say.Posted);
        needsChannel = false;
    }

    static void OfferChannel(string question) => PopupManager.Instant.AddMsgBoxOkCancel(
        static () => Stage.Links.Open($"{VideoSite.Instant.Address}/create_channel?chromeless=1&next=/channel_creation_done"),
        null, Texts.Get(question), Texts.Get(OK), Texts.Get(Say.Close), playEndAnimation: false, instantCallback: true);

    void ShowCounts()
    {
        if (Model.IndexOf(Shot) is >= 0 and var index) target.SetData(Model.metaData[index]);
    }

    static void Speak(string text) => PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(text), Texts.Get(OK));
}
