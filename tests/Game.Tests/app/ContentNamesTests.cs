/*
 * Checks the data tables and sprites that lie beside the test program against names that the
 * game's code knows. The constructor loads the tables once for each test; one test then goes from
 * game modes to rooms and pictures, the other from table rows to the code that builds tables and
 * cue effects.
 */
using Felthaven.Engine.Drawing;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Tests.App;

/// <summary>
/// Data tables also name things that only the game's code has, such as billiard tables. The build can't check those names.
/// </summary>
public sealed class ContentNamesTests : GameTest
{
    /// <summary>
    /// The real resources are read from here, not from the temporary folder that AddResource fills.
    /// </summary>
    readonly string resources = Path.Combine(AppContext.BaseDirectory, "resources");
    readonly DocumentTable tables = new();

    public ContentNamesTests() => tables.LoadBuiltIn(resources);

    [Fact]
    public void Each_game_has_a_room_for_two_and_its_pictures()
    {
        SpriteBook drawn = new(Path.Combine(resources, "sprites"));
        foreach (GameMode mode in Enum.GetValues<GameMode>())
        {
            // Modes without a discipline, or whose discipline has no table, need neither room nor
            // pictures.
            if (Discipline.Of(mode) is not { Table: not null } game) continue;
            Assert.Contains(tables.Rows<BS_GAMETABLE>(), room => room.Game == mode && room.Match == MatchType.OneVSOne);
            Assert.Contains(game.Emblem, drawn.Names);
            Assert.Contains(game.Trophy, drawn.Names);
            // The ball's number takes at least two digits in the sprite's name, so ball 8 needs
            // comes_back_08.
            if (game.Score == ScoreKind.SharedBalls) Assert.Contains($"comes_back_{game.EmblemBall:00}", drawn.Names);
        }
    }

    [Fact]
    public void Rooms_and_cues_name_tables_and_gleams_that_exist()
    {
        Assert.All(tables.Rows<BS_GAMETABLE>(), static room => Assert.True(TableSet.IsKnown(room.game_RoomTable), room.game_RoomTable));

        // Many grades can share an effect, so each effect is built once, for the first grade that
        // names it.
        foreach (BS_CUE_EVOLUTION grade in tables.Rows<BS_CUE_EVOLUTION>().DistinctBy(static grade => grade.Cue_Effect_File)
            .Where(static grade => grade.Cue_Effect_File is not ("" or "NONE")))
        {
            SceneObject cue = new("Cue");
            Assert.True(
                CueUtils.AddCueEffectInGame(cue, grade) != null && CueUtils.AddCueEffect(cue, grade) != null
                && CueUtils.AddWholeCueEffect(cue, grade) != null,
                grade.Cue_Effect_File);
        }
    }
}
