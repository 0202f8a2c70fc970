namespace Felthaven.Game.Places;

/// <summary>The clubs' weekly battle for the rooms, in the middle of a season.</summary>
static class ClubBattlePlaces
{
    const int HeldRoom = 1105;

    static readonly string[] member = ["fill all", "joinclub all Seven Corners", "roompoints all 1101 300", "roompoints all 1103 40", "roompoints all 2101 60"];

    [Place("club-battle", "the rooms that clubs fight for", HasServer = true)]
    public static SceneObject Battle() => Arrival.Begin(new Arrival { Nickname = "Mika", Orders = member, Then = static () => ClubRoomBattleModel.Instant.RequestRooms() });

    [Place("club-battle-club", "the club that holds a room", HasServer = true)]
    public static SceneObject Holder() => Arrival.Begin(new Arrival { Nickname = "Mika", Orders = member, Then = static () => ShowRoom(HeldRoom) });

    [Place("club-battle-ranking", "all clubs that play for a room, the player's own far down", HasServer = true)]
    public static SceneObject Ranking() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Orders = [.. member, $"roompoints all {HeldRoom} 20"],
        Then = static () =>
        {
            ShowRoom(HeldRoom);
            LobbyScene.Instant!.CallLater(static () => UIControllerManager.Find<ClubRoomBattleRankingPopupController>()!.Object.Below<Tabs>()!.Index = 1, 1f);
        },
    });

    [Place("club-battle-rewards", "the prizes for the best clubs of a room", HasServer = true)]
    public static SceneObject Rewards() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Orders = member,
        Then = static () =>
        {
            ClubRoomBattleModel.Instant.ChooseRoom(TableUtil.Find<BS_GAMETABLE>(HeldRoom)!);
            ReferenceManager.ShowClubRoomBallteRewardPopup();
        },
    });

    [Place("club-battle-notice", "the notice that a new season of the clubs' battle begins", HasServer = true)]
    public static SceneObject Notice() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Then = static () =>
        {
            ClubRoomBattleModel.Instant.newSeasonNotice = true;
            ReferenceManager.ShowClubRoomBallteNoticePopup();
        },
    });

    static void ShowRoom(int room)
    {
        ClubRoomBattleModel.Instant.RequestRoomClubInfo(room, RoomBattleMenuState.RANKPOPUP);
    }
}
