namespace Felthaven.Server.Clubs;

public static class PlayersClub
{
    extension(Player player)
    {
        /// <summary>Null for a player without a club, and for one whose club can't be read.</summary>
        public Club? Club => player.Get<Membership>().Club is not 0 and var serial ? player.Context.Clubs.Find(serial) : null;

        /// <summary>Whether the player is in a club, even in one that can't be read.</summary>
        public bool HasClub => player.Context.Clubs.Exists(player.Get<Membership>().Club);
    }

    extension(RequestContext context)
    {
        public ClubRegister Clubs => context.Get<ClubRegister>().CatchUp();
    }
}
