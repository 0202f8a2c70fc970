using System.Diagnostics;
using Felthaven.Sounds;

// Rendering all sounds takes every core for some seconds. The compiler goes first, since the build waits for it. After "nice ./run" the
// priority is low already, and might even be refused: only an administrator may raise it.
using (Process own = Process.GetCurrentProcess())
    if (own.PriorityClass == ProcessPriorityClass.Normal) own.PriorityClass = ProcessPriorityClass.BelowNormal;

return new Commands(Console.Out).Run(args);
