namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>A player has done some of today's missions and takes what they bring.</summary>
public sealed class DailyMissionTests : TogetherTest
{
    const string CollectAll = Say.CollectAll, Reward = Say.RewardOfMission, Ok = Say.Ok;

    [Fact]
    public void Mission_rewards_pay_what_their_rows_say_whether_collected_singly_or_together()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"missions {anna.Ask(Seat.Account)} 1101 15");
        anna.Do(static () => ReferenceManager.ShowDailyMissionPopup());
        Until("she sees what she has done", () => anna.Ask(Waiting) >= 3);
        Run(1);
        int waiting = anna.Ask(Waiting);
        long owned = anna.Ask(Owned), all = anna.Ask(Worth), first = anna.Ask(static () => First.Reward);

        anna.Do(static () => Seat.Hand.Press($"Collect {First.Table.index}"));
        Until("the first reward", () => anna.Ask(static () => Seat.Reads(Reward)));
        Assert.Equal(owned + first, anna.Ask(Owned));
        anna.Do(static () => Seat.Press(Ok));
        Until("it is taken", () => anna.Ask(Waiting) == waiting - 1);

        // On a slow connection players may click twice, and still get every reward once.
        WireOf(anna).Delay = 0.5;
        anna.Do(static () => Seat.Press(CollectAll));
        anna.Do(static () => Seat.Press(CollectAll));
        Until("all rewards are shown together", () => anna.Ask(static () => Seat.Reads(Reward)), seconds: 30);
        Assert.Equal(0, anna.Ask(Waiting));
        Until("the cards are turned up", () =>
            anna.Ask(static () => Seat.Hand.Find(Texts.Get(Ok))?.Object.Get<MenuButton>() is { Usable: true }));
        anna.Do(static () => Seat.Press(Ok));
        Run(1);
        Assert.Equal(owned + all, anna.Ask(Owned));
        Assert.False(anna.Ask(static () => Seat.Reads(Reward) || Seat.Hand.Find(Texts.Get(CollectAll))!.Object.Get<MenuButton>()!.Usable));
    }

    /// <summary>As on a machine that has slept until the next morning: the server couldn't tell the game about the new day.</summary>
    [Fact]
    public void After_a_night_without_a_connection_the_home_screen_knows_the_new_missions()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"missions {anna.Ask(Seat.Account)} 1101 15");
        Until("a reward waits", () => anna.Ask(Waiting) > 0);
        WireOf(anna).Cut();
        Sleep(hours: 24);
        Until("she is asked to connect again", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        Run(1);
        anna.Do(static () => Seat.Press(Ok));
        Until("yesterday's reward is gone", () => anna.Ask(Waiting) == 0);
    }

    static DailyMission First => MissionModel.Instant.DailyMissions.First(static mission => mission.IsWaiting);

    static int Waiting() => MissionModel.Instant.DailyMissions.Count(static mission => mission.IsWaiting);

    /// <summary>Adds up all kinds of money, since the day's missions may pay in any of them.</summary>
    static long Owned() =>
        new[] { ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal }.Sum(UIDefine.GetProfileMoneyAmount);

    static long Worth() =>
        MissionModel.Instant.DailyMissions.Where(static mission => mission.IsWaiting).Sum(static mission => (long)mission.Reward);
}
