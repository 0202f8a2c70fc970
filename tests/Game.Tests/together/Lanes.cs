// Each player has a separate stage here, so tests can run side by side. More threads would need more copies of the game, all compiled anew.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All, MaxThreads = 4)]
