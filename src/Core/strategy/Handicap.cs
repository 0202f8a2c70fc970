using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>
/// How well a computer player does. Whoever has just begun meets opponents who let him win his first match and about every second one after
/// it: they give away what would leave him too far behind, and seldom take the last ball from him.
/// </summary>
/// <param name="Unsteadier">So many times as far as a good amateur's hand his misses.</param>
/// <param name="Mercy">From 0, where he plays as well as he can, to 1, where he never wins if he can help it; above it he stays behind as well.</param>
public readonly record struct Handicap(double Unsteadier, double Mercy)
{
    /// <summary>As results are written down, one letter for each match.</summary>
    public const char Won = 'w', Lost = 'l';

    /// <summary>From this level on a player looks after himself.</summary>
    public const int GrownUp = 10;

    /// <summary>From this level on a hand is as steady as an amateur's gets; a beginner's misses three times as far.</summary>
    const int SteadyLevel = 20;

    const int DefeatsToComfort = 2, WinsToChallenge = 3;

    const double FirstWin = 1.15, Usual = 0.6, Comfort = 0.3, Challenge = 0.65, MostEffort = 0.6;

    public static Handicap GoodAmateur { get; } = new(1, 0);

    /// <summary>He plays as his level tells.</summary>
    public static Handicap Of(int level) => new(1 + (2 * Math.Clamp(SteadyLevel - level, 0, SteadyLevel) / (double)SteadyLevel), 0);

    /// <summary>He plays against a beginner.</summary>
    /// <param name="level">His own.</param>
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
    /// How he plays his next shot at carom. Once time is up and the next point wins, he spares nobody and has a steady hand: a match in which
    /// the one can't score and the other one won't has no end.
    /// </summary>
    public Handicap AtCarom(in CaromTurn turn, int goal) => turn.SuddenDeath ? new(Math.Min(Unsteadier, 1), 0)
        : this with { Mercy = turn.Score + 1 >= goal ? SparesLast : Spares(turn.Score - turn.OpponentsScore) };

    /// <summary>How likely he gives a ball or a point away.</summary>
    /// <param name="lead">So much less than the other one he still needs.</param>
    public double Spares(int lead) => Mercy == 0 ? 0 : Math.Clamp((2 * Mercy) - 1 + (0.3 * lead), 0, Mercy);

    /// <summary>... and the one that wins.</summary>
    public double SparesLast => Mercy;
}
