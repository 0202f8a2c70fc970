using System.Diagnostics;
using Felthaven.Sounds;

// All sounds take every core for some seconds. Whoever builds waits for the compiler, so that goes first.
using (Process own = Process.GetCurrentProcess()) own.PriorityClass = ProcessPriorityClass.BelowNormal;

return new Commands(Console.Out).Run(args);
