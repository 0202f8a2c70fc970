namespace Felthaven.Game.Rooms;

/// <summary>Shows a page of rules to players who open a game's rooms for the first time, before a match costs them anything.</summary>
static class FirstVisit
{
    /// <summary>Pages of the guide, from 0.</summary>
    const int NineBallPage = 2, ThreeCushionPage = 5;

    /// <param name="game">The game whose rooms are open.</param>
    /// <param name="room">The room in the middle of the list, or the one that was pressed.</param>
    /// <param name="goOn">Called at once, or after the player has read the page.</param>
    public static void Teach(RoomSelectionType game, BS_GAMETABLE? room, Action goOn)
    {
        // The tutorial explains 8-ball.
        if (game == RoomSelectionType.Room9Ball) Teach(NineBallPage, WinRate.NineBall, isLater: false, goOn);
        else if (game == RoomSelectionType.Room3Cushion)
            Teach(ThreeCushionPage, WinRate.ThreeCushion, isLater: room != null && IsForLater(room), goOn);
        else goOn();
    }

    /// <summary>Whether 3-cushion can wait: the player begins with 4-ball, or can't enter the room yet.</summary>
    static bool IsForLater(BS_GAMETABLE room) => RoomUtils.Is4Ball(room) || !RoomUtils.UserLvCheckToEnter(room);

    /// <param name="isLater">
    /// Puts the page off to a later visit. It is then shown however many matches the player has had by that time.
    /// </param>
    static void Teach(int page, int kind, bool isLater, Action goOn)
    {
        string key = $"FIRST_VISIT_{kind}";
        ProfileAccount player = NetData.Instant.AccountProfile.account;
        bool isKnown = !GlobalGameData.Instant.givesHints
            || (PrefsX.HasKey(key) ? PrefsX.GetBool(key) : WinRate.Of(player.winCnt, player.playCnt, kind).Played > 0);
        if (!isKnown) PrefsX.SetBool(key, !isLater);
        if (isKnown || isLater) goOn();
        else UIControllerManager.Find<GuidePagePopupController>()!.ShowOne(page, goOn);
    }
}
