/*
 * Each step is its own request through GameServer.Do: Begin once, then Sell without end, with
 * Describe after each, so a printed line shows the state left by a finished step. The players'
 * purses and cues carry the state from step to step. A sale moves gold but makes none, so the
 * players' sum stays the same.
 */
using Felthaven.Server.Cues;
using Felthaven.Server.Money;
using Felthaven.Server.Requests;

namespace Felthaven.ServerBench;

/// <summary>
/// A server in which two players sell each other a cue, over and over, until it is killed. Before the first sale and after each one it
/// prints who owns what.
/// </summary>
static class Trader
{
    public const string Command = "trade";

    const int Price = 10;

    public static int Run(string folder)
    {
        using GameServer server = new(
            new(new(), new(), new(new("English", [])), new(new("", []))),
            ConnectionSettings.Load(),
            Path.Combine(folder, "accounts.db"),
            TimeProvider.System,
            new Random(),
            Console.Error.WriteLine);
        for (Action<RequestContext> next = Begin; ; next = Sell)
        {
            server.Do(next);
            string stock = "";
            server.Do(context => stock = Describe(context));
            Console.WriteLine(stock);
        }
    }

    static void Begin(RequestContext context)
    {
        (Player anna, Player ben) = (context.PlayerOf(1), context.PlayerOf(2));
        // Gold left in this folder by an earlier run means that the players are set up; selling
        // then goes on from there.
        if (anna.Purse.Gold + ben.Purse.Gold > 0) return;
        (anna.Purse.Gold, ben.Purse.Gold) = (500, 500);
        anna.Cues.Add(1101, grade: 0);
    }

    static void Sell(RequestContext context)
    {
        (Player anna, Player ben) = (context.PlayerOf(1), context.PlayerOf(2));
        (Player seller, Player buyer) = anna.Cues.All.Count > 0 ? (anna, ben) : (ben, anna);
        Cue cue = seller.Cues.All[0];
        seller.Cues.All.Remove(cue);
        buyer.Cues.All.Add(cue);
        // Counts the sales: the first number that Describe prints grows by one with each.
        cue.Grade++;
        buyer.Purse.Gold -= Price;
        seller.Purse.Gold += Price;
    }

    static string Describe(RequestContext context)
    {
        (Player anna, Player ben) = (context.PlayerOf(1), context.PlayerOf(2));
        List<Cue> cues = [.. anna.Cues.All, .. ben.Cues.All];
        // With one cue of grade 0 and 500 gold each, the first sale gives "1 0 1 510 490", the
        // second "2 1 0 500 500".
        return $"{cues.Sum(cue => cue.Grade)} {anna.Cues.All.Count} {ben.Cues.All.Count} {anna.Purse.Gold} {ben.Purse.Gold}";
    }
}
