using System.Globalization;

namespace Felthaven.Game.State;

/// <summary>Computer players look as if they came from somewhere. Whoever is met again has the same face.</summary>
static class ComputerPlayerFace
{
    const int Faces = 59;

    static readonly int[] countries = [209, 70, 127, 150, 163, 62, 97, 126, 162, 115];

    public static void Give(MatchPlayerInfo player)
    {
        if (player.profileURL == "") player.profileURL = string.Create(CultureInfo.InvariantCulture, $"{PlayerSetting.Instant.Pictures}profile_dummy{(player.serialID % Faces) + 1:00}.jpg");
        player.aiLocation = countries[player.serialID % countries.Length];
    }
}
