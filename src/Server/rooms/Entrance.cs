using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using Felthaven.Server.Notices;

namespace Felthaven.Server.Rooms;

/// <summary>Who may play in which room, and what he stakes there.</summary>
static class Entrance
{
    extension(BS_GAMETABLE room)
    {
        /// <summary>Nobody else is needed.</summary>
        public bool IsPractice => room.Match == MatchType.Exercise;

        public bool IsForTwo => room.Match == MatchType.OneVSOne;

        /// <summary>Several play at once, each at a table of his own.</summary>
        public bool IsRace => room.Match == MatchType.Race;

        /// <summary>
        /// Where the stake can be chosen, as much as the fee has to be left after it. The games check the same, so nobody is
        /// sent away whom the list has let in.
        /// </summary>
        public long CoinsNeeded => room.game_RoomEntranceMoney * (room.HasStakesToChoose && room.IsForTwo ? 2L : 1);
    }

    public static RegisterAnswer Ask(Player player, int number)
    {
        if (player.Work.Data.Tables.FindData<BS_GAMETABLE>(number) is not { game_ServiceType: false } room) return RegisterAnswer.RoomClosed;
        if (!room.IsForTwo && !room.IsPractice && !((room.IsRace || room.IsCup) && player.Work.Get<RoomEvents>().All.eventIndex.Contains(number))) return RegisterAnswer.RoomClosed;
        Purse purse = player.Purse;
        return purse.Level < room.game_RoomEntranceLv ? RegisterAnswer.LevelTooLow
            : purse.Gold < room.CoinsNeeded ? RegisterAnswer.CoinsShort
            : RegisterAnswer.Welcome;
    }
}
