using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Goods;
using Felthaven.Server.World;

namespace Felthaven.Server.Notices;

/// <summary>Names players who draw something rare on all home screens. Now and then a made-up player is named, too.</summary>
static class RarePrizes
{
    const int CueLine = 5, CharacterLine = 9;
    const int Epic = 3, Legend = 4, ManyPieces = 3;

    static readonly TimeSpan pause = TimeSpan.FromMinutes(30);

    public static void Announce(Player player, params IEnumerable<Item> drawn)
    {
        foreach (Item item in drawn)
        {
            bool isRare = item.Kind == ItemKind.Cue
                || (item.Kind == ItemKind.Character && (item.Grade >= Legend || (item.Grade == Epic && item.Amount >= ManyPieces)));
            if (!isRare) continue;
            string name = GuestName.Of(player.Account.Name, player.Serial);
            // Thousands of messages, for which the player's own answer shouldn't wait.
            player.Context.After(Steps.Pause, later => Announce(later, name, item));
        }
    }

    public static void Announce(RequestContext context, string name, Item prize) => context.SendToAll(new rs_send_chat
    {
        chatIndex = prize.Kind == ItemKind.Cue ? CueLine : CharacterLine,
        intArgs = [prize.Index, prize.Grade],
        strArgs = [name],
    });

    /// <summary>Schedules when a made-up player may next be named, if somebody is online to read it.</summary>
    public static void ScheduleNext(RequestContext context) => context.After(pause, Strike, "rare prizes");

    static void Strike(RequestContext context)
    {
        // With nobody online this ends; the next home screen that opens begins it again.
        if (context.OnlinePlayers.Count == 0) return;
        long turn = context.Now.Ticks / pause.Ticks;
        const int Who = 0, Whether = 1, What = 2;
        if (SeededRandom.Of(turn, Whether) < 0.5)
            Announce(context, Pick(Bot.All, turn, Who).Name, Pick([.. Prizes(context.Data)], turn, What));
        ScheduleNext(context);
    }

    /// <summary>Rare prizes that real players can draw, too.</summary>
    static IEnumerable<Item> Prizes(GameData data) =>
    [
        .. data.Tables.Rows<BS_CUE_PIECE>()
            .Select(static piece => new Item(ItemKind.Cue, piece.piece_CueIndex, Grade: piece.piece_Evolution)),
        .. data.Tables.Rows<BS_CHAR_GLOBAL>().Where(static one => one.Grade >= Legend)
            .Select(static one => new Item(ItemKind.Character, one.index, Grade: one.Grade)),
    ];

    static T Pick<T>(IReadOnlyList<T> all, long turn, int question) => all[(int)(SeededRandom.Of(turn, question) * all.Count)];
}
