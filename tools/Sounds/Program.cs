using System.Diagnostics;
using Felthaven.Sounds;

// Rendering all sounds takes every core for some seconds. The compiler goes first, since the build waits for it.
using (Process own = Process.GetCurrentProcess()) own.PriorityClass = ProcessPriorityClass.BelowNormal;

return new Commands(Console.Out).Run(args);
