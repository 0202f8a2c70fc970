/*
 * Drives a client and the server together: a server command raises the account to level 26, so
 * that three level rewards wait in the pop-up. One is taken by its own button and the other two by
 * the button for all, and after each step the gold on the client is compared with the prizes in
 * the reward rows. The static helpers run inside the client through Do and Ask and read its
 * models.
 */
using Felthaven.Game.Rewards.Levels;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>A player collects the rewards for her levels.</summary>
public sealed class LevelRewardTests : TogetherTest
{
    const string CollectAll = Say.CollectAll;

    [Fact]
    public void Level_rewards_pay_what_their_rows_say_singly_or_together_and_a_cue_only_once()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"level {anna.Ask(Seat.Account)} 26");
        Server.RunCommand($"levelrewards {anna.Ask(Seat.Account)} 5");
        anna.Do(static () => ReferenceManager.ShowLevelUpRewardPopup());
        Until("three levels wait", () => anna.Ask(Waiting) == 3);
        Run(1);
        // Read before the first press, since both checks below add to these amounts.
        long gold = anna.Ask(Gold), cues = anna.Ask(Cues), first = anna.Ask(GoldOf, 15), second = anna.Ask(GoldOf, 20);

        anna.Do(static () => Seat.Hand.Press("Collect 15"));
        Until("it is taken", () => CloseReward(anna) && anna.Ask(Waiting) == 2);
        Assert.Equal(gold + first, anna.Ask(Gold));

        // The list is itself a pop-up, so a count of 1 means that nothing lies above it.
        Until("the list is free", () => CloseReward(anna) && anna.Ask(static () => BackButtonManager.Instant.ActivePopups.Count == 1));
        Run(1);
        anna.Do(static () => Seat.Press(CollectAll));
        Until("all are taken", () => CloseReward(anna) && anna.Ask(Waiting) == 0, seconds: 20);
        Assert.Equal((gold + first + second, cues + 1), (anna.Ask(Gold), anna.Ask(Cues)));
    }

    /// <summary>Closes the pop-up that shows a reward above the list, if there is one. Always returns true.</summary>
    static bool CloseReward(Client anna)
    {
        anna.Do(static () =>
        {
            // The last entry lies on top. The first is the list, which has to stay open.
            if (BackButtonManager.Instant.ActivePopups.Count > 1) BackButtonManager.Instant.ActivePopups[^1].HideView();
        });
        return true;
    }

    static int Waiting() =>
        LevelReward.All.Count(static reward => !reward.IsTaken && reward.Level <= NetData.Instant.AccountProfile.account.lv);

    /// <summary>
    /// Single throws if the row for this level has no gold prize or more than one.
    /// </summary>
    static long GoldOf(int level) => LevelReward.All.Single(reward => reward.Level == level).Prizes
        .Single(static prize => prize is { Kind: ObtainedKind.Money, Index: (int)ServerMoneyType.Gold }).Value;

    static long Gold() => UIDefine.GetProfileMoneyAmount(ServerMoneyType.Gold);

    static long Cues() => CueModel.MyCueData.Count;
}
