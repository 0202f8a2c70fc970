/*
 * Damages shared shot records at random and checks that reading either refuses them or gives a
 * shot that can be simulated and shown. Two tests change one letter of the record's text and pack
 * it again with Wrap, so the damage reaches the record reader instead of stopping at
 * decompression. The third damages the packed bytes themselves. Fixed seeds make a failure
 * repeatable, and the changed text is part of the failure message.
 */
using System.Globalization;
using System.Text;
using Felthaven.Engine.Services.Archives;

namespace Felthaven.Game.Tests.Shots;

/// <summary>Records come from other players, who may send anything.</summary>
public sealed class SharedRecordTests : GameTest
{
    /// <summary>How many damaged records a test tries. More of them find rarer faults: <c>RECORDS=1000</c>.</summary>
    static readonly int records = int.Parse(Environment.GetEnvironmentVariable("RECORDS") ?? "60", CultureInfo.InvariantCulture);

    [Theory]
    [InlineData(PhysicGameType.GAME_8BALL, GameMode.Mode8Ball)]
    [InlineData(PhysicGameType.GAME_3CUSHION, GameMode.Mode3Cushion)]
    public void A_shared_record_with_one_changed_letter_is_refused_or_its_balls_come_to_rest(PhysicGameType game, GameMode mode)
    {
        const int Minute = 6000;
        GameStart.SetUp();
        KeepShot kept = ShotRecordTests.Shot("Jörg \"8\"", null, game);
        kept.gameMode = mode;
        // MakeJsonRecord returns the members without the outer braces, so they are added before
        // parsing.
        string text = RecordNode.Read($"{{\n{kept.MakeJsonRecord(isCurrShotRecord: true, 1)}\n}}")!.ToString();
        List<byte> whole = SharedRecord.Pack(RecordNode.Read(text)!);
        KeepShot read = SharedRecord.Read(whole)!;
        // The undamaged record has to survive packing and reading first, including a letter
        // outside ASCII and quotes in the name.
        Assert.Equal("Jörg \"8\"", read.ownerNickName);
        Assert.Equal(kept.currShot!.ballsList.Select(static ball => ball.r), read.currShot!.ballsList.Select(static ball => ball.r));
        Random random = new(5);
        int played = 0;
        for (int i = 0; i < records; i++)
        {
            StringBuilder changed = new(text);
            // The upper bound is exclusive, so the new letter lies between a space and '}'. It may
            // equal the old one, which leaves the record as it was.
            changed[random.Next(text.Length)] = (char)random.Next(' ', '~');
            if (SharedRecord.Read(Wrap(changed.ToString())) is not { } shot) continue;
            played++;
            TableWorld table = new();
            table.Enter(game, 1, randomRoll: false);
            shot.currShot!.LayOut(table);
            table.QueueShot(breakShot: true, shot.currShot.shotData!.Speed);
            int steps = 0;
            // One step is made before the first check. The counter rises only while the shot is
            // unfinished, so reaching 6000 means that the balls did not come to rest in time.
            do table.FixedUpdateCustom();
            while (!table.isShotFinish() && ++steps < Minute);
            Assert.True(steps < Minute, $"{changed}");
        }

        // Both outcomes have to occur: with 60 records, between 1 and 59 must be accepted.
        // Otherwise the test would have tried only one of them.
        Assert.InRange(played, 1, records - 1);
    }

    /// <summary>Not only the balls can be wrong in another player's record, but also room, players, cues and the shot's result.</summary>
    [Fact]
    public void A_shared_record_with_one_changed_letter_is_refused_or_shown_without_errors()
    {
        OpenPlace("replay");
        Run(0.1);
        string text = RecordNode.Read($"{{\n{ShotRecordManager.Instant.Replay!.MakeJsonRecord(isCurrShotRecord: true, 1)}\n}}")!.ToString();
        int exact = text.IndexOf("\"exact\"", StringComparison.Ordinal), match = text.IndexOf("\"match\"", StringComparison.Ordinal);
        Stage.Scenes.Add(nameof(KWSceneManager.SceneType.LobbyScene2), static () => new SceneObject());
        Random random = new(9);
        int played = 0;
        for (int i = 0; i < records; i++)
        {
            // Draws a place outside the stretch from "exact" to "match". With exact at 100, match
            // at 400 and 1000 letters, the draw is 0 to 699: 99 stays 99, 100 becomes 400 and 699
            // becomes 999.
            int place = random.Next(text.Length - (match - exact));
            StringBuilder changed = new(text);
            changed[place < exact ? place : place + match - exact] = (char)random.Next(' ', '~');
            if (SharedRecord.Read(Wrap(changed.ToString())) is not { } shot) continue;
            played++;
            VideoReplay.Leave();
            Run(0.1);
            VideoReplay.Watch(shot);
            Run(5);
            Assert.NotNull(MatchHelper.GetVideoReplay());
            Assert.True(Errors.Count == 0, $"{string.Join('\n', Errors)}\n{changed}");
        }

        Assert.InRange(played, 1, records - 1);
    }

    [Fact]
    public void Bytes_that_are_no_record_are_refused()
    {
        GameStart.SetUp();
        List<byte> whole = SharedRecord.Pack(
            RecordNode.Read($"{{\n{ShotRecordTests.Shot("Mika").MakeJsonRecord(isCurrShotRecord: true, 1)}\n}}")!);
        // Nothing at all, a length without data, the largest and the smallest int as length before
        // good data, data cut short, and brackets nested 500,000 deep.
        foreach (List<byte> wrong in (List<byte>[])
        [
            [], [1, 0, 0, 0], [255, 255, 255, 127, .. whole[4..]], [0, 0, 0, 128, .. whole[4..]],
            [.. whole[..^9]], Wrap(new string('[', 500_000)),
        ])
            Assert.Null(SharedRecord.Read(wrong));
        Random random = new(7);
        for (int i = 0; i < records * 5; i++)
        {
            List<byte> changed = [.. whole];
            changed[random.Next(whole.Count)] ^= (byte)(1 << random.Next(8));
            // The result doesn't matter, since a flipped bit may be refused or not; an exception
            // would fail the test.
            SharedRecord.Read(changed);
        }
    }

    /// <summary>
    /// Builds the packed form: four bytes with the length of the unpacked UTF-8 bytes, not of the
    /// letters, then the compressed bytes.
    /// </summary>
    static List<byte> Wrap(string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        return [.. BitConverter.GetBytes(bytes.Length), .. BZip2.Pack(bytes)];
    }
}
