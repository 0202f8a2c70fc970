// Each player has a stage of his own here. More tests at once would only wait for each other, and need more copies of the game.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All, MaxThreads = 4)]
