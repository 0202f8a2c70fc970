/*
 * Gives each Player a Characters property that looks its CharacterCards up through Get.
 */
namespace Felthaven.Server.Characters;

public static class PlayersCharacters
{
    extension(Player player)
    {
        public CharacterCards Characters => player.Get<CharacterCards>();
    }
}
