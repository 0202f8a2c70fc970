using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using Felthaven.Server.Notices;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Rooms;

/// <summary>Who may play in which room, and what he stakes there.</summary>
static class Entrance
{
    extension(BS_GAMETABLE room)
    {
        /// <summary>Nobody else is needed.</summary>
        public bool IsPractice => room.game_RoomType is
            EGAME_ROOM_TYPE._8BALL_PRACTICE or EGAME_ROOM_TYPE._3CUSHION_PRACTICE or EGAME_ROOM_TYPE._9BALL_PRACTICE;

        public bool IsForTwo => room.game_RoomType is EGAME_ROOM_TYPE._8BALL_1V1 or EGAME_ROOM_TYPE._3CUSHION_1V1 or EGAME_ROOM_TYPE._9BALL_1V1;

        /// <summary>Several play at once, each at a table of his own.</summary>
        public bool IsRace => room.game_RoomType is EGAME_ROOM_TYPE._3CUSHION_RACE or EGAME_ROOM_TYPE._9BALL_RACE;

        /// <summary>Each point costs the other one coins.</summary>
        public bool IsForStakes => room.game_RoomRule1 is EGAME_ROOM_RULE1._8BALL_BETTING or EGAME_ROOM_RULE1._9BALL_BETTING
            or EGAME_ROOM_RULE1._3CUSHION_BETTING or EGAME_ROOM_RULE1._3CUSHION_BETTING_OUTSIDERAIL or EGAME_ROOM_RULE1._3CUSHION_BETTING_OUTSIDERAIL_END;

        /// <summary>
        /// Where the stake can be chosen, as much as the fee has to be left after it. The games check the same, so nobody is
        /// sent away whom the list has let in.
        /// </summary>
        public long CoinsNeeded => room.game_RoomEntranceMoney * (room.HasStakesToChoose && room.IsForTwo ? 2L : 1);

        bool HasStakesToChoose => room.game_RoomRule1 is EGAME_ROOM_RULE1._8BALL_BETTING or EGAME_ROOM_RULE1._9BALL_BETTING or EGAME_ROOM_RULE1._3CUSHION_BETTING;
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
