using Felthaven.Pictures;
using SkiaSharp;

if (args.Length == 0)
{
    Console.WriteLine("pictures FILE ...    fails if a picture is missing or shows next to nothing");
    return 2;
}

// One button on a bare ground is less than a hundredth of a picture, and still something.
const double empty = 0.995;
bool good = true;
foreach (string file in args)
{
    using SKBitmap? picture = SKBitmap.Decode(file);
    double ground = picture is null ? 1 : Ground.Share(picture);
    good &= ground < empty;
    Console.WriteLine($"{file}: {(picture is null ? "no picture" : ground < empty ? "fine" : "empty")}, {ground:P1} of it has one colour");
}

return good ? 0 : 1;
