using Felthaven.Server.Orders;

namespace Felthaven.Server.Gifts;

/// <summary>Codes that bring a gift by mail, once to each player. They stand in a file beside this one.</summary>
public sealed class Coupons : PlayerPart
{
    const int Done = 0, Unknown = 1, UsedBefore = 2;

    static readonly ILookup<string, string> orders = OrderList.Read("coupons").Select(line => line.Split(' ', 2))
        .ToLookup(parts => parts[0], parts => parts[1], StringComparer.OrdinalIgnoreCase);

    public List<string> Used { get; set; } = [];

    [Answers]
    public static void Use(Work work, rq_use_coupon asked)
    {
        string code = asked.couponcode.Trim().ToUpperInvariant();
        List<string> used = work.Player.Get<Coupons>().Used;
        int result = !orders.Contains(code) ? Unknown : used.Contains(code) ? UsedBefore : Done;
        if (result == Done)
        {
            used.Add(code);
            OrderList.Run(work.Player, orders[code]);
        }

        work.Answer(new rs_use_coupon { result = (sbyte)result });
    }
}
