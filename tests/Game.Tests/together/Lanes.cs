// Each player has a separate stage here, so tests can run side by side. More threads need more copies of the game, and compiling those already
// takes half of the time.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All, MaxThreads = 3)]
