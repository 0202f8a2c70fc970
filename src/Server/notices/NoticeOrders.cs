/*
 * Gives orders that put a message on players' screens at once. Say, Announce and News only wrap a
 * text, while RareCue and RareCharacter find their row and go through TellPrize to RarePrizes.
 * Race first stores the ordered races and their end in RoomEvents, then tells everybody the
 * resulting list.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Goods;

namespace Felthaven.Server.Notices;

/// <summary>Orders that announce something to players.</summary>
static class NoticeOrders
{
    /// <summary>
    /// Each entry of types belongs to the text at the same place in texts.
    /// </summary>
    const int Banner = 0, HomeLine = 1;

    [Order("shows everybody a message box")]
    public static void Say(Work work, string text) => work.TellEverybody(new rs_messagebox { message = text });

    [Order("shows everybody a banner several times")]
    public static void Announce(Work work, string text) => work.TellEverybody(new rs_announce_data { types = [Banner], texts = [text] });

    [Order("runs a line of text along the foot of the home screen")]
    public static void News(Work work, string text) => work.TellEverybody(new rs_announce_data { types = [HomeLine], texts = [text] });

    [Order("tells everybody that a player has won a rare cue")]
    public static void RareCue(Work work, Player player, int index, int grade) => TellPrize(work, player, ItemKind.Cue, work.Row<BS_CUETABLE>(index), grade);

    [Order("tells everybody that a player has won a rare character")]
    public static void RareCharacter(Work work, Player player, int index, int grade) => TellPrize(work, player, ItemKind.Character, work.Row<BS_CHAR_GLOBAL>(index), grade);

    [Order("turns a room into a race for some hours; with 0 hours all races end")]
    public static void Race(Work work, int room, int race, int hours)
    {
        // Races begin and end at a time of day, without a date.
        long now = (long)work.Now.TimeOfDay.TotalSeconds;
        RoomEvents events = work.Get<RoomEvents>();
        // An order for 0 hours has no end of its own, so the empty list below stays in force until
        // another order replaces it.
        events.OrderEnds = hours == 0 ? DateTime.MaxValue : work.Now.AddHours(hours);
        // Times are seconds since midnight: 3 hours from 10:00 run from 36,000 to 46,800. Row
        // supplies the index of both the room and the race.
        events.Ordered = hours == 0 ? new() : new()
        {
            stageIndex = [work.Row<BS_GAMETABLE>(room).index],
            eventIndex = [work.Row<BS_GAMETABLE>(race).index],
            groupID = [1],
            beginTime = [now],
            endTime = [now + (hours * 3600L)],
        };
        // Has to follow both assignments, or players would be told the list from before the order.
        work.TellEverybody(events.All);
    }

    [Order("shows a player a refusal, like 2 for too few coins")]
    public static void Error(Work _, Player player, int why) => player.Tell(new rs_error { cmd = why });

    /// <summary>
    /// Takes BS_BASE_DATA because only the index is needed, which lets cues and characters share
    /// this method. The name goes through GuestName with the player's serial, not straight from the
    /// account.
    /// </summary>
    static void TellPrize(Work work, Player player, ItemKind kind, BS_BASE_DATA prize, int grade) =>
        RarePrizes.Tell(work, GuestName.Of(player.Account.Name, player.Serial), new Item(kind, prize.index, Grade: grade));
}
