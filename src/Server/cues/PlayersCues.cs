/*
 * Shortens player.Get for a player's cues and pieces to properties.
 */
namespace Felthaven.Server.Cues;

public static class PlayersCues
{
    extension(Player player)
    {
        public CueStock Cues => player.Get<CueStock>();

        public CuePieces CuePieces => player.Get<CuePieces>();
    }
}
