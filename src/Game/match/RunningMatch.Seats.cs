namespace Felthaven.Game.Match;

/// <summary>Seats the players of an online match.</summary>
public abstract partial class RunningMatch
{
    /// <summary>
    /// Setting that keeps the player's extra aim for the next match: the marks that characters have added to the aim trail.
    /// </summary>
    public static string ExtraAimKey => $"my_extra_aim_count{PlayerSetting.Instant.NameEnd}";

    /// <summary>Seats both players, or all racers. This client's player sits at the left.</summary>
    public void SeatOpponents()
    {
        NetData state = NetData.Instant;
        ProfileAccount account = state.AccountProfile.account;
        Player own = players[0], other = players[1];
        (own.serialID, own.nickName, own.grade, own.lv, own.userProfile) =
            (account.serialID, account.nickName, account.grade, account.lv, account.profileURL);
        (own.havingCoin, own.takeMoney, own.aiPlayer) = (state.AccountProfile.money.MatchHavingCoin, 0, false);
        own.SetExtraAimCount(PrefsX.GetInt(ExtraAimKey));
        NetworkSession.Instant.On_rq_pvp_aim_count(own.GetExtraAimCount());
        if (isRaceMatch)
        {
            SeatRacers();
            return;
        }

        MatchPlayerInfo opponent = state.MatchPlayer;
        (other.serialID, other.nickName, other.grade, other.lv, other.userProfile) =
            (opponent.serialID, opponent.nickName, opponent.grade, opponent.lv, opponent.profileURL);
        (other.havingCoin, other.takeMoney, other.aiPlayer) = (opponent.havingMoney, 0, opponent.aiPlayer);
    }
}
