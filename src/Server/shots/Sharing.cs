using System.Buffers.Binary;
using System.Numerics;
using Felthaven.Server.Money;
using Felthaven.Server.Notices;

namespace Felthaven.Server.Shots;

/// <summary>Lets players share their shots.</summary>
static class Sharing
{
    const int PointsForShot = 7, MostBadges = 3, Badges = 11;

    /// <summary>The most bytes of a recording that fit into one message to a client.</summary>
    const int LargestRecord = 16_361;

    /// <summary>The most bytes of an unpacked recording. A client sends their number before the packed data.</summary>
    const int LargestPlain = 1 << 20;

    enum Result
    {
        Shared = 0,
        SharedBefore = 1,
        IsBestShot = 2,
        Unfit = -1,
        TooLarge = -2,
        WrongBadges = -3,
        CoinsShort = -6,
        NoShareLeft = -7,
    }

    [Answers]
    public static void Share(RequestContext context, rq_shot_clip_share asked)
    {
        Result result = Check(context, asked);
        if (result == Result.Shared)
        {
            SharePoints own = SharePoints.Of(context.Player);
            context.Player.Purse.Gold -= Features.SharePrices[own.Shares++];
            own.Points += PointsForShot + BitOperations.PopCount((uint)asked.symbolMask);
            SharedShot shot = context.Get<SharedShot>(context.NewSerial());
            (shot.Player, shot.Clip, shot.Game, shot.Badges, shot.Time) =
                (context.Player.Serial, asked.shotClipId, (SharedGame)asked.clipType, asked.symbolMask, context.Now);
            ShotRound.Current(context).Add(shot);
            context.Get<ShotRecord>(shot.Number).Content = [.. asked.metaData];
        }

        context.Answer(new rs_shot_clip_share { result = (int)result });
    }

    /// <summary>Tells a client which of the player's shots are shared, and which are among the best.</summary>
    [Answers]
    public static void Send(RequestContext context, rq_shot_clip_list asked)
    {
        const sbyte Unknown = 0, Shared = 1, Best = 2, Winner = 3;
        ShotRound round = ShotRound.Current(context);
        context.Answer(new rs_shot_clip_list { shotClipId = asked.shotClipId, clipStatus = [.. asked.shotClipId.Select(StatusOf)] });

        sbyte StatusOf(long clip) =>
            round.Find(context.Player, clip) is not { } shot ? Unknown : !round.IsBest(shot) ? Shared : round.HasWon(shot) ? Winner : Best;
    }

    static Result Check(RequestContext context, rq_shot_clip_share asked)
    {
        ShotRound round = ShotRound.Current(context);
        SharedShot? before = round.Find(context.Player, asked.shotClipId);
        int shares = SharePoints.Of(context.Player).Shares;
        return !Enum.IsDefined((SharedGame)asked.clipType) || !IsRecord([.. asked.metaData]) ? Result.Unfit
            : asked.metaData.Count > LargestRecord ? Result.TooLarge
            : asked.symbolMask >> Badges != 0 || BitOperations.PopCount((uint)asked.symbolMask) > MostBadges ? Result.WrongBadges
            : before != null ? round.IsBest(before) ? Result.IsBestShot : Result.SharedBefore
            : shares >= Features.SharePrices.Length ? Result.NoShareLeft
            : context.Player.Purse.Gold < Features.SharePrices[shares] ? Result.CoinsShort
            : Result.Shared;
    }

    /// <summary>Looks only at the beginning; the clients that play a recording check all of it.</summary>
    static bool IsRecord(ReadOnlySpan<byte> content) =>
        content.Length > sizeof(int) && BinaryPrimitives.ReadInt32LittleEndian(content) is > 0 and <= LargestPlain
        && content[sizeof(int)..].StartsWith("BZh"u8);
}
