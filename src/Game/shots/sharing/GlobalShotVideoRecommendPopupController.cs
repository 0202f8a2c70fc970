/*
 * Opens on either of two messages, one for shared shots and one for the best, and asks about the
 * shot held in SharedShots.Watched. Open fills in the name and the likes before it shows the view.
 * The button closes the popup and passes the like on to SharedShots, which reads Watched again.
 */
namespace Felthaven.Game.Shots.Sharing;

/// <summary>Asks whether the player likes the shot that they have just watched.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/GlobalShareVideoPopup/GlobalShotVideoRecommendPopup")]
sealed partial class GlobalShotVideoRecommendPopupController : PopupController
{
    const int Wide = 480;

    readonly Label question = new("", TextStyles.Question.OnChalk())
    {
        Name = "Question",
        At = new(0f, 116f),
        Writing = { BoxWidth = Wide - 40 },
    };
    readonly Label count = new("", TextStyles.LeadCard.OnChalk() with { EvenDigits = true })
    {
        Name = "Likes",
        Pivot = Pivot.Left,
        At = new(6f, 14f),
    };
    readonly Sprite heart = new("heart", 64, 64) { Colour = Palette.Red };

    public GlobalShotVideoRecommendPopupController() => Window =
    [
        new PopUpPlane(560, 368),
        question, heart, count,
        new MenuButton(Say.ILikeIt, ButtonKind.Primary, ButtonSize.Large)
        {
            Name = "Like",
            Width = Wide,
            At = new(0f, -112f),
            Clicked = ShareShotLike,
        },
        new IconButton("icon_close") { Name = "Close", At = new(272f, 176f), Clicked = HideView },
    ];

    [Hears(nameof(ReferenceManager.OpenShareShotVideoLikePopup))]
    [Hears(nameof(ReferenceManager.OpenBestShotVideoLikePopup))]
    void Open()
    {
        if (SharedShots.Instant.Watched is not { } shot) return;
        question.Text = Say.DoYouLikeTheShot(shot.Name);
        count.Text = AmountText.ConvertNumberText(shot.Likes);
        // Centres heart and number as one group, so the number must be set before it is measured.
        // With a number 44 wide the group is 124: the heart's centre goes to -30 and the number
        // starts at 18, ending at 62.
        float width = heart.Width + 16f + count.Writing.Width;
        heart.At = new((heart.Width - width) / 2f, 8f);
        count.At = new((width / 2f) - count.Writing.Width, 8f);
        ShowView();
    }

    void ShareShotLike()
    {
        HideView();
        SharedShots.Instant.Like();
    }
}
