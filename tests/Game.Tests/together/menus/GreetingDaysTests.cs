/*
 * Counts what stands between a returning player and the free lobby, and checks how a guide reward
 * is paid when presses or messages overlap. For the greetings, a client logs in on ten days in a
 * row; GreetingsOf closes each pop-up as a player would and returns their names in order.
 * Foremost, the type name of the topmost pop-up, drives that loop. The reward is measured by the
 * difference in diamonds or gold before and after.
 */
using Felthaven.Game.Rewards.Daily;
using Felthaven.Game.News.Events;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>What greets a player who comes back every day, and how quickly it can be closed.</summary>
public sealed class GreetingDaysTests : TogetherTest
{
    /// <summary>
    /// The limit for one day, with a pop-up counted again if it returns after another one.
    /// </summary>
    const int Most = 4;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_daily_greeting_closes_with_one_press_and_each_calendar_with_two(bool isBusy)
    {
        // These commands come before the first login, so that day one already has its greetings.
        Server.RunCommand("logingifts on");
        if (isBusy)
        {
            Server.RunCommand("openstore on");
            Server.RunCommand("eventpage 20 The harbour cup begins");
        }

        Client anna = EnterLobby("Anna");
        int seasons = 0;
        for (int day = 1; day <= 10; day++)
        {
            List<string> seen = GreetingsOf(anna);
            Assert.InRange(seen.Count, 1, Most);
            List<string> wanted = [nameof(LoginBonusAniController)];
            // Event pages can exist without the command above, so the client is asked whether it
            // has some.
            if (anna.Ask(static () => EventPageFullPopupModel.Instant.EventPages.Count > 0)) wanted.Add("EventPageFullPopupController");
            if (isBusy) wanted.Add("EventPurchaseFullPopupController");
            // The days of a season's notice aren't predicted here: it is accepted when seen, and
            // the total is checked after the loop.
            if (seen.Contains("ClubRoomBattleNoticePopupController"))
            {
                wanted.Add("ClubRoomBattleNoticePopupController");
                seasons++;
            }

            // Compares the order too: calendar, event page, purchase offer, season.
            Assert.Equal(wanted, seen.Distinct());
            Sleep(hours: 24);
            anna.Do(Seat.StartAgain);
            ReachLobby(anna);
        }

        // A season is announced when it has begun, and again when it ends soon. Ten days bring three such notices.
        Assert.Equal(3, seasons);
    }

    [Fact]
    public void A_guide_reward_is_paid_once_after_two_presses_or_a_lost_connection()
    {
        Client anna = EnterLobby("Anna");
        long before = anna.Ask(Diamonds);
        anna.Do(static () => ReferenceManager.ShowGuideRewardPagePopup());
        Run(0.5);
        // All four steps happen without time between them, so the second request leaves before the
        // first is answered, and another page is open when the answers come.
        anna.Do(static () =>
        {
            Seat.Hand.Press("Collect");
            NetworkSession.Instant.On_rq_complete_user_guide(1);
            Seat.Hand.Hit(Key.Escape);
            ReferenceManager.ShowGuidePagePopup();
        });
        Until("it is counted", () => anna.Ask(Diamonds) > before);
        Run(1);
        // The reward is 6 diamonds; paid twice it would be 12.
        Assert.Equal(6, anna.Ask(Diamonds) - before);
        Assert.Equal(2, anna.Ask(static () => GuidePopupModel.Instant.g_guideGetRewardLastIndex));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        Assert.True(
            anna.Ask(static () => UIControllerManager.Find("GuidePagePopup") is { IsActive: true }),
            "The reward has closed another page of the guide.");
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);

        Server.RunCommand($"level {anna.Ask(Seat.Account)} 5");
        Run(2);
        long gold = anna.Ask(Gold);
        anna.Do(static () => ReferenceManager.ShowGuideRewardPagePopup());
        Run(0.5);
        // The request goes out but its answer is lost. The wire is opened again after the cut, so
        // that the new login can bring the result.
        WireOf(anna).IsMute = true;
        anna.Do(static () => Seat.Hand.Press("Collect"));
        Run(0.5);
        WireOf(anna).Cut();
        WireOf(anna).IsMute = false;
        Until("she is asked to connect again", () => anna.Ask(Seat.Reads, Say.Ok));
        Run(0.5);
        anna.Do(static () => Seat.Press(Say.Ok));
        Until("it is there all the same", () => anna.Ask(static () => GuidePopupModel.Instant.g_guideGetRewardLastIndex) == 3, seconds: 30);
        // Exactly one payment by the table: neither lost with the answer nor paid again after the
        // new login.
        Assert.Equal(anna.Ask(static () => (long)TableUtil.Find<BS_GUIDETABLE>(2)!.Reward_Value), anna.Ask(Gold) - gold);
        Assert.DoesNotContain("Guide", anna.Ask(Foremost), StringComparison.Ordinal);
    }

    /// <summary>Closes all greetings, and returns their names in order.</summary>
    List<string> GreetingsOf(Client anna)
    {
        List<string> seen = [];
        int presses = 0;
        Until("the lobby is free", () =>
        {
            string foremost = anna.Ask(Foremost);
            // No pop-up may also mean a gap between two, so the calendar must have been seen and
            // no season notice may be pending.
            if (foremost == "")
                return seen.Contains(nameof(LoginBonusAniController))
                    && !anna.Ask(static () => ClubRoomBattleModel.Instant.newSeasonNotice);
            // A new name starts a new count of presses; the same name keeps counting.
            if (seen.LastOrDefault() != foremost) (presses, seen) = (0, [.. seen, foremost]);
            Run(0.6);
            // The pop-up has changed during the pause, so a press now would be meant for another
            // one.
            if (anna.Ask(Foremost) != foremost) return false;
            anna.Do(static () => Seat.Hand.Press("Close"));
            Run(0.6);
            // New players have two calendars, which follow each other in one pop-up.
            Assert.InRange(++presses, 1, foremost == nameof(LoginBonusAniController) ? 4 : 1);
            return false;
        }, seconds: 30);
        return seen;
    }

    /// <summary>
    /// Gives an empty text when no pop-up is open, which the callers take as a free lobby.
    /// </summary>
    static string Foremost() => BackButtonManager.Instant.ActivePopups.LastOrDefault()?.GetType().Name ?? "";

    static long Diamonds() => UIDefine.GetProfileMoneyAmount(ServerMoneyType.Diamond);

    static long Gold() => UIDefine.GetProfileMoneyAmount(ServerMoneyType.Gold);
}
