/*
 * Offers a row of rooms for a match nearby, and enters the chosen one once the player's position
 * is known. Opening fills the cards and restores the choice; after the menu has moved in, it asks
 * for consent if need be and starts the location service. The choice lives in the cards' Chosen
 * flags, which Choose sets and Play reads.
 */
namespace Felthaven.Game.Rooms.Nearby;

/// <summary>Finds opponents near the player. First it asks whether the game may use the player's position.</summary>
[Menu("GUI/UI_Lobby/FullScreenMenu/ClosePvPMenu")]
sealed partial class ClosePvPMenuController : MenuController
{
    /// <summary>After this many reports, the position doesn't get more exact.</summary>
    const int EnoughReports = 10;
    const int FirstArea = 3101;
    const int Areas = 4;

    /// <summary>
    /// Places 0 to 3 become rooms 3101 to 3104, at x = -462, -154, 154 and 462.
    /// </summary>
    readonly AreaCard[] areas =
    [
        .. Enumerable.Range(0, Areas).Select(static place =>
            new AreaCard(FirstArea + place) { At = new Vector2(-462f + 308f * place, 60f) }),
    ];
    readonly RoomInformation information = new(592, 114) { At = new Vector2(-312f, -265f) };
    readonly Label address = new("", TextStyles.Body) { At = new Vector2(0f, 250f) };
    int reports;

    public ClosePvPMenuController()
    {
        foreach (AreaCard area in areas) area.Clicked = () => Choose(area);
        Window =
        [
            new TitleBar(Say.PlayersNearby) { Back = HideView },
            address,
            .. areas,
            information,
            new MenuButton(Say.Play, ButtonKind.Primary, ButtonSize.Large)
            {
                Name = "Play",
                Width = 272,
                At = new Vector2(472f, -265f),
                Clicked = Play,
            },
        ];
    }

    [Hears(nameof(ReferenceManager.OpenClosePvPMenu))]
    void Open() => ShowView();

    protected override void InitData()
    {
        foreach (AreaCard area in areas) area.Fill();
        information.ShowTip();
        // Needs the filled cards, since Choose reads Room. The earlier choice stays when the menu
        // opens again; the first time, the first card is taken.
        Choose(Array.Find(areas, static area => area.Chosen) ?? areas[0]);
        ShowAddress();
    }

    protected override void AfterMoveIn()
    {
        // Only Agree stores the consent, so a player who refuses leaves the menu and is asked
        // again next time.
        if (PlayerSetting.IsGeoServiceAgreed()) Locate();
        else
            PopupManager.Instant.AddMsgBoxOkCancel(
                Agree, HideView, Texts.Get(Say.MayFelthavenUseYourPosition), Wording.YES, Wording.NO, instantCallback: true);
    }

    void Agree()
    {
        PlayerSetting.SetGeoServiceAgreed();
        Locate();
    }

    void Locate() => ZVRAndroidManager.Instant.StartLocationService(CountReport, ShowAddress);

    void CountReport()
    {
        if (++reports >= EnoughReports) ZVRAndroidManager.Instant.StopLocationService();
    }

    void ShowAddress()
    {
        PlayerSetting place = PlayerSetting.Instant;
        string known = place.GetGeoAddress(), country = place.GetGeoCountryName();
        // With the country "Norway", "Norway Oslo" is cut to " Oslo" and trimmed below. An address
        // that is only the country becomes empty, and so reads as not known yet.
        if (known.StartsWith(country, StringComparison.Ordinal)) known = known[country.Length..];
        address.Text = $"{Texts.Get(Say.YourPlace)}: {(known.Length > 0 ? known.Trim() : Texts.Get(Say.NotKnownYet))}";
    }

    void Choose(AreaCard chosen)
    {
        foreach (AreaCard area in areas) area.Chosen = area == chosen;
        // Without a room, the information keeps what it showed before.
        if (chosen.Room is { } room) information.Show(room);
    }

    void Play()
    {
        if (!IsActive) return;
        if (!PlayerSetting.Instant.IsGeoPositionValid)
        {
            PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.YourPositionIsntKnownYetPlease), Wording.OK);
        }
        else if (Array.Find(areas, static area => area.Chosen)?.Room is not { } room)
        {
            PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.ThisRoomIsClosed), Wording.OK);
        }
        else if (RoomEntry.Enter(room))
        {
            // Reached only if the room lets the player in; otherwise this menu stays open for
            // another choice.
            ReferenceManager.HideMainLobbyMenu();
            HideView();
        }
    }
}
