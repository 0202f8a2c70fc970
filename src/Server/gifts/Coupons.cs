using Felthaven.Server.Accounts;

namespace Felthaven.Server.Gifts;

/// <summary>Codes that bring a gift by mail, once to each player. They stand in a file beside this one.</summary>
[StorageName("Coupons")]
public sealed class Coupons : PlayerPart
{
    const int Done = 0, Unknown = 1, UsedBefore = 2;

    static readonly ILookup<string, string> commands = CommandFile.Read("coupons").Select(line => line.Split(' ', 2))
        .ToLookup(parts => parts[0], parts => parts[1], StringComparer.OrdinalIgnoreCase);

    /// <summary>Codes that the player has used, the latest last.</summary>
    public List<string> Used { get; set; } = [];

    /// <summary>When the last code was used; 0 after the next request, because only that one can be a repeat.</summary>
    public long UsedAt { get; set; }

    [Answers]
    public static void Use(RequestContext context, rq_use_coupon asked)
    {
        string code = asked.couponcode.Trim().ToUpperInvariant();
        Coupons coupons = context.Player.Get<Coupons>();
        bool isAskedAgain = coupons.IsAskedAgain(code);
        coupons.UsedAt = 0;
        int result = !commands.Contains(code) ? Unknown : coupons.Used.Contains(code) && !isAskedAgain ? UsedBefore : Done;
        if (result == Done && !isAskedAgain)
        {
            coupons.Used.Add(code);
            coupons.UsedAt = context.Seconds;
            CommandFile.Run(context.Player, commands[code]);
        }

        context.Answer(new rs_use_coupon { result = (sbyte)result });
    }

    /// <summary>
    /// Whether the client repeats its last request after a new login, because the connection was lost before the answer arrived.
    /// </summary>
    bool IsAskedAgain(string code)
    {
        const long Long = 10 * 60;
        long back = Owner.Account.LastSeen;
        return code == Used.LastOrDefault() && UsedAt > 0 && back > UsedAt && back - UsedAt < Long;
    }
}
