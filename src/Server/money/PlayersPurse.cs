namespace Felthaven.Server.Money;

public static class PlayersPurse
{
    extension(Player player)
    {
        public Purse Purse => player.Get<Purse>();
    }
}
