/*
 * Measures what a shot message costs to encode into a reused buffer, to decode from a finished
 * frame, and merely to build with fresh arrays as a baseline. One codec and one sample shot serve
 * the methods, and the constructor encodes that shot once so that decoding has a real frame to
 * work on.
 */
using BenchmarkDotNet.Attributes;
using Felthaven.Core.Net.Protocol;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Benchmarks.Net;

/// <summary>Writing and reading the message with which a shot reaches the opponent.</summary>
[MemoryDiagnoser]
public class MessageBenchmark
{
    readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);
    /// <summary>
    /// Allocated once and overwritten by each WriteShot, so the buffer itself doesn't count in that
    /// benchmark's memory figure.
    /// </summary>
    readonly byte[] buffer = new byte[FrameCodec.LargestFrame];
    readonly byte[] frame;
    readonly rs_pvp_shot_b shot = new()
    {
        userSerial = 1,
        hitPointX = ShotBytes.Pack(0.1),
        hitPointY = ShotBytes.Pack(0.2),
        cueBallPosX = ShotBytes.Pack(0.3),
        cueBallPosY = ShotBytes.Pack(0.4),
        cueDir = ShotBytes.Pack(45.0),
        cuePower = ShotBytes.Pack(0.9),
        shotParam = ShotBytes.Pack(7.0),
        lineParam = ShotBytes.PackList([1.0, 2.0, 3.0]),
        additionalParam1 = ShotBytes.Pack(0.0),
        additionalParam2 = ShotBytes.Pack(0.0),
        remainTime = 30_000,
    };

    /// <summary>
    /// Write returns the frame's length, and the range copies that many bytes into a new array, so
    /// later writes to the buffer leave the frame alone.
    /// </summary>
    public MessageBenchmark() => frame = buffer[..codec.Write(shot, buffer)];

    [Benchmark]
    public int WriteShot() => codec.Write(shot, buffer);

    [Benchmark]
    public Message? ReadShot() => codec.Read(frame);

    /// <summary>Only creates the message, for comparison.</summary>
    [Benchmark]
    public Message CopyShot() => new rs_pvp_shot_b
    {
        hitPointX = [.. shot.hitPointX],
        hitPointY = [.. shot.hitPointY],
        cueBallPosX = [.. shot.cueBallPosX],
        cueBallPosY = [.. shot.cueBallPosY],
        cueDir = [.. shot.cueDir],
        cuePower = [.. shot.cuePower],
        shotParam = [.. shot.shotParam],
        lineParam = [.. shot.lineParam],
        additionalParam1 = [.. shot.additionalParam1],
        additionalParam2 = [.. shot.additionalParam2],
    };
}
