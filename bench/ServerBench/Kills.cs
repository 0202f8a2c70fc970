namespace Felthaven.ServerBench;

/// <summary>
/// Kills a server again and again. It must have saved each sale wholly or not at all, and every sale that it has reported.
/// </summary>
public static class Kills
{
    const int AtOnce = 6;

    /// <exception cref="InvalidDataException">Something was lost or doubled.</exception>
    public static async Task<string> Check(int count)
    {
        int[] sales = await Task.WhenAll(Enumerable.Range(0, Math.Min(AtOnce, count)).Select(lane =>
            Task.Run(() => KillAgainAndAgain((count + AtOnce - 1 - lane) / AtOnce, new Random(lane)))));
        return $"{count} kills during {sales.Sum()} sales: nothing lost, nothing doubled";
    }

    static int KillAgainAndAgain(int count, Random random)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("felthaven-kills-");
        int sales = 0;
        for (int kill = 0; kill < count; kill++)
        {
            using Child server = new(Trader.Command, folder.FullName);
            int before = Read(server.Lines.ReadLine());
            // The server may have saved one more sale than it had time to report.
            if (before < sales || before > sales + 1) throw new InvalidDataException($"{sales} sales were told, {before} have happened.");
            Task end = Task.Delay(random.Next(40)).ContinueWith(_ => server.Kill());
            sales = before;
            while (server.Lines.ReadLine() is { } line) sales = Read(line);
            end.Wait();
        }

        folder.Delete(recursive: true);
        return sales;
    }

    /// <summary>Checks what the two players own, and returns how often the cue was sold.</summary>
    static int Read(string? line)
    {
        if (line?.Split(' ').Select(int.Parse).ToArray() is not [var sales, var annas, var bens, var annasGold, var bensGold])
            throw new InvalidDataException($"The server said \"{line}\".");
        bool isSold = sales % 2 == 1;
        if ((annas, bens) != (isSold ? (0, 1) : (1, 0)) || (annasGold, bensGold) != (isSold ? (510, 490) : (500, 500)))
            throw new InvalidDataException($"After {sales} sales there were {line}.");
        return sales;
    }
}
