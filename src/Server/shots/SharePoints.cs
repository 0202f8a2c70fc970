using Felthaven.Core.Data;
using Felthaven.Server.Goods;

namespace Felthaven.Server.Shots;

/// <summary>Points that a player has got for sharing shots, and how often they have shared today.</summary>
[StorageName("SharePoints")]
public sealed class SharePoints : PlayerPart
{
    const int Most = 10;

    /// <summary>A player can take these once in a round, one after the other, for ten points each.</summary>
    static readonly Item[][] rewards =
    [
        [Item.Of(ServerMoneyType.Gold, 1000), Item.Of(ServerMoneyType.Crystal, 5)],
        [Item.Of(ServerMoneyType.Gold, 2000), Item.Of(ServerMoneyType.Crystal, 10)],
        [Item.Of(ServerMoneyType.Gold, 4000), Item.Of(ServerMoneyType.Diamond, 10)],
    ];

    public int Round { get; set; }

    /// <summary>Rewards taken in this round.</summary>
    public int Step { get; set; }

    public int Points { get; set; }

    public DateTime Day { get; set; }

    /// <summary>Shots shared on <see cref="Day"/>.</summary>
    public int Shares { get; set; }

    /// <summary>Returns what the player has. Points start again with each round, the number of shares with each day.</summary>
    public static SharePoints Of(Player player)
    {
        (SharePoints own, RequestContext context) = (player.Get<SharePoints>(), player.Context);
        int round = ShotRound.Current(context).Round;
        if (own.Round != round) (own.Round, own.Step, own.Points) = (round, 0, 0);
        if (own.Day != context.Today) (own.Day, own.Shares) = (context.Today, 0);
        return own;
    }

    [Command("gives a player points for shared shots; ten bring a reward")]
    public static void ShotPoints(RequestContext _, Player player, int points)
    {
        SharePoints own = Of(player);
        own.Points += points;
        own.Send();
    }

    [Answers]
    public static void Send(RequestContext context, rq_shot_clip_info _) => Of(context.Player).Send();

    [Answers]
    public static void Reward(RequestContext context, rq_share_shot_point_reward _)
    {
        const int NotReady = 1, PointsMissing = 2;
        SharePoints own = Of(context.Player);
        int refusal = own.Step >= rewards.Length ? NotReady : own.Points < Most ? PointsMissing : 0;
        context.Answer(new rs_share_shot_point_reward { result = refusal });
        if (refusal != 0) return;
        Item[] reward = rewards[own.Step++];
        own.Points -= Most;
        own.Send();
        // The client shows a reward only after the answer that grants it.
        context.NextBatch();
        context.Player.Reward(RewardKind.SharedShots, 0, reward);
    }

    void Send()
    {
        ShotRound round = ShotRound.Current(Context);
        Owner.Send(new rs_shot_clip_info
        {
            clipPointStep = Step,
            clipPoint = Points,
            maxClipPoint = Most,
            shareCount = Shares,
            remainShareTime = (long)(Context.Today.AddDays(1) - Context.Now).TotalSeconds,
            roundId = round.Round,
            remainRoundTime = (int)(round.Ends - Context.Now).TotalSeconds,
        });
    }
}
