namespace Felthaven.Game.Shots.Sharing;

/// <summary>How menus show each <see cref="SharedGame"/>.</summary>
static class SharedGames
{
    /// <summary>The discipline of a game; for carom it is 3-cushion, which stands for both.</summary>
    public static Discipline DisciplineOf(int game) => Discipline.Of((SharedGame)game switch
    {
        SharedGame.EightBall => GameMode.Mode8Ball,
        SharedGame.NineBall => GameMode.Mode9Ball,
        _ => GameMode.Mode3Cushion,
    });

    /// <summary>Text key of the game's name.</summary>
    public static string NameOf(int game) => (SharedGame)game == SharedGame.Carom ? Say.Carom : DisciplineOf(game).Name;
}
