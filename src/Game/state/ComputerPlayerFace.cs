namespace Felthaven.Game.State;

/// <summary>
/// Gives a computer player a country, and a picture if the server has sent none. Both depend only on the player's number, so they are the
/// same at every meeting.
/// </summary>
static class ComputerPlayerFace
{
    static readonly int[] countries = [209, 70, 127, 150, 163, 62, 97, 126, 162, 115];

    public static void Give(MatchPlayerInfo player)
    {
        if (player.profileURL == "") player.profileURL = NetData.PictureOf(player.serialID);
        player.aiLocation = countries[player.serialID % countries.Length];
    }
}
