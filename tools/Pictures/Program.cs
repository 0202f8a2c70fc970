/*
 * Checks pictures, compares two folders of them or writes an icon, depending on the first
 * argument, and returns the exit code. Check gives 1 if any picture fails. Compare gives 0 even
 * where pictures differ: it only prints the differences and saves a sheet for each. Incomplete
 * arguments give the help text and 2.
 */
using Felthaven.Pictures;
using SkiaSharp;

switch (args)
{
    case ["--compare", string before, string after, string sheets]: return Compare(before, after, sheets);
    case ["--icon", string sprites, string name, string file]:
        IconFile.Write(sprites, name, file);
        return 0;
    // Catches the options with a wrong number of arguments, which the default would otherwise take
    // for names of pictures.
    case [] or ["--compare" or "--icon", ..]:
        Console.WriteLine("pictures FILE ...                          fails if a picture is missing or shows next to nothing");
        Console.WriteLine("pictures --compare BEFORE AFTER SHEETS     lays pictures of the same name side by side where they differ");
        Console.WriteLine("pictures --icon SPRITES NAME FILE          writes a sprite as an icon for Windows");
        return 2;
    default: return Check(args);
}

static int Check(string[] files)
{
    // A picture with a single button isn't empty, though the button covers less than a hundredth of it.
    const double empty = 0.995;
    bool good = true;
    foreach (string file in files)
    {
        using SKBitmap? picture = SKBitmap.Decode(file);
        // A picture that can't be decoded counts as all one colour, and so fails the same test as
        // an empty one.
        double ground = picture is null ? 1 : Ground.Share(picture);
        // Goes on after a failure, so that every file gets its line of output.
        good &= ground < empty;
        Console.WriteLine(
            $"{file}: {(picture is null ? "no picture" : ground < empty ? "fine" : "empty")}, {ground:P1} of it has one colour");
    }

    return good ? 0 : 1;
}

static int Compare(string beforeFolder, string afterFolder, string sheets)
{
    // Things that move, such as a rolling ball or a turning coin, are never drawn in exactly the same place.
    const double same = 0.0005;
    Directory.CreateDirectory(sheets);
    // Takes the names from both folders, so that a picture found in only one of them is reported
    // too.
    IEnumerable<string> names = Directory.GetFiles(beforeFolder, "*.png").Concat(Directory.GetFiles(afterFolder, "*.png"))
        .Select(file => Path.GetFileName(file));
    foreach (string name in names.Distinct().Order())
    {
        using SKBitmap? before = SKBitmap.Decode(Path.Combine(beforeFolder, name));
        using SKBitmap? after = SKBitmap.Decode(Path.Combine(afterFolder, name));
        if (before is null || after is null)
        {
            Console.WriteLine($"{name}: only {(before is null ? "after" : "before")}");
            continue;
        }

        double difference = Pair.Difference(before, after);
        // In a picture of 1000 by 1000 pixels, fewer than 500 different ones are passed over.
        // Pictures of different sizes count as 1 and get a sheet.
        if (difference < same) continue;
        Pair.SaveSheet(before, after, Path.Combine(sheets, name));
        Console.WriteLine($"{name}: {difference:P1} differs");
    }

    return 0;
}
