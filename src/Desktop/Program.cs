Console.WriteLine("Felthaven");
