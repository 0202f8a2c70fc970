namespace Felthaven.Game.Rooms;

/// <summary>Whoever comes to a game for the first time reads in a minute how it goes, before a match costs him anything.</summary>
static class FirstVisit
{
    /// <summary>Pages of the guide, from 0.</summary>
    const int NineBallPage = 2, ThreeCushionPage = 5;

    /// <param name="foremost">The room that he sees first.</param>
    public static void Teach(RoomSelectionType game, BS_GAMETABLE? foremost)
    {
        // 8-ball is taught at its first table.
        if (game == RoomSelectionType.Room9Ball) Teach(NineBallPage, WinRate.NineBall);
        else if (game == RoomSelectionType.Room3Cushion) Teach(ThreeCushionPage, WinRate.ThreeCushion, isLater: foremost != null && RoomUtils.Is4Ball(foremost));
    }

    /// <param name="isLater">He begins with another game, and reads this when it is its turn, however much he has played by then.</param>
    static void Teach(int page, int kind, bool isLater = false)
    {
        string key = $"FIRST_VISIT_{kind}";
        ProfileAccount player = NetData.Instant.AccountProfile.account;
        bool isKnown = PrefsX.HasKey(key) ? PrefsX.GetBool(key) : WinRate.Of(player.winCnt, player.playCnt, kind).Played > 0;
        if (!GlobalGameData.Instant.givesHints || isKnown) return;
        PrefsX.SetBool(key, !isLater);
        if (!isLater) ReferenceManager.ShowGuidePagePopup(page);
    }
}
