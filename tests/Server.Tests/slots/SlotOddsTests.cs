/*
 * Runs a server on altered tables, in which one machine's group has a result with Rate 0 and one
 * with Rate 1, and spins once. The tables are changed before the server gets them through the
 * overridden Tables property.
 */
using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Tests.Slots;

/// <summary>A slot machine with two results, of which only the second has a chance.</summary>
public sealed class SlotOddsTests : ServerTest
{
    const int Bronze = 5;

    /// <summary>
    /// Loaded and changed once, then shared by the instances of this class.
    /// </summary>
    static readonly GameData changed = Change();

    protected override GameData Tables => changed;

    static GameData Change()
    {
        GameData data = LoadTables();
        int group = data.Tables.FindData<BS_SLOT_TABLE>(Bronze)!.spin_Reward;
        data.Tables.Put(
            new BS_SLOTGATCHA_TABLE { index = 1, Result_Group = group, Rate = 0, meno = "0" },
            new BS_SLOTGATCHA_TABLE { index = 2, Result_Group = group, Rate = 1, meno = "0" });
        return data;
    }

    [Fact]
    public void A_result_without_a_chance_never_comes()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"money {anna.Serial} bronze 1");
        // The run type is left at 0, a single spin, for which one coin is enough.
        Assert.Equal([2], anna.Ask<rs_run_slotmachine>(new rq_run_slotmachine { machineIndex = Bronze }).slotResult);
    }
}
