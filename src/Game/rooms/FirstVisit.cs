namespace Felthaven.Game.Rooms;

/// <summary>Whoever comes to a game for the first time reads in a minute how it goes, before a match costs him anything.</summary>
static class FirstVisit
{
    /// <summary>Pages of the guide, from 0.</summary>
    const int NineBallPage = 2, ThreeCushionPage = 5;

    /// <summary>True if he has something to read now.</summary>
    /// <param name="room">The one that he sees first, or wants to enter.</param>
    public static bool Teach(RoomSelectionType game, BS_GAMETABLE? room) => game switch
    {
        RoomSelectionType.Room9Ball => Teach(NineBallPage, WinRate.NineBall),
        RoomSelectionType.Room3Cushion => Teach(ThreeCushionPage, WinRate.ThreeCushion, isLater: room != null && RoomUtils.Is4Ball(room)),
        // 8-ball is taught at its first table.
        _ => false,
    };

    /// <param name="isLater">He begins with another game, and reads this when it is its turn, however much he has played by then.</param>
    static bool Teach(int page, int kind, bool isLater = false)
    {
        string key = $"FIRST_VISIT_{kind}";
        ProfileAccount player = NetData.Instant.AccountProfile.account;
        bool isKnown = PrefsX.HasKey(key) ? PrefsX.GetBool(key) : WinRate.Of(player.winCnt, player.playCnt, kind).Played > 0;
        if (!GlobalGameData.Instant.givesHints || isKnown) return false;
        PrefsX.SetBool(key, !isLater);
        if (!isLater) ReferenceManager.ShowGuidePagePopup(page);
        return !isLater;
    }
}
