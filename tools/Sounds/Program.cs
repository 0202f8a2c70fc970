using Felthaven.Sounds;

return new Commands(Console.Out).Run(args);
