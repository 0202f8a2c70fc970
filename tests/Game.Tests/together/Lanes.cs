// Each player has a separate stage here, so tests can run side by side. More than four would only wait, and need more copies of the game.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All, MaxThreads = 4)]
