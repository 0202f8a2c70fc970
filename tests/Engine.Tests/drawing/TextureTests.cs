/*
 * Checks size, colour and mipmap flag of scaled texture copies.
 */
using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Tests.Drawing;

public sealed class TextureTests
{
    [Fact]
    public void A_smaller_copy_averages_what_each_new_pixel_covers()
    {
        Texture four = new(4, 4);
        for (int x = 0; x < 4; x++) four.WritePixels(x, 0, 1, 1, [new Colour((byte)(x * 10), 0, 0, 200)]);
        Texture two = four.Scaled(2, 2);
        Assert.Equal((new Colour(0, 0, 0, 200), new Colour(15, 0, 0, 200)), (two[0, 0], two[1, 0]));

        // Half of 101 by 51 is 50.5 by 25.5; the expected 50 and 26 mean that halves round to the
        // even number.
        Texture half = new Texture(101, 51, Colour.White).Scaled(0.5f, mipmaps: true);
        Assert.Equal((50, 26, true, Colour.White), (half.Width, half.Height, half.Mipmaps, half[49, 25]));
    }
}
