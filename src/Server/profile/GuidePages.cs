using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;

namespace Felthaven.Server.Profile;

/// <summary>The pages of the guide that a player has read and been paid for.</summary>
[StorageName("GuidePages")]
public sealed class GuidePages : PlayerPart
{
    const int TooEarly = 1;

    public SortedSet<int> Read { get; set; } = [];

    public void SendAll() => Owner.Send(new rs_user_guide_list { index = [.. Read] });

    [Answers]
    public static void Complete(RequestContext context, rq_complete_user_guide asked)
    {
        BS_GUIDETABLE page = context.Row<BS_GUIDETABLE>(asked.index);
        Purse purse = context.Player.Purse;
        bool isReached = purse.Level >= page.Reward_Level;
        if (isReached && context.Player.Get<GuidePages>().Read.Add(page.index)) purse.Add(page.Reward_Type, page.Reward_Value);
        // A page whose reward was paid before gets the same answer: the client may have missed the first one.
        context.Answer(new rs_complete_user_guide { result = isReached ? 0 : TooEarly, index = page.index });
    }
}
