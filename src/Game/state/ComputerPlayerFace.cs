namespace Felthaven.Game.State;

/// <summary>Computer players look as if they came from somewhere. Whoever is met again has the same face.</summary>
static class ComputerPlayerFace
{
    static readonly int[] countries = [209, 70, 127, 150, 163, 62, 97, 126, 162, 115];

    public static void Give(MatchPlayerInfo player)
    {
        if (player.profileURL == "") player.profileURL = NetData.PictureOf(player.serialID);
        player.aiLocation = countries[player.serialID % countries.Length];
    }
}
