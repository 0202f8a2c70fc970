using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Tests.App;

/// <summary>What tables name and only the game knows; the build can't check it.</summary>
public sealed class ContentNamesTests : GameTest
{
    [Fact]
    public void Rooms_and_cues_name_tables_and_gleams_that_exist()
    {
        DocumentTable tables = new();
        tables.LoadBuiltIn(Path.Combine(AppContext.BaseDirectory, "resources"));
        Assert.All(tables.Rows<BS_GAMETABLE>(), static room => Assert.True(TableSet.IsKnown(room.game_RoomTable), room.game_RoomTable));

        foreach (BS_CUE_EVOLUTION grade in tables.Rows<BS_CUE_EVOLUTION>().DistinctBy(static grade => grade.Cue_Effect_File).Where(static grade => grade.Cue_Effect_File is not ("" or "NONE")))
        {
            SceneObject cue = new("Cue");
            Assert.True(CueUtils.AddCueEffectInGame(cue, grade) != null && CueUtils.AddCueEffect(cue, grade) != null && CueUtils.AddWholeCueEffect(cue, grade) != null, grade.Cue_Effect_File);
        }
    }
}
