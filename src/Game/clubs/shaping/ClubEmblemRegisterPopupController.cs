/*
 * Lets the leader pick another emblem for an existing club from a SignPicker. The open event shows
 * the view, and InitData marks the emblem the club has now. The button runs the picker's Take,
 * which calls Take here with the marked number. From there Change passes the emblem on through
 * ReferenceManager and closes the pop-up, either at once or after ClubPrices has asked about the
 * price.
 */
namespace Felthaven.Game.Clubs.Shaping;

/// <summary>The leader chooses another emblem for the club. It is paid for when the leader saves it.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ClubEmblemRegisterPopup")]
sealed partial class ClubEmblemRegisterPopupController : PopupController
{
    readonly SignPicker emblems;

    public ClubEmblemRegisterPopupController()
    {
        emblems = new(ClubEmblems.All.Select(static emblem => (emblem, SpriteNames.ClubEmblemSprite(emblem), "")), 468, 428, 3, (96, 96))
        {
            Taken = Take,
        };
        Window =
        [
            new PopUpPlane(564, 628) { With = [new HitArea()] },
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.ChooseAnEmblem,
                At = new(0f, 262f),
                Sizing = TextSizing.Shrink,
                Size = (440, 44),
            },
            emblems,
            new MenuButton(Say.TakeThisOne, ButtonKind.Primary, ButtonSize.Large)
            {
                Name = "Take",
                Width = 320,
                At = new(0f, -256f),
                Clicked = emblems.Take,
            },
            new IconButton("icon_close") { Name = "Close", At = new(278f, 310f), Clicked = HideView },
        ];
    }

    protected override void InitData() => emblems.Reset(MyClubMenuModel.Instant.MyClubData.Emblem);

    [Hears(nameof(ReferenceManager.OpenClubEmblemRegisterPopup))] void Open() => ShowView();

    /// <summary>Taking the club's present emblem costs nothing: it only undoes a choice that isn't saved yet.</summary>
    void Take(int emblem)
    {
        // The comparison is with the club's emblem in the model, not with a choice still waiting
        // on the page. With emblem 5 in the model and 9 chosen but unsaved, taking 5 is free,
        // while taking 9 again asks for the price again.
        if (emblem == MyClubMenuModel.Instant.MyClubData.Emblem) Change(emblem);
        else ClubPrices.Ask(Say.Form.ChangeItFor, UIDefine.ShopClubEmblemChangeIndex, () => Change(emblem));
    }

    void Change(int emblem)
    {
        ReferenceManager.UpdateClubEmblem(emblem);
        HideView();
    }
}
