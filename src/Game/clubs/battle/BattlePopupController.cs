namespace Felthaven.Game.Clubs.Battle;

/// <summary>Base of the pop-ups about clubs and their trophies. Those about a room of the battle have its trophy as their title.</summary>
abstract class BattlePopupController : PopupController
{
    const int IconSide = 76;

    protected static Sheet Sheet { get; } = new(Screen.UnitsWide, Screen.UnitsHigh);

    readonly Slab iconPlane = new(Planes.Row, IconSide, IconSide) { At = Sheet.Place(126, 100) };
    readonly Sprite icon = new("", 66, 66);
    readonly Label title = new("", TextStyles.Question.OnChalk()) { Name = "Trophy", Pivot = Pivot.Left, Sizing = TextSizing.Shrink };

    /// <param name="titleWidth">Leaves room for whatever stands beside the title.</param>
    /// <param name="isTimed">Whether the time left in the season stands below the title.</param>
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
        Label season = SeasonClock.Write(TextStyles.Name.Quiet());
        season.At = Sheet.Place(182, 120);
        Window = [season];
    }

    protected static ClubRoomBattleModel Model => ClubRoomBattleModel.Instant;

    protected void ShowRoom(int index)
    {
        if (TableUtil.Find<BS_GAMETABLE>(index) is not { } room) return;
        ShowTitle(
            RoomLooks.ClothOf(room), room.game_RoomIcon, TableUtil.Find<BS_TROPHY>(room.trophy_index)?.trophyNameLoc ?? room.game_RoomName);
    }

    protected void ShowTitle(Colour cloth, string picture, string key)
    {
        iconPlane.Style = Planes.Cloth(cloth, 20f);
        icon.Picture = picture;
        title.Text = Texts.Get(key);
    }
}
