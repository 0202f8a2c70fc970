using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench/Benchmarks -- --filter '*Message*'
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
