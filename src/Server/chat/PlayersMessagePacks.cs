/*
 * Gives each Player a MessagePacks property that looks its packs up through Get.
 */
namespace Felthaven.Server.Chat;

public static class PlayersMessagePacks
{
    extension(Player player)
    {
        public MessagePacks MessagePacks => player.Get<MessagePacks>();
    }
}
