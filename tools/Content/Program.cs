/*
 * Hands the arguments to Commands and returns its result as the exit code.
 */
using Felthaven.Content;

return new Commands(Console.Out).Run(args);
