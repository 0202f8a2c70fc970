using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;

namespace Felthaven.Core.Tests.Data;

/// <summary>The data that players get, read as the game reads it. The build has checked its keys and references before.</summary>
public class GameDataTests
{
    static readonly string resources = Path.Combine(AppContext.BaseDirectory, "resources");
    readonly DocumentTable tables = new();

    public GameDataTests() => tables.LoadBuiltIn(resources);

    [Fact]
    public void Every_cue_can_be_shown_and_raised_to_its_top()
    {
        var cues = new CueChains(tables);
        Assert.All(tables.FindList<BS_CUETABLE>()!, cue =>
        {
            Assert.All(Enumerable.Range(1, 6), grade => Assert.NotEqual("", cues.EvolutionTable(cue.index, grade)!.Cue_File));
            Assert.All(Enumerable.Range(1, 60), level => Assert.NotNull(cues.LevelUpTable(cue.index, level)));
            Assert.All(Enumerable.Range(1, 60), level => Assert.All(Enum.GetValues<CueStat>()[..4], part => Assert.NotNull(cues.PartTable(cue.index, part, level))));
        });
    }

    [Fact]
    public void Every_game_has_rooms_for_beginners()
    {
        var rooms = new RoomLists(tables, new());
        Assert.All([rooms.GameTable8Ball, rooms.GameTable9Ball, rooms.GameTable3Cushions], list =>
            Assert.Contains(list, room => room is { game_RoomEntranceLv: <= 1, game_ServiceType: false }));
    }

    [Fact]
    public void Slot_machines_show_all_their_prizes()
    {
        var slots = new SlotViews(tables);
        Assert.Equal(5, tables.GetDataCount<BS_SLOT_TABLE>());
        Assert.All(tables.FindList<BS_SLOT_TABLE>()!, machine => Assert.All(Enum.GetValues<BS_DATA.SLOT_TREE_TYPE>(), tree =>
            Assert.NotEqual(int.MaxValue, slots.SlotGacha_ByGroupInfo[machine.spin_Reward][tree].Amount)));
    }
}
