/*
 * Works out which characters help a seat, for the message that describes them and for rules such
 * as the length of a turn. Of builds the team anew on each call, from a player's equipped cards or
 * a bot's serial and level. Describe flattens that list into arrays.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Characters;
using Felthaven.Server.World;

namespace Felthaven.Server.Matches;

/// <summary>The characters that help each player.</summary>
static class Teams
{
    /// <summary>
    /// The arrays run in parallel: the same position in each means the same character.
    /// </summary>
    public static rs_pvp_char_info Describe(RequestContext context, Seat seat)
    {
        List<TeamMember> team = Of(context, seat);
        return new()
        {
            userSerial = seat.Player,
            charIndex = [.. team.Select(one => one.Row.index)],
            charGrade = [.. team.Select(one => one.Row.Grade)],
            charLevel = [.. team.Select(one => one.Level)],
        };
    }

    public static List<TeamMember> Of(RequestContext context, Seat seat)
    {
        List<(int Index, int Level)> team = Bot.Find(seat.Player) is { } bot
            ? OfBot(context, bot)
            : OfPlayer(context.PlayerOf(seat.Player).Characters);
        return
        [
            .. team.Select(one => new TeamMember(
                context.Row<BS_CHAR_GLOBAL>(one.Index), one.Level, context.Data.Views.Characters.LevelTable(one.Index, one.Level))),
        ];
    }

    /// <summary>
    /// Serial 0 marks an empty slot and is dropped, so the team may be empty.
    /// </summary>
    static List<(int, int)> OfPlayer(CharacterCards cards) =>
        [.. cards.Equipped.Where(serial => serial != 0).Select(serial => ((int)serial, cards.Of((int)serial).Level))];

    /// <summary>The characters of a made-up player, always the same: none for beginners, three for the best.</summary>
    static List<(int, int)> OfBot(RequestContext context, Bot one)
    {
        const int LevelsForOne = 10, HighestLevel = 10, Step = 5;
        BS_CHAR_GLOBAL[] all = [.. context.Data.Tables.Rows<BS_CHAR_GLOBAL>()];
        // With at least two slots, level 25 gives two characters of level 2; serial 7 picks rows 7
        // and 12, wrapping at the table's end.
        return
        [
            .. Enumerable.Range(0, Math.Min(one.Level / LevelsForOne, CharacterCards.Slots))
                .Select(place =>
                    (all[((int)one.Serial + (place * Step)) % all.Length].index, Math.Min(one.Level / LevelsForOne, HighestLevel))),
        ];
    }
}
