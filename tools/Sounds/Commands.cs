/*
 * Runs the two commands of the sound tool, both of which render recipes through a Studio. Build
 * brings a folder up to date: it renders what has changed, then deletes leftover files, then
 * writes the list. Measure renders in memory and prints figures without touching any files. Run
 * picks the command and turns a mistake in a recipe into a message and exit code 1, while other
 * exceptions pass through.
 */
using System.Globalization;
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Output;
using Felthaven.Sounds.Recipes;
using Felthaven.Tools;

namespace Felthaven.Sounds;

/// <summary>The tool's commands. They write to the given output and return an exit code.</summary>
public sealed class Commands(TextWriter output)
{
    const string help = """
        sounds build RECIPES OUTPUT            renders the sounds whose recipes changed, and writes the list of all
        sounds measure RECIPES [NAME ...]      shows length, loudness and highest tip
        """;

    public int Run(string[] arguments)
    {
        try
        {
            switch (arguments)
            {
                case ["build", var recipes, var target]: Turn.Take(target, () => Build(new(recipes), target)); return 0;
                case ["measure", var recipes, .. var names]: Measure(new(recipes), names); return 0;
            }

            output.WriteLine(help);
            return 2;
        }
        catch (Exception problem) when (Innermost(problem) is RecipeException mistake)
        {
            output.WriteLine(mistake.Message);
            return 1;
        }
    }

    /// <summary>
    /// If a recipe fails, the loop throws before anything is deleted or listed. Sounds that were
    /// finished by then stay, and the next build can skip them.
    /// </summary>
    static void Build(RecipeBook book, string target)
    {
        Directory.CreateDirectory(target);
        var studio = new Studio(book);
        // False sorts before true, so music comes first, and a long song isn't left to run alone
        // at the end.
        Recipe[] sounds = [.. book.Sounds.OrderBy(sound => sound.Use != Use.Music)];
        Parallel.ForEach(Partition(sounds), sound =>
        {
            string path = Path.Combine(target, sound.Name + ".wav"), madeFrom = book.Fingerprint(sound);
            // Each file carries the fingerprint of the recipe it was made from, so an unchanged
            // sound isn't rendered again. The threads can share the studio, which holds nothing
            // but the book between renders.
            if (WaveFile.MadeFrom(path) != madeFrom)
                WaveFile.Write(path, studio.Render(sound), madeFrom, sound.Use is Use.Music or Use.Ambience);
        });

        // Removes sounds whose recipes are gone. This takes every .wav file without a matching
        // sound, so the folder must not hold others that are to be kept.
        foreach (string file in Directory.EnumerateFiles(target, "*.wav"))
            if (!Array.Exists(sounds, sound => sound.Name == Path.GetFileNameWithoutExtension(file))) File.Delete(file);
        // Another build may just be copying the list, and would get an empty one while it is written.
        string list = SoundList.Write(sounds), listFile = Path.Combine(target, "SoundListConfig.txt");
        if (!File.Exists(listFile) || File.ReadAllText(listFile) != list) File.WriteAllText(listFile, list);
    }

    void Measure(RecipeBook book, string[] names)
    {
        var studio = new Studio(book);
        output.WriteLine("   ms  loud   tip");
        foreach (Recipe sound in book.Sounds.Where(sound => names.Length == 0 || names.Contains(sound.Name)))
        {
            Track track = studio.Render(sound);
            // The tip is in decibels below full scale: a peak of 0.5 shows as -6.0.
            output.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{track.Length * 1000.0 / Track.Rate,5:0} {Loudness.Loudest(track),5:0.0} {20 * Math.Log10(Loudness.Peak(track)),5:0.0}  {sound.Name}"));
        }
    }

    // Hands out sounds one at a time: several long songs in one batch would be rendered one after the other.
    static System.Collections.Concurrent.OrderablePartitioner<Recipe> Partition(Recipe[] sounds) =>
        System.Collections.Concurrent.Partitioner.Create(sounds, System.Collections.Concurrent.EnumerablePartitionerOptions.NoBuffering);

    /// <summary>
    /// Parallel.ForEach wraps what its threads throw in an AggregateException. If several recipes
    /// fail, only the first mistake is shown.
    /// </summary>
    static Exception Innermost(Exception problem) => problem is AggregateException several ? several.InnerExceptions[0] : problem;
}
