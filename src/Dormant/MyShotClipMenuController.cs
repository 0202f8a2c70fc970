// Dormant until the game can film shots, and there is a discussion board or social network to post the videos to.
using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Dormant;

/// <summary>
/// The player's saved shots, for posting videos of them. On a desktop <see cref="MyShotsPage"/> replaces this menu, so the lobby doesn't
/// create it; only <c>src/Places</c> does.
/// </summary>
[Menu("Places/PopupMenu/MyShotClipMenu")]
sealed partial class MyShotClipMenuController : PopupController
{
    /// <summary>The list is wider than the cards, to leave room for their shadows, and fades out at its top and bottom.</summary>
    const int ListWide = 952, ListHigh = 380, Fade = 12;

    /// <summary>
    /// Moved left by half a step so that the two columns lie evenly around the middle: with a step
    /// of 400, they would stand at -200 and 200.
    /// </summary>
    readonly Grid grid = new(ShotCard.Wide + Space.Gap, ShotCard.High + Space.Gap, perLine: 2)
    {
        At = new((ShotCard.Wide + Space.Gap) / -2f, 0f),
    };
    readonly SceneObject wait = LoadingSign.Build();
    /// <summary>
    /// Built in the constructor because a field initializer can't refer to this menu's other fields
    /// and methods. It takes turns with the loading sign.
    /// </summary>
    readonly SceneObject content;
    readonly Label guide = new("", TextStyles.Body.OnChalk()) { Key = Say.YouHaveNoSavedShotsYet, At = new(0f, 10f) };
    readonly Label hashTag = new("", TextStyles.Item.OnChalk().Quiet()) { Pivot = Pivot.Right, At = new(452f, 248f) };
    /// <summary>
    /// Shrinks to a width of 340, so it ends at -112 at the latest, before the contest button
    /// around -66.
    /// </summary>
    readonly Label reward = new("", TextStyles.Item.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(-452f, -246f),
        Sizing = TextSizing.Shrink,
        Size = (340, 28),
    };
    readonly IconButton contest = new("icon_chat", onChalk: true) { Name = "Contest", At = new(-66f, -244f) };
    readonly IconButton weekly = new("icon_share", onChalk: true) { Name = "Shot of the week", At = new(0f, -244f) };

    public MyShotClipMenuController()
    {
        // The addresses are read at the click, not here, so the buttons follow a configuration
        // that arrives after the menu was built.
        contest.Clicked = static () => Stage.Links.Open(Model.shotClipConfigData.cafeURL);
        weekly.Clicked = static () => Stage.Links.Open(Model.shotClipConfigData.facebookURL);
        ScrollArea list = new(ListWide, ListHigh) { Name = "Shots", At = new(0f, 14f), Children = [grid] };
        // The margin equals the faded strip, so the first and last cards can be scrolled clear of
        // it. The track below is shorter by both strips: 380 - 24 = 356.
        list.Panel.Softness = list.View.Margin = new Vector2(0f, Fade);
        content = new SceneObject("Content")
        {
            Children =
            [
                guide, hashTag, reward, contest, weekly, list,
                new ScrollTrack(list, ListHigh - (2 * Fade), isOnChalk: true) { At = new(478f, 14f) },
                new MenuButton(Say.Delete, ButtonKind.Danger)
                {
                    Name = "Delete",
                    Width = 190,
                    At = new(152f, -244f),
                    Clicked = AskToDelete,
                },
                new MenuButton(Say.Watch, ButtonKind.Primary) { Name = "Watch", Width = 190, At = new(356f, -244f), Clicked = Watch },
            ],
        };
        // The title and the close button stay outside the content, so the player can leave while
        // the loading sign is still showing.
        Window =
        [
            new PopUpPlane(1000, 600),
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.MyShots, Pivot = Pivot.Left, At = new(-452f, 248f) },
            content, wait,
            new IconButton("icon_close") { Name = "Close", At = new(492f, 292f), Clicked = HideView },
        ];
    }

    static MyShotClipMenuModel Model => MyShotClipMenuModel.Instant;

    /// <summary>
    /// Read anew from the grid at each use. A card's place here is also its index in the model's
    /// list and among the saved records, which the methods below rely on.
    /// </summary>
    IEnumerable<PostedShotCard> Cards => grid.Object.Children.Select(static card => card.Get<PostedShotCard>()!);

    /// <summary>
    /// The place of the first selected card, or -1 while none is selected.
    /// </summary>
    int Selected => Cards.ToList().FindIndex(static card => card.isSelected);

    [Hears(nameof(ReferenceManager.OpenShotClipMenuPopup))]
    void Open()
    {
        NetworkSession.Instant.On_rq_shot_clip_info();
        ShowView();
    }

    /// <summary>
    /// The content stays hidden until SetPopupData hears the shot clip information.
    /// </summary>
    protected override void InitData() => (wait.On, content.On) = (true, false);

    [Hears(nameof(ReferenceManager.ShotClipInfo))]
    void SetPopupData()
    {
        (wait.On, content.On) = (false, true);
        ShotClipConfig config = Model.shotClipConfigData;
        hashTag.Text = config.hashTag;
        reward.Text = Model.isFirstReward ? config.Reward : "";
        contest.On = WebClient.IsWeb(config.cafeURL, out _);
        weekly.On = WebClient.IsWeb(config.facebookURL, out _);
        // Has to come before ShowCards, which only reads the list that the model has already
        // loaded.
        Model.LoadMetaData();
        ShowCards();
    }

    /// <summary>Called with the server's answer to a post.</summary>
    [Hears(nameof(ReferenceManager.ShotClipShared))]
    void CountPost(rs_shot_clip_share message)
    {
        PopupManager.Instant.AllowInput();
        // Reloads the model's list itself when it counts a post. Without a remembered post, or if
        // its shot was deleted meanwhile, it changes nothing. The result below only decides about
        // the thanks.
        Model.CountPost();
        ShowCards();
        if (message.result == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThankYouForSharing));
    }

    void ShowCards()
    {
        guide.On = Model.metaData.Count == 0;
        grid.Fill(Enumerable.Range(0, Model.metaData.Count), NewCard);
    }

    /// <summary>
    /// The handlers keep the index they were created with, so cards must be built again whenever
    /// shots change places. Names count from 1: index 0 becomes "Shot 1".
    /// </summary>
    SceneObject NewCard(int index)
    {
        PostedShotCard card = new() { Name = $"Shot {index + 1}", Clicked = () => SetFocus(index), Named = name => SetName(index, name) };
        card.SetData(Model.metaData[index]);
        return card;
    }

    void SetFocus(int index)
    {
        int place = 0;
        // Visits all cards, so the previous choice is cleared in the same pass. For index 1 of
        // three cards, the values are false, true, false.
        foreach (PostedShotCard card in Cards) card.isSelected = place++ == index;
    }

    void SetName(int index, string name)
    {
        // An unchanged name ends here, without writing the record.
        if (name == Model.metaData[index].shotName) return;
        ShotRecordManager.Instant.RecordRename(index, name);
        // Loading creates new data objects, so the card needs its new one to show the name.
        // Refreshing just this card spares the others, and with them the selection.
        Model.LoadMetaData();
        Cards.ElementAt(index).SetData(Model.metaData[index]);
    }

    void AskToDelete() => PopupManager.Instant.AddMsgBoxOkCancel(
        Delete, null, Texts.Get(Say.DeleteThisShot), Texts.Get(Say.Ok), Texts.Get(Say.Cancel), instantCallback: true);

    void Delete()
    {
        // Selected is read once the player has agreed, and must be read before ShowCards replaces
        // the cards. The list is then loaded again because later shots move up: without shot 1,
        // shot 2 has index 1.
        ShotRecordManager.Instant.RemoveShotRecord(Selected);
        Model.LoadMetaData();
        ShowCards();
    }

    /// <summary>Watching a shot here would also film it, which no desktop can do.</summary>
    static void Watch() => PopupManager.Instant.AddMsgBoxOk(
        null, Texts.Get(Say.VideosCantBeRecordedHere), Texts.Get(Say.Ok), playEndAnimation: false, instantCallback: true);
}
