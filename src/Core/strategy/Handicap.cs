using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>
/// How well a computer player does. Against beginners it gives away the first match and about every second one after it: it misses on
/// purpose when it would get too far ahead, and often when one more ball or point would win.
/// </summary>
/// <param name="Unsteadier">How far the player's shots miss, as a multiple of a good amateur's error.</param>
/// <param name="Mercy">From 0 for playing to win, to 1 for never winning if it can be helped; above 1 the player stays behind as
/// well.</param>
public readonly record struct Handicap(double Unsteadier, double Mercy)
{
    /// <summary>Letters for the results of matches, in a text with one letter for each match.</summary>
    public const char Won = 'w', Lost = 'l';

    /// <summary>Computer players go easy only on people below this level.</summary>
    public const int GrownUp = 10;

    /// <summary>
    /// From this level on, a computer player is as steady as a good amateur; at level 0 its shots miss three times as far.
    /// </summary>
    const int SteadyLevel = 20;

    const int DefeatsToComfort = 2, WinsToChallenge = 3;

    const double FirstWin = 1.15, Usual = 0.6, Comfort = 0.3, Challenge = 0.65, MostEffort = 0.6;

    public static Handicap GoodAmateur { get; } = new(1, 0);

    /// <summary>A computer player of this level that plays to win.</summary>
    public static Handicap Of(int level) => new(1 + (2 * Math.Clamp(SteadyLevel - level, 0, SteadyLevel) / (double)SteadyLevel), 0);

    /// <summary>A computer player that goes easy on a beginner.</summary>
    /// <param name="level">The computer player's own.</param>
    /// <param name="results">How the beginner's matches have ended, the first one first.</param>
    public static Handicap Against(int level, string results)
    {
        Handicap plain = Of(level);
        if (!results.Contains(Won)) return plain with { Mercy = FirstWin };
        double mercy = Usual;
        int run = 0;
        foreach (char result in results)
        {
            run = result == Won ? Math.Max(run, 0) + 1 : Math.Min(run, 0) - 1;
            if (run <= -DefeatsToComfort) mercy = Math.Min(mercy + Comfort, 1);
            if (run >= WinsToChallenge) mercy = Math.Max(mercy - Challenge, -MostEffort);
        }

        return new(plain.Unsteadier * (1 + Math.Min(mercy, 0)), Math.Max(mercy, 0));
    }

    /// <summary>
    /// The handicap for the next shot at carom. Once time is up and the next point wins, the player plays to win, with a steady hand: if
    /// one player can't score and the other won't, the match never ends.
    /// </summary>
    public Handicap AtCarom(in CaromTurn turn, int goal) => turn.SuddenDeath ? new(Math.Min(Unsteadier, 1), 0)
        : this with { Mercy = turn.Score + 1 >= goal ? SparesLast : Spares(turn.Score - turn.OpponentsScore) };

    /// <summary>How likely the player gives a ball or a point away.</summary>
    /// <param name="lead">How many balls or points fewer than the opponent the player still needs.</param>
    public double Spares(int lead) => Mercy == 0 ? 0 : Math.Clamp((2 * Mercy) - 1 + (0.3 * lead), 0, Mercy);

    /// <summary>How likely the player gives away the ball or point that would win.</summary>
    public double SparesLast => Mercy;
}
