/*
 * Builds game data from small sources and reads the result back with the classes of the game
 * itself. Tables are loaded from the resources in the output, while the patch is unzipped and its
 * bundle read. xUnit makes a new instance for each test, so none sees the sources of another.
 */
using System.IO.Compression;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;

namespace Felthaven.Content.Tests;

public sealed class BuildTests : IDisposable
{
    readonly SourceFolder sources = new();

    public void Dispose() => sources.Dispose();

    [Fact]
    public void The_game_reads_what_the_designer_wrote()
    {
        // Bars separate the elements of an array. An empty element, like those after the last one
        // given, is read as 0 or an empty string.
        sources.Write("tables/EventMissionStage.tsv", "index\tGroup\tMission_StarLock\tMission_File\n7\tTRICK_SHOT\t|3|5\tfirst||third\n");
        // In an array of two dimensions semicolons part the rows, so 10 lands in [1, 0].
        sources.Write("tables/GuildStageReward.tsv", "index\tpost_Msg\treward_Param1\n1\tBem jogado, São Paulo!\t1|2;10|20\n");
        // The range stands for 60 rows, in which n counts from 1. Row 1002 has n = 2, and 100 *
        // 2^1.5 = 282.8 is rounded to 283.
        sources.Write("tables/CueLevelUp.tsv", "index\tLvlUp_ID\tLvl\tExp\n# levels\n1001..1060\t1\t=n\t=round(100*n^1.5)\n");
        Assert.Equal((0, ""), sources.Build());

        var tables = new DocumentTable();
        tables.LoadBuiltIn(Path.Combine(sources.Output, "resources"));
        var stage = tables.FindData<BS_EVENTMISSION_STAGE>(7)!;
        Assert.Equal(BS_DATA.EVENT_MISSION_GROUP.TRICK_SHOT, stage.Group);
        Assert.Equal(["first", "", "third", ""], stage.Mission_File[..4]);
        Assert.Equal([0, 3, 5, 0], stage.Mission_StarLock[..4]);
        var reward = tables.FindData<BS_GUILD_STAGE_REWARD>(1)!;
        Assert.Equal("Bem jogado, São Paulo!", reward.post_Msg[0]);
        Assert.Equal((2, 10, 0), (reward.reward_Param1[0, 1], reward.reward_Param1[1, 0], reward.reward_Param1[4, 4]));
        Assert.Equal((60, 283L), (tables.GetDataCount<BS_CUE_LVLUP>(), tables.FindData<BS_CUE_LVLUP>(1002)!.Exp));

        Assert.Contains("7\tTRICK_SHOT\t0\t0\t0\t\tfirst||third|||||||\t", sources.Run("list", "eventmissionstage", sources.Output).Said);
    }

    [Fact]
    public void The_patch_holds_parameters_languages_tables_and_stages()
    {
        sources.Write("BPConfig.txt", "MAX_WIN_CHEST_COUNT 7\nCUE_SENSITIVITY 2\n");
        sources.WriteText("texts/match.tsv", "10000001\t\t wins\\n\t vence\\n\t gana\\n");
        sources.Write("missions/stage1.json", """{ "gamemode": 3, "title": "10000001", "waves": [{}] }""")
            .Write("files/Table/Tutorial_Table.csv", "chapter").Write("files/Prologue/countrycode.csv", "br,Brasil");
        sources.Build();

        var archive = Path.Combine(sources.Output, "patch/gamedata.zip");
        ZipFile.ExtractToDirectory(archive, Path.Combine(sources.Output, "unpacked"));
        var files = DataPatch.ReadBundle(Path.Combine(sources.Output, "unpacked", DataPatch.BundleName));
        Assert.Equal(["BPConfig", .. TextBook.Languages], files.Take(1 + TextBook.Languages.Count).Select(file => file.Name));
        // The parameters come first, then one file for each language, so index 2 is the second
        // language. The space before the word must survive.
        Assert.Equal("10000001\t vence\\n\n", files[2].Text);
        Assert.Equal(
            (7, 2f),
            (new PAM().With(files[0].Text, Assert.Fail).MaxWinChestCount, new PAM().With(files[0].Text, Assert.Fail).CueSensitivity));

        new DocumentTable().Reload(files);
        Assert.Equal(["stage1", "Tutorial_Table"], files.Skip(1 + TextBook.Languages.Count).Select(file => file.Name));
        Assert.True(File.Exists(Path.Combine(sources.Output, "resources/Prologue/countrycode.csv")));

        // Players download a patch only when its checksum changes, so an unchanged one must come out the same.
        var first = File.ReadAllBytes(archive);
        // Otherwise the old archive could be compared with itself if the second build wrote none.
        File.Delete(archive);
        sources.Build();
        Assert.Equal(DataPatch.Checksum(first), DataPatch.Checksum(File.ReadAllBytes(archive)));
        // A fixed number notices a changed algorithm, which the comparison above can't, as both
        // its sides would change.
        Assert.Equal(739719564u, DataPatch.Checksum("abc"u8));
    }
}
