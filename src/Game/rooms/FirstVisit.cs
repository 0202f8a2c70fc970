namespace Felthaven.Game.Rooms;

/// <summary>Whoever comes to a game for the first time reads in a minute how it goes, before a match costs him anything.</summary>
static class FirstVisit
{
    /// <summary>Pages of the guide, from 0.</summary>
    const int NineBallPage = 2, ThreeCushionPage = 5;

    /// <param name="game">To whose rooms he has come.</param>
    /// <param name="room">The one that he sees first, or wants to enter.</param>
    /// <param name="goOn">What he wants: at once, or as soon as he has read.</param>
    public static void Teach(RoomSelectionType game, BS_GAMETABLE? room, Action goOn)
    {
        // 8-ball is taught at its first table.
        if (game == RoomSelectionType.Room9Ball) Teach(NineBallPage, WinRate.NineBall, isLater: false, goOn);
        else if (game == RoomSelectionType.Room3Cushion) Teach(ThreeCushionPage, WinRate.ThreeCushion, isLater: room != null && IsForLater(room), goOn);
        else goOn();
    }

    /// <summary>He begins with another game, or can't enter yet.</summary>
    static bool IsForLater(BS_GAMETABLE room) => RoomUtils.Is4Ball(room) || !RoomUtils.UserLvCheckToEnter(room);

    /// <param name="isLater">He reads this when it is its turn, however much he has played by then.</param>
    static void Teach(int page, int kind, bool isLater, Action goOn)
    {
        string key = $"FIRST_VISIT_{kind}";
        ProfileAccount player = NetData.Instant.AccountProfile.account;
        bool isKnown = !GlobalGameData.Instant.givesHints || (PrefsX.HasKey(key) ? PrefsX.GetBool(key) : WinRate.Of(player.winCnt, player.playCnt, kind).Played > 0);
        if (!isKnown) PrefsX.SetBool(key, !isLater);
        if (isKnown || isLater) goOn();
        else UIControllerManager.Find<GuidePagePopupController>()!.ShowOne(page, goOn);
    }
}
