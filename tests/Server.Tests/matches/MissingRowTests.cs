/*
 * Plays one match between two players on tables where the bonus pocket's reward row is gone and a
 * prize names a character that does not exist. Both gaps are made before the server reads its
 * data, through the overridden tables. The match must go on, still pay gold to the winner, and log
 * one line for each gap.
 */
using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Tests.Matches;

/// <summary>Rows that a match pays from are missing from the tables.</summary>
public class MissingRowTests : MatchTest
{
    const int NoCharacter = 9999;

    /// <summary>
    /// Built once and kept static, so it is ready even before an instance's constructor runs.
    /// </summary>
    static readonly GameData damaged = Damage();

    protected override GameData Tables => damaged;

    static GameData Damage()
    {
        GameData data = LoadTables();
        data.Tables.Put<BS_COMBO_REWARD_ITEM>();
        // The rows of drop 101 are swapped, not removed, so the drop is still found and only its
        // character is missing.
        data.Tables.Put<BS_DROPTABLE>(data.Tables.Rows<BS_DROPTABLE>().Select(static row => row.DropIndex != 101 ? row
            : new BS_DROPTABLE
            {
                index = row.index,
                DropIndex = row.DropIndex,
                DropGroup = 1,
                DropType = 104,
                DropItem = NoCharacter,
                Param1 = 1,
                Rate = 1000,
            }).ToList());
        return data;
    }

    [Fact]
    public void A_match_goes_on_and_ends_without_a_prize_whose_row_is_missing()
    {
        TableGame anna = Come("Anna"), ben = Come("Ben");
        Meet(anna, ben);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        Play(shooter, watcher, 1, (1, 0));
        int turns = shooter.Count<rs_pvp_turn_start>();
        // The server numbers pockets from 1 and reports count from 0, so a bonus at 4 is hit with
        // pocket 3.
        Play(shooter, watcher, 2, (2, Assert.Single(shooter.Turn.comboPocket) - 1));
        Assert.Equal(turns + 1, shooter.Count<rs_pvp_turn_start>());
        long gold = GoldOf(shooter);
        Server.RunCommand($"wins {shooter.Serial}");
        Assert.Equal(shooter.Serial, watcher.Last<rs_pvp_result>().winnerSerial);
        Assert.True(GoldOf(shooter) > gold);
        Assert.Equal(
            [
                "Nobody gets the bonus at the pocket: ComboRewardItem has no row 1.",
                $"A prize is left out: there is no Character {NoCharacter}.",
            ],
            Log);
        Log.Clear();
    }
}
