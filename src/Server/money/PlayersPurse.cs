using Felthaven.Core.Data.Records;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Money;

public static class PlayersPurse
{
    extension(Player player)
    {
        /// <summary>If the player still awaits the end of a ranking week, they get its prizes and their new league first.</summary>
        public Purse Purse
        {
            get
            {
                WeekEnd.Settle(player);
                return player.Get<Purse>();
            }
        }

        /// <summary>The extras that players of this league get.</summary>
        public BS_LEAGUE_VIP League => player.Work.Row<BS_LEAGUE_VIP>(player.Purse.Grade - 100);
    }
}
