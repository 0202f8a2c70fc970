/*
 * Answers the client's questions about rooms. The list is put together anew for each request: the
 * table of rooms gives the order, clubs give the holders, and the waiting queue and the counts at
 * the tables together give the number of players. The second request gets the room events and the
 * player's race gifts.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Clubs;
using Felthaven.Server.Clubs.Battle;
using Felthaven.Server.Notices;
using Felthaven.Server.Races;
using Felthaven.Server.World;

namespace Felthaven.Server.Rooms;

static class RoomList
{
    [Answers]
    public static void Send(RequestContext context, rq_stage_list _)
    {
        List<int> rooms = [.. context.Data.Tables.Rows<BS_GAMETABLE>().Select(room => room.index)];
        List<Club?> holders = [.. rooms.Select(room => BattleRoom.HolderOf(context, room))];
        // Fills in emblem, country and name for a room that no club holds; the serial is 0 then.
        SeededClub house = SeededClub.None;
        (WaitingQueue queue, PlayersAtTables tables) = (context.Get<WaitingQueue>(), context.Get<PlayersAtTables>());
        // The lists run parallel: place i in each belongs to the same room, so none may be
        // filtered or sorted alone. With 2 players waiting and 4 at tables, a room shows 6.
        context.Answer(new rs_stage_list
        {
            stageIndex = rooms,
            guildSerial = [.. holders.Select(club => club?.Serial ?? 0)],
            guildEmblem = [.. holders.Select(club => club?.Emblem ?? house.Emblem)],
            guildLocation = [.. holders.Select(club => club?.Country ?? house.Country)],
            guildName = [.. holders.Select(club => club?.Name ?? house.Name)],
            userCount = [.. rooms.Select(room => queue.In(room).Count + tables.In(room))],
        });
    }

    /// <summary>The client waits for both answers.</summary>
    [Answers]
    public static void Events(RequestContext context, rq_stage_event_list _)
    {
        context.Answer(context.Get<RoomEvents>().All);
        context.Answer(context.Player.Get<RaceGifts>().Told());
        RoomEvents.Await(context);
    }
}
