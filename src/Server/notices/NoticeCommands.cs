/*
 * Lets an operator announce things by command; most go to everybody, Error to a single player. The
 * two prize commands look up a row of the game's data and share AnnouncePrize, which hands the
 * finished item to RarePrizes. Race also changes state: it sets the override in RoomEvents before
 * it sends the list of rooms.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Goods;

namespace Felthaven.Server.Notices;

/// <summary>Commands that announce something to players.</summary>
static class NoticeCommands
{
    /// <summary>
    /// Values for types in rs_announce_data, which decide where the client shows the text.
    /// </summary>
    const int Banner = 0, HomeLine = 1;

    [Command("shows everybody a message box")]
    public static void Say(RequestContext context, string text) => context.SendToAll(new rs_messagebox { message = text });

    [Command("shows everybody a banner several times")]
    public static void Announce(RequestContext context, string text) =>
        context.SendToAll(new rs_announce_data { types = [Banner], texts = [text] });

    [Command("runs a line of text along the foot of the home screen")]
    public static void News(RequestContext context, string text) =>
        context.SendToAll(new rs_announce_data { types = [HomeLine], texts = [text] });

    [Command("tells everybody that a player has won a rare cue")]
    public static void RareCue(RequestContext context, Player player, int index, int grade) =>
        AnnouncePrize(context, player, ItemKind.Cue, context.Row<BS_CUETABLE>(index), grade);

    [Command("tells everybody that a player has won a rare character")]
    public static void RareCharacter(RequestContext context, Player player, int index, int grade) =>
        AnnouncePrize(context, player, ItemKind.Character, context.Row<BS_CHAR_GLOBAL>(index), grade);

    [Command("turns a room into a race for some hours; with 0 hours all races end")]
    public static void Race(RequestContext context, int room, int race, int hours)
    {
        // Races begin and end at a time of day, without a date.
        long now = (long)context.Now.TimeOfDay.TotalSeconds;
        RoomEvents events = context.Get<RoomEvents>();
        // With 0 hours an empty list is set until DateTime.MaxValue, rather than null, so that it
        // stands for no races at all.
        events.OverrideEnds = hours == 0 ? DateTime.MaxValue : context.Now.AddHours(hours);
        // The lists run in parallel, with one entry each. For 2 hours from 18:00, beginTime is
        // 64,800 and endTime 72,000.
        events.Override = hours == 0 ? new() : new()
        {
            stageIndex = [context.Row<BS_GAMETABLE>(room).index],
            eventIndex = [context.Row<BS_GAMETABLE>(race).index],
            groupID = [1],
            beginTime = [now],
            endTime = [now + (hours * 3600L)],
        };
        // Sent last, so that All is read with the new override in place.
        context.SendToAll(events.All);
    }

    [Command("shows a player a refusal, like 2 for too few coins")]
    public static void Error(RequestContext _, Player player, int why) => player.Send(new rs_error { cmd = why });

    /// <summary>
    /// Calls the overload of Announce that doesn't test for rarity, so whatever item the command
    /// names is announced.
    /// </summary>
    static void AnnouncePrize(RequestContext context, Player player, ItemKind kind, BS_BASE_DATA prize, int grade) =>
        RarePrizes.Announce(context, GuestName.Of(player.Account.Name, player.Serial), new Item(kind, prize.index, Grade: grade));
}
