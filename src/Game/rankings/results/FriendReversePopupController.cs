/*
 * Puts the two rows that FriendReversePopupModel.SortMyRank has found into cards, the player's
 * above the friend's, as their ranks now stand. SortMyRank stores both rows before it queues the
 * pop-up, and closing it lets the queue after a match go on.
 */
namespace Felthaven.Game.Rankings.Results;

/// <summary>Shows the player and the friend whom they have overtaken with the last match.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/FriendNotification/FriendReversePopup")]
sealed partial class FriendReversePopupController : PopupController
{
    readonly RankCard own = new(Podium.Wide, isOnChalk: true) { Name = "Own row", At = new(0f, 38f) };
    readonly RankCard friend = new(Podium.Wide, isOnChalk: true) { Name = "Friend", At = new(0f, -38f) };

    public FriendReversePopupController() => Window =
    [
        new PopUpPlane(768, 384),
        new Label("", TextStyles.Question.OnChalk())
        {
            Key = Say.YouHavePassedAFriend,
            At = new(0f, 132f),
            Sizing = TextSizing.Shrink,
            Size = (680, 40),
        },
        own, friend,
        MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0f, -128f), Clicked = HideView },
    ];

    static FriendReversePopupModel Model => FriendReversePopupModel.Instant;

    [Hears(nameof(ReferenceManager.OpenFriendReversePopup))] void Open() => ShowView();

    protected override void AfterClose() => QueueManager.IterateAfterMatchQueue();

    protected override void InitData()
    {
        PopupManager.Instant.HideLoadingScreen();
        // A null row leaves its card untouched, with whatever it showed before. SortMyRank sets
        // both rows together, so the cards normally come from the same ranking.
        if (Model.Own is { } mine) own.Show(mine);
        if (Model.Overtaken is { } overtaken) friend.Show(overtaken);
    }
}
