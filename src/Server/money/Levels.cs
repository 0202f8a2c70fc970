/*
 * Adds experience to a player's purse and turns it into levels, each with its reward and a call to
 * LevelBoxes. Learn does the work; the LevelUp command only calculates what is missing and passes
 * it on. Experience counts from the start of the current level.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Mail;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Money;

/// <summary>Experience leads to the next level, and each level brings a reward.</summary>
static class Levels
{
    extension(Player player)
    {
        public void Learn(int experience)
        {
            Purse purse = player.Purse;
            int before = purse.Level;
            purse.Experience += experience;
            // One gain can lift several levels: if levels 1 and 2 need 100 and 150, 270 points
            // lead to level 3 with 20 left. Without a next row the level stays and experience
            // piles up.
            while (RowOf(player, purse.Level) is { } level && purse.Experience >= level.lvl_NeedEXP
                && RowOf(player, purse.Level + 1) is { } next)
            {
                purse.Experience -= level.lvl_NeedEXP;
                purse.Level++;
                // The reward is that of the level reached, not of the one left behind.
                if (next.lvl_LvLUpRewardType == ELVL_LVLUP_REWARD_TYPE.ELVL_LVLUP_REWARD_TYPE_GOLD) purse.Gold += next.lvl_LvLUpRewardValue;
                else if (next.lvl_LvLUpRewardType == ELVL_LVLUP_REWARD_TYPE.ELVL_LVLUP_REWARD_TYPE_CASH)
                    purse.Diamonds += next.lvl_LvLUpRewardValue;
                LevelBoxes.Send(player, purse.Level);
            }

            if (purse.Level > before) player.Send(new rs_level_up { level = purse.Level });
        }
    }

    [Command("gives a player the experience for the next level")]
    public static void LevelUp(RequestContext _, Player player)
    {
        if (RowOf(player, player.Purse.Level) is { } level) player.Learn(level.lvl_NeedEXP - player.Purse.Experience);
    }

    static BS_LVLTABLE? RowOf(Player player, int level) => player.Context.Data.Tables.FindData<BS_LVLTABLE>(level);
}
