namespace Felthaven.Game.Rooms;

/// <summary>Whoever comes to a game for the first time reads in a minute how it goes, before a match costs him anything.</summary>
static class FirstVisit
{
    /// <summary>Pages of the guide, from 0.</summary>
    const int NineBallPage = 2, ThreeCushionPage = 5;

    public static void Teach(RoomSelectionType game)
    {
        // 8-ball is taught at its first table.
        if (game == RoomSelectionType.Room9Ball) Teach(NineBallPage, WinRate.NineBall);
        else if (game == RoomSelectionType.Room3Cushion) Teach(ThreeCushionPage, WinRate.ThreeCushion);
    }

    static void Teach(int page, int kind)
    {
        string key = $"FIRST_VISIT_{kind}";
        ProfileAccount player = NetData.Instant.AccountProfile.account;
        if (!GlobalGameData.Instant.givesHints || PrefsX.HasKey(key) || WinRate.Of(player.winCnt, player.playCnt, kind).Played > 0) return;
        PrefsX.SetBool(key, true);
        ReferenceManager.ShowGuidePagePopup(page);
    }
}
