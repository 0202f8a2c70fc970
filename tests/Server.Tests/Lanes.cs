// Each test has a server and a folder of its own, so the long tests of one class can run side by side, too.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]
