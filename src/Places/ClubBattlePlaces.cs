/*
 * Shows the clubs' battle for rooms from several sides: the list of rooms, one room's holder and
 * ranking, the prizes and the season's notice. Most places sign in at a server, which gets the
 * member commands where a club is needed, and then request data or open a pop-up. The place with
 * thousands of clubs has no server and raises the server's answer itself.
 */
namespace Felthaven.Game.Places;

/// <summary>The clubs' weekly battle for the rooms, in the middle of a season.</summary>
static class ClubBattlePlaces
{
    /// <summary>
    /// The member commands give no points for this room; the ranking place adds 20 of its own,
    /// which puts the player's club far down the list.
    /// </summary>
    const int HeldRoom = 1105;

    static readonly string[] member =
        ["fill all", "joinclub all Seven Corners", "roompoints all 1101 300", "roompoints all 1103 40", "roompoints all 2101 60"];

    [Place("club-battle", "the rooms that clubs fight for", HasServer = true)]
    public static SceneObject Battle() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = member, Then = static () => ClubRoomBattleModel.Instant.RequestRooms() });

    [Place("club-battle-clubless", "the rooms that clubs fight for, as a player without a club sees them", HasServer = true)]
    public static SceneObject BattleWithoutClub() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Then = static () => ClubRoomBattleModel.Instant.RequestRooms() });

    /// <summary>
    /// A test server would need thousands of clubs for such ranks, so the message is made up here.
    /// </summary>
    [Place("club-battle-far", "the rooms that clubs fight for; more than a thousand clubs are ahead of the player's own")]
    public static SceneObject BattleOfThousands() => LobbyPlaces.Open(static () =>
    {
        const int Own = 7;
        NetData.Instant.AccountProfile.account.guildSerial = Own;
        // Ranks and rates belong together by position: the second room gets rank 1024 and rate
        // 1000, the third has 0 for both. The number of ranks also decides how many rooms are
        // taken, so both arrays need the same length.
        int[] ranks = [1, 1024, 0, 12_345], rates = [1, 1000, 0, 873];
        // One zero for each rank, used for the holder's serial, emblem and location; with the
        // empty names, no club holds these rooms.
        List<int> none = [.. ranks.Select(static _ => 0)];
        // The request comes first, as in the places with a server, and the message below takes the
        // part of the answer.
        ClubRoomBattleModel.Instant.RequestRooms();
        NetworkSession.Instant.NetworkEvent.Call_rs_guild_stage_list(new rs_guild_stage_list
        {
            stageIndex = [.. RoomPages.All[0].Rooms.Take(ranks.Length).Select(static room => room.index)],
            guildSerial = none,
            guildEmblem = none,
            guildLocation = none,
            guildName = [.. ranks.Select(static _ => "")],
            myGuildRank = [.. ranks],
            myGuildRankRate = [.. rates],
        });
    });

    [Place("club-battle-club", "the club that holds a room", HasServer = true)]
    public static SceneObject Holder() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = member, Then = static () => ShowRoom(HeldRoom) });

    [Place("club-battle-ranking", "all clubs that play for a room, the player's own far down", HasServer = true)]
    public static SceneObject Ranking() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = [.. member, $"roompoints all {HeldRoom} 20"],
        Then = static () =>
        {
            ShowRoom(HeldRoom);
            // The pop-up opens once the room's data have arrived. After a second it is expected to
            // be there, and its tab with index 1 is chosen; Find's result is used without a check.
            LobbyScene.Instant!.CallLater(
                static () => UIControllerManager.Find<ClubRoomBattleRankingPopupController>()!.Object.GetInChildren<Tabs>()!.Index = 1, 1f);
        },
    });

    [Place("club-battle-rewards", "the prizes for the best clubs of a room", HasServer = true)]
    public static SceneObject Rewards() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = member,
        Then = static () =>
        {
            // The room has to be chosen before the pop-up opens, because the call that opens it
            // names no room.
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

    /// <summary>
    /// Sends a request and opens nothing itself; RANKPOPUP goes along to say what the answer is
    /// for. Code that needs the pop-up must therefore wait, as Ranking does.
    /// </summary>
    static void ShowRoom(int room)
    {
        ClubRoomBattleModel.Instant.RequestRoomClubInfo(room, RoomBattleMenuState.RANKPOPUP);
    }
}
