/*
 * Picks a benchmark or check by the command line, waits for it and prints the lines it returns.
 * The arms of Trader and Host take a folder and supply the exit code themselves. The help leaves
 * these two out; Kills starts the first of them through Child.
 */
using Felthaven.ServerBench;

// The first matching arm wins, so a bare "players" must stand before the arm with a list, which
// would also match without counts. Words that fit no arm, such as "kills" without a count, print
// the help. A count that isn't a number throws in int.Parse.
return args switch
{
    ["players"] => Print(await Exchanges.Measure(1, 100, 1000)),
    ["players", .. var counts] => Print(await Exchanges.Measure([.. counts.Select(int.Parse)])),
    ["crowd", .. var counts] => Print(await Crowd.Measure([.. counts.Length == 0 ? [1000] : counts.Select(int.Parse)])),
    ["encryption"] => Print(await Encryption.Measure(2000)),
    ["encryption", var count] => Print(await Encryption.Measure(int.Parse(count))),
    ["kills", var count] => Print([await Kills.Check(int.Parse(count))]),
    ["frames", var count] => Print([await Storm.Check(int.Parse(count))]),
    ["clubs", var count] => Print([await Clubs.Check(int.Parse(count))]),
    ["growth"] => Print(await Growth.Measure(100_000)),
    ["growth", var count] => Print(await Growth.Measure(int.Parse(count))),
    ["month"] => Print(await Month.Play(100)),
    ["promises"] => Print(await Promises.Check()),
    [Trader.Command, var folder] => Trader.Run(folder),
    [Host.Command, var folder] => Host.Run(folder),
    _ => Print(
    [
        "players [COUNT ...]   exchanges a second and the time of an answer with so many players",
        "crowd [COUNT ...]     so many players do what players do, a third of them at tables: how long answers take, and what a player costs",
        "encryption [COUNT]    what so many players on other machines cost the server, against as many on this one",
        "kills COUNT           kills a server that moves coins and cues, and counts both afterwards",
        "clubs COUNT           eight players send club requests at the same time: whether clubs and purses are right afterwards",
        "growth [COUNT]        the server's time for each frequent request with so many accounts against a hundred, and its longest standstill in a week",
        "month                 a hundred players play for thirty days: who gets rich, and who can't pay any table",
        "promises              one new account lives for 31 days: what the screens promise, and what it held before and after",
        "frames COUNT          throws damaged, cut, huge and senseless frames at a server while somebody plays",
    ]),
};

// Returns 0 as the exit code, even after the help. When Kills finds an error it throws, so its
// result never gets here.
static int Print(IEnumerable<string> lines)
{
    foreach (string line in lines) Console.WriteLine(line);
    return 0;
}
