using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Money;

public static class PlayersPurse
{
    extension(Player player)
    {
        public Purse Purse => player.Get<Purse>();

        /// <summary>The extras that players of this league get.</summary>
        public BS_LEAGUE_VIP League => player.Context.Row<BS_LEAGUE_VIP>(player.Purse.Grade - 100);
    }
}
