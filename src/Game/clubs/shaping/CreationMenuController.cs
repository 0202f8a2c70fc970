/*
 * Builds a new club step by step and asks the server to found it. The draft is kept in
 * CreationMenuModel: emblem, flag and name each replace it through Change, while the texts stay in
 * the form until Found reads form.Club. InitData starts a new draft and shows the emblems; the
 * sheet of flags takes their place when asked for, and only one of the two is on. The answer
 * arrives in OnFounded, which shows a message and, on success, goes on to the page of the player's
 * own club.
 */
namespace Felthaven.Game.Clubs.Shaping;

/// <summary>The page on which the player founds a club, and chooses its name, emblem, country and texts.</summary>
sealed partial class CreationMenuController : Controller
{
    const int PriceRow = 110004;

    readonly ServerCall<rs_create_guild> founding;
    readonly ClubForm form;
    readonly Label price = new("", TextStyles.Detail) { At = ClubForm.Sheet.Place(204, 502), Sizing = TextSizing.Shrink, Size = (368, 22) };
    readonly SceneObject page = new("Page") { Position = ClubMenuController.Corner };
    readonly SignSheet emblems;

    /// <summary>Created only when needed: there are more than two hundred flags.</summary>
    SignSheet? flags;

    public CreationMenuController()
    {
        On = false;
        founding = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };
        form = new ClubForm(
            (Say.Country, ReferenceManager.ChangeCreationClubFlagsList),
            static () => ReferenceManager.ShowClubNameRegisterPopup(isCreationMenu: true))
        {
            At = ClubMenuController.LeftCardPlace,
            Children =
            [
                price,
                new MenuButton(Say.FoundClub, ButtonKind.Primary)
                {
                    Name = "Found",
                    Width = 368,
                    At = ClubForm.Sheet.Place(204, 548),
                    Clicked = Found,
                },
            ],
        };
        emblems = new SignSheet(
            Say.ChooseAnEmblem,
            new SignPicker(
                ClubEmblems.All.Select(static emblem => (emblem, SpriteNames.ClubEmblemSprite(emblem), "")), 744, 424, 3, (96, 96))
            {
                Taken = TakeEmblem,
            });
        page.Children = [form, emblems];
        Children = [page];
    }

    static CreationMenuModel Model => CreationMenuModel.Instant;

    protected override void InitData()
    {
        // Comes first, because the form and the emblem sheet below both read the draft. Each
        // opening therefore drops what was chosen before.
        Model.ResetDefaultData();
        form.Show(Model.DefaultClubData);
        BS_SHOPTABLE? row = TableUtil.Find<BS_SHOPTABLE>(PriceRow);
        // The price is 0 in this text if the shop table has no such row.
        price.Text = Say.CostsGoldAndNeedsLevel(
            AmountText.ConvertNumberText((long)(row?.shop_PaymentCost ?? 0)), PAM.Instant.ClubCreationLvLimit);
        ShowEmblems();
    }

    [Hears(nameof(ReferenceManager.ShowCreationClubEmblemList))]
    void ShowEmblems()
    {
        // The button on the card opens the flags, so it is on only while the emblems are shown.
        // The way back is the close button of the flag sheet.
        emblems.On = form.SignButton.On = true;
        flags?.On = false;
        emblems.Reset(Model.DefaultClubData.Emblem);
    }

    [Hears(nameof(ReferenceManager.ShowCreationClubFlagsList))]
    void ShowFlags()
    {
        // The sheet is built at the first request and then kept, so later calls only turn it on
        // and mark the draft's flag.
        if (flags == null)
            page.Children =
            [
                flags = new SignSheet(
                    Say.ChooseACountry,
                    new SignPicker(Countries(), 744, 432, 5, (72, 48)) { Taken = TakeFlag },
                    ReferenceManager.ChangeCreationClubEmblemList),
            ];
        emblems.On = form.SignButton.On = false;
        flags.On = true;
        flags.Reset(Model.DefaultClubData.Location);
    }

    void TakeEmblem(int emblem) => Change(Model.DefaultClubData with { Emblem = emblem });

    void TakeFlag(int flag) => Change(Model.DefaultClubData with { Location = flag });

    [Hears(nameof(ReferenceManager.ChangedClubName))]
    void OnName(string name)
    {
        // The management page uses the same pop-up and hears the same event. Without this check a
        // new name for an existing club would also end up in the draft.
        if (IsActive) Change(Model.DefaultClubData with { Name = name });
    }

    void Change(ClubData club)
    {
        Model.DefaultClubData = club;
        // Show would be wrong here: the draft still holds the initial texts, and they would
        // overwrite what the player has typed in the fields.
        form.ShowHead(club);
    }

    void Found()
    {
        // Takes the draft's name, emblem and country together with the trimmed texts. As long as
        // the name is the default one, no request is sent.
        ClubData club = form.Club;
        if (club.Name == UIDefine.DefaultClubName) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.PleaseChooseAClubNameFirst));
        else
            founding.On_rq_create_guild(
                club.Name, club.Description, club.Notice, club.Emblem, club.Location, (byte)(club.IsAutoJoin ? 1 : 0));
    }

    [Hears(nameof(ReferenceManager.CreateGuildData))]
    void OnFounded(rs_create_guild answer)
    {
        const int Done = 0, LevelTooLow = 3, GoldShort = 4, Last = 8, Sentence = 22000451, LeastGold = 1_000_000;
        if (!IsActive || answer.result > Last) return;
        // The keys of the messages follow the result codes: result 3 gives 22000454 and result 4
        // gives 22000455. These two have a value to fill in, the others are shown as they are.
        string key = $"{Sentence + answer.result}";
        PopupManager.Instant.AddToastMsg(null, answer.result switch
        {
            LevelTooLow => Texts.Format(key, UIDefine.ClubCreationLevel),
            GoldShort => Texts.Format(key, AmountText.ConvertNumberText(LeastGold)),
            _ => Texts.Get(key),
        });
        if (answer.result == Done) ReferenceManager.ShowMyClubMenuFromCreation();
    }

    static IEnumerable<(int, string, string)> Countries() =>
        TableUtil.All<BS_COUNTRY_TABLE>().Select(static country => (country.index, country.FlagName, country.CountryName));
}
