/*
 * Builds the one message that puts a returning client back into its match, seen from that player's
 * seat. Of fills in what the games have in common, then gives the state fields their meaning by
 * game: scores and a cue ball without a pool judge, or the bits that DescribePool sets with one.
 * It only reads the match, so the caller's match stays as it was.
 */
using Felthaven.Core.Rules;

namespace Felthaven.Server.Matches;

/// <summary>All that a returning client needs to go on with a match.</summary>
static class Recap
{
    /// <param name="match">As it stands.</param>
    /// <param name="own">The seat that comes back.</param>
    public static rs_pvp_rejoin_match Of(Match match, int own)
    {
        Seat seat = match.Seats[own], other = match.Seats[1 - own];
        rs_user_info info = BotOpponents.Describe(match.Context.PlayerOf(seat.Player), other.Player);
        // The profile and cue fields describe the opponent; those named my and takeMoney1 belong
        // to the returning player.
        rs_pvp_rejoin_match all = new()
        {
            userSerial = info.userSerial,
            nickname = info.nickname,
            profile = info.profile,
            grade = info.grade,
            lv = info.lv,
            cueIndex = info.equippedCueIndex,
            cueGrade = info.equippedCueGrade,
            cueLevel = info.equippedCueLv,
            cueAdvStat = info.cueAdvStat,
            turnPlayer = match.ShootingSeat.Player,
            turnTime = (long)Turns.ShownTime(match).TotalMilliseconds,
            // Racers see the race's clock instead.
            remainTime = match.IsRace
                ? MatchTime.Milliseconds(match)
                : (long)Turns.ShownRest(match).TotalMilliseconds,
            // 0 tells a carom client that the next lead decides. Before that, at least 1 is sent even if the time is up, for the last turn.
            matchTime = match.PoolJudge == null && !match.Carom.SuddenDeath
                ? Math.Max(1, MatchTime.Milliseconds(match))
                : MatchTime.Milliseconds(match),
            initValue = match.Seed,
            tableInfo = match.Layout?.Places ?? [],
            ballDirInfo = match.Layout?.Turns ?? [],
            myWinCnt = match.WinsOf(own),
            otherWinCnt = match.WinsOf(1 - own),
            entryFee = match.Price,
            comboCount = match.Combo,
            havingMoney = Stakes.CoinsOf(match, other) - other.Takings,
            tableMoney = match.Pot,
            takeMoney1 = seat.Takings,
            takeMoney2 = other.Takings,
            myCard = [.. seat.Cards],
            myDroppedCard = [.. seat.DroppedCards],
            otherCard = [.. other.Cards],
            otherDroppedCard = [.. other.DroppedCards],
            comboPocket = PocketBonus.PocketsOf(match),
            comboRewardIndex = PocketBonus.RewardsOf(match),
            noMoreDisconn = (byte)(!match.IsRace && seat.Returns >= LostConnections.AllowedReturns ? 1 : 0),
            aiPlayer = (byte)(other.Kind == SeatKind.Computer ? 1 : 0),
        };
        // The place is kept as the shooter's client sent it, in doubles. This message carries
        // floats instead, X first and then Y in one array.
        if (match.CueBall is { } cueBall)
        {
            all.cueBallPos =
            [
                .. ShotBytes.Pack((float)ShotBytes.Unpack<double>(cueBall.ballPosX)),
                .. ShotBytes.Pack((float)ShotBytes.Unpack<double>(cueBall.ballPosY)),
            ];
        }

        // Without a pool judge, matchState is the opponent's score and ballState the returning
        // player's own.
        if (match.PoolJudge is not { } judge) (all.matchState, all.ballState, all.myBall) = (other.Score, seat.Score, match.CueBallOf(own));
        else DescribePool(match, judge, own, all);
        return all;
    }

    static void DescribePool(Match match, PoolJudge judge, int own, rs_pvp_rejoin_match all)
    {
        // Each flag is a bit of its own, so they add up: a break with open groups and the ball in
        // hand is 1 + 2 + 8 = 11, or 15 while the tables are still being set up.
        const int Break = 1, OpenGroups = 2, Waits = 4, BallInHand = 8, CallShift = 16;
        PoolTurn turn = match.Pool;
        all.matchState = (turn.IsBreak ? Break : 0)
            | (turn.Group == PlayBallType.None && !judge.SharesBalls ? OpenGroups : 0) | (turn.BallInHand ? BallInHand : 0);
        // The opponent has no table yet, so nobody can break.
        if (match.Phase == MatchPhase.Entering) all.matchState |= Waits;
        // The group belongs to the seat in turn.Seat, so the player in the other seat is told the
        // opposite one.
        if (turn.Group != PlayBallType.None) all.myBall = Shots.GroupNumber(turn.Seat == own ? turn.Group : PoolBalls.Other(turn.Group));
        if (judge.SharesBalls)
        {
            // What is in the rack but no longer on the table has gone. The shift drops the lowest
            // bit and moves the rest down: bits 1 and 3, which make 10, are sent as 5.
            all.ballState = (judge.Rack - turn.Table).Bits >> 1;
            // This has to come after the group is set, since here myBall means the balls this
            // player has potted and replaces any group number.
            all.myBall = match.Seats[own].Potted.Bits >> 1;
        }

        // Pocket 0 is a valid call, so null alone means that none was called. Pocket 0 sets bit 16
        // and pocket 5 bit 21.
        if (turn.CalledPocket is { } pocket) all.pocketState = 1 << (CallShift + pocket);
    }
}
