/*
 * Asks for a club name, both for a club being founded and for an existing one. Open notes which of
 * the two it is, and Present then reads the name from the matching model. Take checks the text and
 * runs Change, directly or after a question about the price. Change announces the name through
 * ReferenceManager and closes the pop-up; the page that opened it picks the name up from there.
 */
namespace Felthaven.Game.Clubs.Shaping;

/// <summary>Asks for a new name for the player's club, or for the club that is being founded.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ClubNameChangePopup")]
sealed partial class ClubNameChangePopupController : PopupController
{
    const int Longest = 20, FieldWidth = 480;

    readonly InputField field = new("", FieldWidth)
    {
        Name = "Club name",
        IsOnChalk = true,
        Limit = Longest,
        Height = 72,
        Indent = 24,
        Letters = new(26, Weight.Bold, Palette.Chalk),
        At = new(0f, 8f),
    };

    /// <summary>
    /// Has to be set before the view is shown, because InitData reads the name through Present,
    /// which depends on it.
    /// </summary>
    bool isCreationMenu;

    public ClubNameChangePopupController()
    {
        field.Submitted = _ => Take();
        Window =
        [
            new PopUpPlane(560, 350) { With = [new HitArea()] },
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.NameOfYourClub,
                At = new(0f, 112f),
                Sizing = TextSizing.Shrink,
                Size = (460, 44),
            },
            field,
            new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large)
            {
                Name = "Take",
                Width = FieldWidth,
                At = new(0f, -104f),
                Clicked = Take,
            },
            new IconButton("icon_close") { Name = "Close", At = new(276f, 171f), Clicked = HideView },
        ];
    }

    string Present => (isCreationMenu ? CreationMenuModel.Instant.DefaultClubData : MyClubMenuModel.Instant.MyClubData).Name;

    protected override void InitData()
    {
        // The default name is no real choice, so the field starts empty then. DefaultText still
        // gets it.
        field.Value = Present == UIDefine.DefaultClubName ? "" : Present;
        field.Input.DefaultText = Present;
        field.Input.Focused = true;
    }

    [Hears(nameof(ReferenceManager.OpenClubNameRegisterPopup))]
    void Open(bool isFounding)
    {
        isCreationMenu = isFounding;
        ShowView();
    }

    /// <summary>An empty field means the present name. Taking that costs nothing: it only undoes a choice that isn't saved yet.</summary>
    void Take()
    {
        string name = field.Value.Trim();
        // Looks at the untrimmed text: an empty field takes the present name, but one with only
        // spaces becomes "" and is refused below. While founding, an empty field can also give the
        // default name, which is refused too.
        if (field.Value == "") name = Present;
        if (name == "" || name == UIDefine.DefaultClubName) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.PleaseEnterAClubName));
        else if (isCreationMenu || name == Present) Change(name);
        else ClubPrices.Ask(Say.Form.ChangeTheClubNameFor, UIDefine.ShopClubNameChangeIndex, () => Change(name));
    }

    void Change(string name)
    {
        ReferenceManager.UpdateClubName(name);
        HideView();
    }
}
