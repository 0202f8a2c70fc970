using System.Globalization;

namespace Felthaven.Game.Profiles;

/// <summary>How many matches of one kind a player has won, out of how many.</summary>
readonly record struct WinRate(int Won, int Played)
{
    const float Good = 50f;

    /// <summary>Index of each kind of game in the server's lists.</summary>
    public const int EightBall = 0, EightBallCup = 1, ThreeCushion = 2, CushionRace = 3, NineBall = 4, NineBallRace = 5;

    public float Percent => Played == 0 ? 0f : (float)Won / Played * 100f;

    public bool IsGood => Percent >= Good;

    public string Wins => $"{Won}{Texts.Get(Say.Victories)}";

    public string Losses => $"{Played - Won}{Texts.Get(Say.Losses)}";

    /// <summary>The percentage in brackets, as a whole number.</summary>
    public string Rate => string.Create(CultureInfo.InvariantCulture, $"({MathF.Round(Percent, MidpointRounding.AwayFromZero)}%)");

    /// <summary>
    /// A kind that is missing in the lists counts as never played: the lists may be shorter until the server has answered.
    /// </summary>
    public static WinRate Of(IReadOnlyList<int> won, IReadOnlyList<int> played, int kind) =>
        new(kind < won.Count ? won[kind] : 0, kind < played.Count ? played[kind] : 0);
}
