/*
 * Checks how SpriteBook makes sprites and pixels out of SVG files, and how ResourceFolder uses it
 * for missing images. Most tests write their files into a temporary folder of their own, build a
 * book on it and look at single pixels; Dispose deletes the folder after each test. The last one
 * goes through the game's own sprites.
 */
using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Services;
using Felthaven.Engine.Services.Resources;

namespace Felthaven.Engine.Tests.Drawing;

public sealed class SpriteBookTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("sprites");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void A_family_has_a_sprite_for_each_row()
    {
        Write("chip.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 20"><rect width="30" height="20" fill="{{colour}}"/>{{mark}}</svg>""");
        // Each row fills the placeholders of the SVG file with the same name. The mark of chip L
        // is itself a placeholder, for a file in a subfolder, and that file doesn't appear among
        // the names.
        Write("chip.tsv", "name\tcolour\tmark\nchip S\t#FF0000\t\nchip L\t#00FF00\t{{_mark}}\n");
        Write("more/_mark.svg", """<svg xmlns="http://www.w3.org/2000/svg"><rect width="15" height="20" fill="#0000FF"/></svg>""");
        SpriteBook book = new(folder.FullName);

        Assert.Equal(["chip L", "chip S"], book.Names.Order(StringComparer.Ordinal));
        Assert.Equal(new Vector2(30, 20), book.SizeOf("chip S"));
        // At 60 x 40 a unit is two pixels wide, so the mark of 15 units covers x from 0 to 29:
        // pixel 10 shows the mark of chip L and pixel 50 its ground.
        Assert.Equal(new Colour(255, 0, 0), book.Draw("chip S", 60, 40)![10, 10]);
        Assert.Equal(new Colour(0, 0, 255), book.Draw("chip L", 60, 40)![10, 10]);
        Assert.Equal(new Colour(0, 255, 0), book.Draw("chip L", 60, 40)![50, 10]);
        // Names are case-sensitive, and the family's file is no sprite itself.
        Assert.False(book.Has("Chip S"));
        Assert.Null(book.Draw("chip", 60, 40));
    }

    [Fact]
    public void A_picture_without_an_image_file_is_drawn_from_its_sprite()
    {
        Write(
            "wren_icon.svg",
            """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10"><rect width="20" height="5" fill="#FF0000"/></svg>""");
        // Nothing lies at the requested path, so the picture has to come from Drawn, which finds
        // the sprite by the file name alone.
        ResourceFolder resources = new(folder.FullName, new GameLog()) { Drawn = new SpriteBook(folder.FullName).Picture };
        Texture picture = resources.Load<Texture>("Icon/Char/wren_icon.png")!;

        // The 20 x 10 units become four pixels each.
        Assert.Equal((80, 40), (picture.Width, picture.Height));
        // The red half is the upper one, as y goes down in SVG. Row 35 is red and row 5 is clear,
        // so the rows of a Texture count from the bottom.
        Assert.Equal(new Colour(255, 0, 0), picture[40, 35]);
        Assert.Equal(Colour.Clear, picture[40, 5]);
        Assert.Same(picture, resources.Load<Texture>("Icon/Char/wren_icon.png"));
    }

    [Fact]
    public void A_stretched_frame_keeps_its_corners()
    {
        // The slice of 10 keeps 10 pixels at each end and stretches the middle to 280, so green
        // goes from 10 to 290. Plain stretching would put it between 100 and 200, and pixels 12
        // and 287 would be red.
        Write("frame.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 30" data-slice="10"><rect width="30" height="30" fill="#FF0000"/><rect x="10" width="10" height="30" fill="#00FF00"/></svg>""");
        Texture wide = new SpriteBook(folder.FullName).Draw("frame", 300, 30)!;

        Assert.Equal(new Colour(255, 0, 0), wide[8, 15]);
        Assert.Equal(new Colour(0, 255, 0), wide[12, 15]);
        Assert.Equal(new Colour(0, 255, 0), wide[287, 15]);
    }

    [Fact]
    public void Every_sprite_of_the_game_has_all_its_parts()
    {
        // The search climbs from the build folder to the first parent that has the sprites. If
        // there is none, the root becomes null and Path.Combine throws.
        string root = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(root, "content", "sprites"))) root = Path.GetDirectoryName(root)!;
        SpriteBook book = new(Path.Combine(root, "content", "sprites"));

        Assert.All(book.Names, name => Assert.True(book.SizeOf(name).X > 0, name));
    }

    void Write(string name, string text)
    {
        // The name may contain a subfolder, which must exist before the file is written; creating
        // an existing one does nothing.
        string path = Path.Combine(folder.FullName, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
