/*
 * Compares the gold that the slot machine shows with the gold in the server's account, after
 * ordinary wins and after a lost connection. Stand brings a player to the machine, GoldOf reads
 * the server and Shown reads the client. The server pays as soon as the spin is made, while the
 * client shows the prize later, so the tests call GoOn again and again until IsIdle and compare
 * only then.
 */
using Felthaven.Game.Slots;
using Felthaven.Game.Slots.Machine;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>What a slot machine shows, and what is in the account afterwards.</summary>
public sealed class SlotMachineTests : TogetherTest
{
    /// <summary>
    /// Holds the last amount noted, which needn't be the greatest. GoOn writes it inside the
    /// client, so it is also read and reset there, through Ask and Do.
    /// </summary>
    static long most;

    [Theory]
    [InlineData("plain")]
    [InlineData("halfline")]
    [InlineData("omen")]
    [InlineData("big")]
    [InlineData("mega")]
    [InlineData("ultra")]
    [InlineData("jackpot")]
    public void After_each_win_the_slot_machine_shows_the_accounts_gold(string kind)
    {
        Client anna = Stand("spinner", out long account);
        long before = GoldOf(account);
        Server.RunCommand($"nextspin {account} {kind}");
        anna.Do(static () => Seat.Hand.Press("Spin"));
        Until("the house has paid", () => GoldOf(account) > before);
        Run(0.3);
        // The prize is in the account already, but the reels still turn, so the old amount must be
        // shown.
        Assert.Equal(before, anna.Ask(Shown));
        Until("the machine rests", () =>
        {
            anna.Do(GoOn);
            return anna.Ask(IsIdle);
        }, 60);
        Assert.Equal(GoldOf(account), anna.Ask(Shown));
        // The last amount shown before the machine came to rest includes every prize.
        Assert.Equal(GoldOf(account), anna.Ask(static () => most));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void After_a_lost_connection_the_slot_machine_comes_to_rest_and_the_prize_is_paid(bool hasHeard)
    {
        Client anna = Stand("loser", out long account);
        long before = GoldOf(account);
        // If she hasn't heard, the result of the spin is lost with the connection; otherwise it
        // arrives and the connection breaks while the reels turn.
        WireOf(anna).IsMute = !hasHeard;
        anna.Do(static () => Seat.Hand.Press("Spin"));
        Run(0.3);
        Assert.False(anna.Ask(IsIdle));
        WireOf(anna).Cut();
        WireOf(anna).IsMute = false;
        Until("she is asked to connect again", () => anna.Ask(static () => BackButtonManager.Instant.GlobalPopups.Count > 0));
        Run(0.5);
        anna.Do(static () => Seat.Hand.PressAt(Hand.OnScreen(BackButtonManager.Instant.GlobalPopups[^1].ConfirmButton)));
        Until("she is back", () => anna.Ask(Seat.IsPlaying), 30);
        Until("the machine rests", () =>
        {
            anna.Do(GoOn);
            return anna.Ask(IsIdle);
        }, 60);
        Run(0.2);
        Assert.True(GoldOf(account) > before);
        Assert.Equal(GoldOf(account), anna.Ask(Shown));
    }

    /// <summary>The new login brings the account's gold, with prizes that the reels haven't shown yet.</summary>
    [Fact]
    public void A_connection_lost_during_ten_spins_makes_no_prize_count_twice()
    {
        Client anna = Stand("loser", out long account);
        Server.RunCommand($"money {account} rosegold 100");
        Server.RunCommand($"money {account} gold 5000");
        Run(0.5);
        long before = GoldOf(account);
        anna.Do(static () => Seat.Hand.Press("Ten spins"));
        Run(3);
        WireOf(anna).Cut();
        Until("she is asked to connect again", () => anna.Ask(static () => BackButtonManager.Instant.GlobalPopups.Count > 0));
        Run(0.5);
        anna.Do(static () => Seat.Hand.PressAt(Hand.OnScreen(BackButtonManager.Instant.GlobalPopups[^1].ConfirmButton)));
        Until("she is back", () => anna.Ask(Seat.IsPlaying), 30);
        // Drops what was noted before the cut, so that the check below rests only on amounts shown
        // after the new login.
        anna.Do(static () => most = 0);
        Until("the machine rests", () =>
        {
            anna.Do(GoOn);
            return anna.Ask(IsIdle);
        }, 60);
        Assert.Equal((GoldOf(account), GoldOf(account)), (anna.Ask(static () => most), anna.Ask(Shown)));
    }

    /// <summary>
    /// The preference is set before the menu opens, and the rose gold given here pays for the spins
    /// at the ROSEGOLD machine.
    /// </summary>
    Client Stand(string name, out long account)
    {
        Client anna = EnterLobby(name);
        account = anna.Ask(Seat.Account);
        Server.RunCommand($"seen {account} 4");
        Server.RunCommand($"money {account} rosegold 5");
        anna.Do(static () => PrefsX.SetBool("SlotTutorialClear", true));
        anna.Do(static () => ReferenceManager.ShowSlotMachineMenu());
        Run(1);
        anna.Do(static () =>
            UIControllerManager.Find<SlotMachineMenuController>()!.OpenMachine(SlotUtils.FindSlotTable(SLOT_TYPE.ROSEGOLD)!));
        Run(0.5);
        return anna;
    }

    /// <summary>
    /// The callback fills the local variable, so this relies on Server.Do returning only after it
    /// has run.
    /// </summary>
    long GoldOf(long account)
    {
        long gold = 0;
        Server.Do(context => gold = context.PlayerOf(account).Purse.Gold);
        return gold;
    }

    static long Shown() => ComponentVP.Instant!.Money(ServerMoneyType.Gold).Amount;

    static bool IsIdle() => Stage.FindAll<SlotMachineController>().Single().IsIdle;

    /// <summary>Notes the gold shown while the machine runs, and closes whatever has opened.</summary>
    static void GoOn()
    {
        // Notes nothing once the machine rests, so the last amount from the running machine is
        // kept. Escape is pressed only if a pop-up is open, as it could otherwise leave the
        // machine itself.
        if (!IsIdle()) most = Shown();
        if (BackButtonManager.Instant.ActivePopups.Count > 0) Seat.Hand.Hit(Key.Escape);
    }
}
