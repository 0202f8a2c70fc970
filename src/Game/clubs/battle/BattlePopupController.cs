namespace Felthaven.Game.Clubs.Battle;

/// <summary>A sheet about clubs and their trophies, as a rule those of one room of the battle; its trophy gives it the name then.</summary>
abstract class BattlePopupController : PopupController
{
    const int IconSide = 76;

    protected static Sheet Sheet { get; } = new(Screen.UnitsWide, Screen.UnitsHigh);

    readonly Slab iconPlane = new(Planes.Row, IconSide, IconSide) { At = Sheet.Place(126, 100) };
    readonly Sprite icon = new("", 66, 66);
    readonly Label title = new("", Letters.Question.OnChalk()) { Name = "Trophy", Pivot = Pivot.Left, Sizing = TextSizing.Shrink };

    /// <param name="titleWidth">What else stands there needs room too.</param>
    /// <param name="isTimed">The season's clock runs below the name.</param>
    protected BattlePopupController(int titleWidth, bool isTimed)
    {
        iconPlane.Children = [icon];
        title.Size = (titleWidth, 36);
        title.At = Sheet.Place(182, isTimed ? 86 : 100);
        Window =
        [
            new PopUpPlane(1152, 640), iconPlane, title,
            new IconButton("icon_close") { Name = "Close", At = Sheet.Place(1212, 44), Clicked = HideView },
        ];
        if (!isTimed) return;
        Label season = SeasonClock.Write(Letters.Name.Quiet());
        season.At = Sheet.Place(182, 120);
        Window = [season];
    }

    protected static ClubRoomBattleModel Model => ClubRoomBattleModel.Instant;

    protected void ShowRoom(int index)
    {
        if (TableUtil.Find<BS_GAMETABLE>(index) is not { } room) return;
        ShowTitle(RoomLooks.ClothOf(room), room.game_RoomIcon, TableUtil.Find<BS_TROPHY>(room.trophy_index)?.trophyNameLoc ?? room.game_RoomName);
    }

    protected void ShowTitle(Colour cloth, string picture, string key)
    {
        iconPlane.Style = Planes.Cloth(cloth, 20f);
        icon.Picture = picture;
        title.Text = Texts.Get(key);
    }

    /// <summary>Whoever looked a club up here has seen it; the next answer belongs to the club's own menus.</summary>
    protected override void ResetData() => Model.receiveCurrClub = false;
}
