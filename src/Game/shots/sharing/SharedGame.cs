namespace Felthaven.Game.Shots.Sharing;

/// <summary>The games by which shared shots are sorted, in the order of their buttons. Both carom games are one.</summary>
static class SharedGame
{
    public const int EightBall = 0, NineBall = 1, Carom = 2;

    /// <summary>The discipline of a game; for carom it is 3-cushion, which stands for both.</summary>
    public static Discipline DisciplineOf(int game) => Discipline.Of(game switch
    {
        EightBall => GameMode.Mode8Ball,
        NineBall => GameMode.Mode9Ball,
        _ => GameMode.Mode3Cushion,
    });

    /// <summary>Text key of the game's name.</summary>
    public static string NameOf(int game) => game == Carom ? Say.Carom : DisciplineOf(game).Name;
}
