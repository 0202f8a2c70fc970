using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using Felthaven.Server.Notices;

namespace Felthaven.Server.Rooms;

/// <summary>Decides who may play in which room.</summary>
static class Entrance
{
    extension(BS_GAMETABLE room)
    {
        /// <summary>Whether the player plays alone, without an opponent.</summary>
        public bool IsPractice => room.Match == MatchType.Exercise;

        public bool IsForTwo => room.Match == MatchType.OneVSOne;

        /// <summary>Whether several players play at once, each at a table of their own.</summary>
        public bool IsRace => room.Match == MatchType.Race;

        /// <summary>
        /// Where the stake can be chosen, a player needs twice the fee. Clients check the same, so that nobody is refused a room that the
        /// list has offered.
        /// </summary>
        public long CoinsNeeded => room.game_RoomEntranceMoney * (room.HasStakesToChoose && room.IsForTwo ? 2L : 1);
    }

    public static RegisterAnswer Ask(Player player, int number)
    {
        if (player.Context.Data.Tables.FindData<BS_GAMETABLE>(number) is not { game_ServiceType: false } room)
            return RegisterAnswer.RoomClosed;
        bool isOpen = room.IsForTwo || room.IsPractice
            || ((room.IsRace || room.IsCup) && player.Context.Get<RoomEvents>().All.eventIndex.Contains(number));
        if (!isOpen) return RegisterAnswer.RoomClosed;
        Purse purse = player.Purse;
        return purse.Level < room.game_RoomEntranceLv ? RegisterAnswer.LevelTooLow
            : purse.Gold < room.CoinsNeeded ? RegisterAnswer.CoinsShort
            : RegisterAnswer.Welcome;
    }
}
