namespace Felthaven.Game.Lobby.Home;

/// <summary>Asks players for a review after a win, until they have agreed twice. If the game is in no store, it never asks.</summary>
static class ReviewQuestion
{
    public const string Won = "MATCH_WIN_FLAG";
    const string First = "SavedReviewPopupFirst", Count = "SavedReviewPopupCount", Date = "SavedReviewPopupDate";
    const int MostReviews = 2, DaysAfterReview = 7;

    static int DaysBetween => PAM.Instant.ReviewRefreshDay;

    public static void AskAfterWin()
    {
        if (!PrefsX.GetBool(Won)) return;
        PrefsX.SetBool(Won, false);
        if (PlayerSetting.GetMarketUrl() == "" || !IsDue()) return;
        PopupManager.Instant.AddMsgBoxOkCancel(
            Review, static () => WaitFor(DaysBetween), Texts.Get(Say.DoYouEnjoyFelthavenWeWould), Texts.Get(Say.WriteOne),
            Texts.Get(Say.Later), playEndAnimation: false, instantCallback: true);
    }

    /// <summary>After the first win the question still waits for some days.</summary>
    static bool IsDue()
    {
        if (!PrefsX.GetBool(First, true)) return PrefsX.GetInt(Count) < MostReviews && PrefsX.GetLong(Date) < Clock.Wall.DateTime.Ticks;
        PrefsX.SetBool(First, false);
        WaitFor(DaysBetween);
        return false;
    }

    static void Review()
    {
        PrefsX.SetInt(Count, PrefsX.GetInt(Count) + 1);
        WaitFor(DaysAfterReview);
        Stage.Links.Open(PlayerSetting.GetMarketUrl());
    }

    static void WaitFor(int days) => PrefsX.SetLong(Date, Clock.Wall.Date.AddDays(days).Ticks);
}
