using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Characters;
using Felthaven.Server.Clubs;
using Felthaven.Server.Money;
using Felthaven.Server.Notices;

namespace Felthaven.Server.Matches;

/// <summary>Scoring shots fill a gauge; when it is full, the characters of the player's team may help.</summary>
static class Gauge
{
    /// <summary>What one scoring shot brings.</summary>
    public const int Share = Features.FullGauge / Shares;

    const int Shares = 10;
    const int Thousand = 1000;

    /// <summary>Row of the skill that a team gets when its characters form a set.</summary>
    const int RaisesRewards = 303;

    /// <summary>Gauges carry over from match to match, since a single frame hardly fills one.</summary>
    public static void Begin(Match match)
    {
        foreach (Seat seat in match.Seats.Where(seat => seat.Kind != SeatKind.Elsewhere))
        {
            if (seat.IsPerson) match.Context.PlayerOf(seat.Player).Characters.BeginDay();
            int value = seat.IsPerson ? match.Context.PlayerOf(seat.Player).Characters.Gauge : match.Context.Random.Next(Shares) * Share;
            if (value > 0 && Teams.Of(match.Context, seat).Count > 0) Set(match, seat, value % Features.FullGauge);
        }
    }

    /// <summary>Sends both gauges to a returning player, whose client has lost them.</summary>
    public static void Remind(Match match, int returned)
    {
        foreach (Seat seat in match.Seats)
            match.Send(returned, new rs_pvp_lucky_gauge { userSerial = seat.Player, luckyGauge = seat.Gauge });
    }

    /// <summary>Called when the shooter has scored.</summary>
    public static void Fill(Match match)
    {
        Seat seat = match.ShootingSeat;
        List<TeamMember> team = Teams.Of(match.Context, seat);
        if (team.Count == 0) return;
        Set(match, seat, Math.Min(seat.Gauge + Share, Features.FullGauge));
        if (seat.Gauge < Features.FullGauge) return;
        List<bool> fire = [.. team.Select(one => Fires(match, seat, one))];
        match.Send(new rs_pvp_active_skill
        {
            userSerial = seat.Player,
            actCharIndex = [.. team.Select((one, place) => fire[place] ? one.Row.index : 0)],
            actCharGrade = [.. team.Select(one => one.Row.Grade)],
            actCharLevel = [.. team.Select(one => one.Level)],
        });
    }

    /// <summary>Empties full gauges. Called at each stroke, so that players see them full until then.</summary>
    public static void Empty(Match match)
    {
        foreach (Seat seat in match.Seats.Where(seat => seat.Gauge >= Features.FullGauge)) Set(match, seat, 0);
    }

    public static void Set(Match match, Seat seat, int value)
    {
        seat.Gauge = value;
        if (seat.IsPerson) match.Context.PlayerOf(seat.Player).Characters.Gauge = value;
        match.Send(new rs_pvp_lucky_gauge { userSerial = seat.Player, luckyGauge = value });
    }

    static bool Fires(Match match, Seat seat, TeamMember one)
    {
        if (one.Skill is not { } skill || match.Context.Random.Next(Thousand) >= skill.Active_Rate) return false;
        CHAR_SKILL_TYPE kind = (CHAR_SKILL_TYPE)skill.Skill_Index;
        // This skill brings a share of the fee, so without a fee it can't help.
        if (kind == CHAR_SKILL_TYPE.CHAR_SKILL_GOLD && match.Price == 0) return false;
        if (!seat.IsPerson) return true;
        Player player = match.Context.PlayerOf(seat.Player);
        if (!CanHelp(player, kind) || !player.Characters.UseSkill(one.Row)) return false;
        long amount = AmountOf(match, seat, skill, kind);
        if (kind == CHAR_SKILL_TYPE.CHAR_SKILL_CLUBPOINT) player.Club!.Earn(player.Serial, (int)amount);
        else if (MoneyOf(kind) is { } money) player.Purse.Add(money, amount);
        return true;
    }

    /// <summary>Club points need a club.</summary>
    static bool CanHelp(Player player, CHAR_SKILL_TYPE kind) => kind switch
    {
        CHAR_SKILL_TYPE.CHAR_SKILL_AIM_COUNT or CHAR_SKILL_TYPE.CHAR_SKILL_FOUL_GUARD => true,
        CHAR_SKILL_TYPE.CHAR_SKILL_CLUBPOINT => player.Club != null,
        _ => MoneyOf(kind) != null,
    };

    /// <summary>The client shows the same amount beside the character.</summary>
    static long AmountOf(Match match, Seat seat, BS_CHAR_LVLUP_GLOBAL skill, CHAR_SKILL_TYPE kind)
    {
        long amount = kind == CHAR_SKILL_TYPE.CHAR_SKILL_GOLD ? match.Price * skill.Active_Value / Thousand : skill.Active_Value;
        BS_CHAR_SET? set = match.Context.Data.Views.Characters.FindSet(Teams.Of(match.Context, seat).Select(one => one.Row));
        bool isRaised = set?.Skill_Index == RaisesRewards && kind != CHAR_SKILL_TYPE.CHAR_SKILL_BATTLECOIN;
        return isRaised ? amount + (amount * set!.Skill_Value / Thousand) : amount;
    }

    static ServerMoneyType? MoneyOf(CHAR_SKILL_TYPE kind) => kind switch
    {
        CHAR_SKILL_TYPE.CHAR_SKILL_GOLD => ServerMoneyType.Gold,
        CHAR_SKILL_TYPE.CHAR_SKILL_BATTLECOIN => ServerMoneyType.BattleCoin,
        CHAR_SKILL_TYPE.CHAR_SKILL_DIAMOND => ServerMoneyType.Diamond,
        CHAR_SKILL_TYPE.CHAR_SKILL_CRYSTAL => ServerMoneyType.Crystal,
        >= CHAR_SKILL_TYPE.CHAR_SKILL_BRONZE_COIN and <= CHAR_SKILL_TYPE.CHAR_SKILL_PLATINUM_COIN =>
            ServerMoneyType.Bronze + (kind - CHAR_SKILL_TYPE.CHAR_SKILL_BRONZE_COIN),
        _ => null,
    };
}
