using System.Globalization;

namespace Felthaven.Game.State;

/// <summary>Computer players look as if they came from somewhere.</summary>
static class ComputerPlayerFace
{
    const int Faces = 59;

    static readonly int[] countries = [209, 70, 127, 150, 163, 62, 97, 126, 162, 115];
    static readonly Lazy<string> folder = new(static () => ConnectionSettings.Load().Pictures);

    public static void Give(MatchPlayerInfo player)
    {
        player.profileURL = string.Create(CultureInfo.InvariantCulture, $"{folder.Value}profile_dummy{Stage.Random.Whole(1, Faces + 1):00}.jpg");
        player.aiLocation = countries[Stage.Random.Whole(0, countries.Length)];
    }
}
