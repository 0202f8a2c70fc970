namespace Felthaven.Server.Clubs;

public static class PlayersClub
{
    extension(Player player)
    {
        /// <summary>Null for a player without a club.</summary>
        public Club? Club => player.Get<Membership>().Club is not 0 and var serial ? player.Work.Clubs.Find(serial) : null;
    }

    extension(Work work)
    {
        public ClubRegister Clubs => work.Get<ClubRegister>().CatchUp();
    }
}
