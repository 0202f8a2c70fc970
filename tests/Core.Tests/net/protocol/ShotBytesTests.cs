/*
 * Pins the byte layout of numbers and vector lists by packing values, unpacking them and cutting
 * the bytes short.
 */
using Felthaven.Core.Net.Protocol;
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Net.Protocol;

public sealed class ShotBytesTests
{
    [Fact]
    public void Numbers_keep_every_bit()
    {
        // 1.0 is 0x3FF0000000000000, lowest byte first.
        Assert.Equal([0, 0, 0, 0, 0, 0, 0xF0, 0x3F], ShotBytes.Pack(1.0));
        // Bits are compared because -0.0 equals 0.0 and a NaN's payload is invisible to ordinary
        // equality.
        foreach (double number in new[] { -0.0, 0.1, BitConverter.Int64BitsToDouble(0x7FF8_0000_0000_1234) })
            Assert.Equal(
                BitConverter.DoubleToInt64Bits(number), BitConverter.DoubleToInt64Bits(ShotBytes.Unpack<double>(ShotBytes.Pack(number))));
        Assert.ThrowsAny<ArgumentException>(() => ShotBytes.Unpack<double>([1, 2, 3, 4, 5, 6, 7]));
    }

    [Fact]
    public void Lists_of_vectors_have_no_header()
    {
        List<Vect> balls = [new(1, 2, 3), new(4, 5, 6)];
        List<byte> bytes = ShotBytes.PackList(balls);
        // A vector is three 8-byte doubles, so bytes 16 to 23 hold the first z, 3.
        Assert.Equal([0, 0, 0, 0, 0, 0, 8, 0x40], bytes[16..24]);
        Assert.Equal(balls, ShotBytes.UnpackList<Vect>(bytes));
        // 47 bytes hold one whole vector; the other 23 are dropped.
        Assert.Equal(balls[..1], ShotBytes.UnpackList<Vect>(bytes[..47]));
        Assert.Empty(ShotBytes.UnpackList<Vect>(bytes[..23])!);
        // No bytes give null, but too few give an empty list.
        Assert.Null(ShotBytes.UnpackList<Vect>([]));
    }
}
