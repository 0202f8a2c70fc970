using Felthaven.Pictures;
using SkiaSharp;

if (args.Length == 0)
{
    Console.WriteLine("pictures FILE ...    fails if a picture is missing or shows next to nothing");
    return 2;
}

bool good = true;
foreach (string file in args)
{
    using SKBitmap? picture = SKBitmap.Decode(file);
    double ground = picture is null ? 1 : Look.Ground(picture);
    good &= ground < 0.99;
    Console.WriteLine(picture is null ? $"{file}: no picture" : $"{file}: {ground:P0} of it has one colour{(ground < 0.99 ? "" : ", so it is empty")}");
}

return good ? 0 : 1;
