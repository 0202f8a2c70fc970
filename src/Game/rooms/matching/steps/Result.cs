namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>Shows what a match has brought. After that the player can leave.</summary>
abstract partial class Result : MatchingStep
{
    readonly ResultOffers offers;

    protected Result() => Children = [offers = new ResultOffers(open => Matching.LeaveFor(open))];

    /// <summary>Whether the whole result was shown.</summary>
    protected bool IsRead { get; private set; }

    /// <summary>What the winner has won, without the money that both players have taken from each other.</summary>
    protected static long Won =>
        (NetData.Instant.matchInfo.forfeitPrize ?? NetData.Instant.MatchPrize) + NetData.Instant.matchInfo.cushion3TableMoney;

    public override void GoBack() => Matching.HideView();

    /// <summary>Shows the prize in the middle, and lets its coins roll to the winner.</summary>
    /// <param name="after">Seconds to wait before that.</param>
    protected IEnumerator<Wait> Reward(bool isCup, float after = Matching1v1Controller.EnterTime)
    {
        if (after > 0f) yield return Wait.Seconds(after);
        Matching.Board.ShowPrize(isCup);
        Matching.Wheel.On = true;
        (Matching.Wheel.Light, Matching.Wheel.Radius) = (Palette.One, isCup ? SightWheel.WideRadius : SightWheel.NarrowRadius);
        JukeBox.Instant.Play(UIDefine.SFX_EarnCoin, false);
        if (!GlobalGameData.Instant.isGeoMatch) ShowPrizes();
        Matching.Board.Pay();
        yield return Wait.Until(() => !Matching.Board.IsPaying);
        AllowActions();
    }

    protected void ShowPrizes()
    {
        NetData state = NetData.Instant;
        MatchInfo match = state.matchInfo;
        // Set if the opponent gave up too soon, or too many opponents did today: then the match brings less, and only gold.
        long? forfeit = match.forfeitPrize;
        // A player who is out before the final has lost the fee for the whole cup, but the opponent hasn't won the prize yet.
        bool isRound = Cup.IsPlayed && !Cup.IsOver;
        long won = Won, lost = -(Cup.IsPlayed ? RoomUtils.currentGameTable?.game_RoomEntranceMoney ?? 0 : state.MatchEntryFee);
        Matching.Own.ShowPrize((Data.HasWon ? won : lost) + match.cushion3TakeMoney, Data.Experience);
        if (Data.HasWon && won > 0) Matching.Board.FillPurse(won);
        if (!isRound) Matching.Other.ShowPrize((Data.HasWon ? lost : won) + match.cushion3TakenMoney, null);
        if (Data.HasWon && forfeit != null)
            PopupManager.Instant.AddToastMsg(null, Texts.Get(forfeit > -lost ? Say.YourOpponentGaveUpYou : Say.YourOpponentGaveUpToo));
    }

    protected virtual void AllowActions()
    {
        IsRead = true;
        Matching.AllowExit(true);
        offers.Show();
        if (ReferenceManager.IsHeard(ReferenceManager.ShowMyEquipmentMenu))
            Matching.Own.LevelClicked = () => Matching.LeaveFor(ReferenceManager.ShowMyEquipmentMenu);
    }

    protected void HideOffers() => offers.Hide();

    [Hears]
    void OnFriend(rs_invite_friend_serial message)
    {
        if (message.userSerial == NetData.Instant.MatchPlayer.serialID) offers.ShowFriendship();
    }
}
