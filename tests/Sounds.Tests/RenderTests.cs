/*
 * Tests the sound tool from the text of its recipes to the finished files. Most tests hand a text
 * to RecipeFolder, which runs the build command in a temporary folder of its own, and then look at
 * the exit code, the output, the file times or the samples. One goes further and plays the song
 * through the engine, to measure how loud it is there. Dispose deletes the folder after each test.
 */
using Felthaven.Core.Data;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Services.Sound;
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Tests;

public sealed class RenderTests : IDisposable
{
    /// <summary>
    /// Has one recipe of each kind. The empty line at the end makes the text close with a line
    /// break, so that a test can append another recipe.
    /// </summary>
    const string game = """
        piece click              # small
            ring 2600 F#7   fades 20 12
        effect HIT   loud 60
            play click   times 2   every 40..60
        interface TAP
            ring 900     fades 15
        ambience HUM   loop 500
            tone 221     throughout
            noise 100 900   throughout
        music SONG
            tempo 120
            part A | Fmaj9 | Gm9 C13 |
            form a A
            with piano
            with bass
            room 900 -12

        """;

    readonly RecipeFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void The_list_names_every_sound_in_the_form_the_game_reads()
    {
        Assert.Equal((0, ""), folder.Build(game));
        // Sorted by name and not in the order of the recipes. The piece "click" is missing, as it
        // is only played within HIT.
        Assert.Equal(
            "id=HIT type=EFFECT group=GLOBAL name=HIT\r\nid=HUM type=ENVIROMENT group=GLOBAL name=HUM\r\n" +
            "id=SONG type=BGM group=GLOBAL name=SONG\r\nid=TAP type=UI group=GLOBAL name=TAP\r\n",
            File.ReadAllText(Path.Combine(folder.Output, "SoundListConfig.txt")));
    }

    /// <summary>
    /// All four builds write to the same output folder, so they would collide if none waited for
    /// the others.
    /// </summary>
    [Fact]
    public void Builds_side_by_side_do_not_disturb_each_other() => Assert.Equal([0, 0, 0, 0], folder.BuildAtOnce(game, 4));

    [Fact]
    public void Sounds_that_are_rendered_at_the_same_time_may_share_a_piece()
    {
        string[] words = ["fades", "level", "at", "every", "pitch", "pan", "softer", "higher"];
        // A race shows only now and then, so there are many rounds, each with a new Line that no
        // thread has asked yet.
        for (int i = 0; i < 2000; i++)
        {
            Line shared = new("", 1, $"ring 900 {string.Join(" 1 ", words)} 1");
            Parallel.For(0, 4, _ =>
            {
                foreach (string word in words) Assert.True(shared.Has(word));
                // Every thread has asked for all eight words by now, so none may be left over as
                // unknown.
                shared.RefuseUnknown();
            });
        }
    }

    [Fact]
    public void Only_changed_sounds_are_rendered_again_and_every_folder_gets_the_same_bytes()
    {
        folder.Build(game);
        DateTime hit = folder.Rendered("HIT"), tap = folder.Rendered("TAP");
        // The change is in the piece "click". HIT has to be rendered again because it plays that
        // piece, though its own lines are the same; TAP has nothing to do with it.
        folder.Build(game.Replace("fades 20 12", "fades 25 12") + "effect NEW\n    thud 90 60");
        Assert.True(folder.Rendered("HIT") > hit);
        Assert.Equal(tap, folder.Rendered("TAP"));

        using var other = new RecipeFolder();
        other.Build(game);
        Assert.Equal(other.Bytes("SONG"), folder.Bytes("SONG"));

        folder.Build(game);
        // The first text has no NEW, so building it again must also remove the sound that was left
        // behind.
        Assert.False(File.Exists(Path.Combine(folder.Output, "NEW.wav")));
    }

    [Fact]
    public void Loops_go_round_without_a_click_and_sounds_end_in_silence_below_the_limit()
    {
        folder.Build(game);
        foreach (string loop in new[] { "HUM", "SONG" })
        {
            short[] samples = folder.Samples(loop);
            // The widest step between neighbours is the measure: where the loop goes from its last
            // sample to its first, the jump may be no wider.
            int steepest = samples.Zip(samples.Skip(1), (one, next) => Math.Abs(next - one)).Max();
            Assert.InRange(Math.Abs(samples[0] - samples[^1]), 0, steepest);
        }

        // At tempo 120 a bar of four beats takes 2 seconds. Part A has two bars and the form plays
        // it twice, so 8 seconds at 22050 samples each.
        Assert.Equal(8 * 22050, folder.Samples("SONG").Length, 2.0);
        short[] hit = folder.Samples("HIT");
        Assert.InRange(hit.Max(Math.Abs), 20000, 32000);
        Assert.InRange(Math.Abs((int)hit[^1]), 0, 8);
    }

    [Fact]
    public void Music_is_as_loud_as_in_other_games()
    {
        folder.Build(game);
        Stage.Begin();
        SoundSource song = new() { Clip = SoundClip.Read(new TextAsset("SONG", folder.Bytes("SONG"))) };
        Stage.Add(song);
        song.Play();
        // Twice the samples, as left and right alternate. 8000 milliseconds cover the song exactly
        // once.
        float[] mix = new float[2 * Track.Samples(8000)];
        Stage.Sound.Mix(mix);
        Stage.End();
        Assert.InRange(Loudness.Average(Track.Mono([.. mix.Where((_, i) => i % 2 == 0)])), -27, -21);
    }

    [Theory]
    [InlineData("effect A\n    rign 900", "(2): error SOUND: there is nothing called 'rign' to play")]
    [InlineData("effect A\n    ring 900 fade 10", "(2): error SOUND: 'ring' doesn't know the word 'fade'")]
    [InlineData("effect A\n    ring 900 hit 1 hit 2", "(2): error SOUND: the word 'hit' stands here twice")]
    [InlineData("effect A\n    play ball", "(2): error SOUND: there is no piece 'ball'")]
    [InlineData("piece A\n    play A\neffect B\n    play A", "(1): error SOUND: 'A' plays itself")]
    [InlineData("effect A\n    thud 90 60\n\neffect A", "(4): error SOUND: there is another 'A'")]
    [InlineData("    thud 90 60", "(1): error SOUND: a recipe begins")]
    [InlineData("sound A", "(1): error SOUND: a recipe is a piece, effect, interface, music or ambience, not 'sound'")]
    [InlineData("music A\n    part A | Fmaj9 |", "(1): error SOUND: a song wants parts, and a 'form'")]
    [InlineData("music A\n    part A | Fmaj10 |", "(2): error SOUND: the band doesn't know the chord 'Fmaj10'")]
    public void A_mistake_is_shown_where_it_is(string recipes, string error)
    {
        var (result, said) = folder.Build(recipes);
        Assert.Equal(1, result);
        Assert.Contains("sounds.txt" + error, said);
    }
}
