/*
 * Runs checksums, version comparison, unpacking, label records, dotted lines and the order of back
 * key receivers against small inputs made on the spot. Inputs that the game reads from disk are
 * written into DataFolder first, and the label's record is added as a resource. The back key test
 * puts its own clock in place of the real one, because the time between two presses decides
 * whether the second one counts.
 */
using System.Text;
using Felthaven.Engine.Frame;
using ICSharpCode.SharpZipLib.Zip;

namespace Felthaven.Game.Tests.App;

/// <summary>Code that players don't reach: tools for developers, and dormant classes.</summary>
public sealed class WorkbenchTests : GameTest
{
    [Theory]
    [InlineData("", 0)]
    [InlineData("abc", 891568578)]
    [InlineData("123456789", 0xCBF43926)]
    public void Checksums_are_those_of_zip_files(string text, uint checksum)
    {
        Assert.Equal(checksum, Crc32.Compute(Encoding.ASCII.GetBytes(text)));
        string file = Path.Combine(DataFolder, "summed");
        File.WriteAllText(file, text);
        // Compute takes bytes, while CRCCheck reads a file and answers with text: eight lower-case
        // hexadecimal digits, padded with zeros on the left, so the empty file gives 00000000.
        Assert.Equal(checksum.ToString("x8"), UpdateScene.CRCCheck(file));
    }

    [Fact]
    public void Only_a_later_build_of_the_same_major_version_counts_as_newer()
    {
        (int major, int minor) = (PlayerSetting.MajorVersion, PlayerSetting.MinorVersion);
        // The version may stand amid other text, as in the first of these.
        foreach (string newer in new[] { $"server {major}.1|9", $"{major}.0.{minor + 1}" })
            Assert.True(UpdateScene.VersionCheck(newer), newer);
        // An equal build isn't newer, and a different major version doesn't count however high it
        // is. Text without a readable number after the point has to give false, not an exception.
        foreach (string other in new[]
        {
            $"{major}.0", $"{major}.0.{minor}", $"{major + 1}.30", $"{major}", "server app version", $"{major}.x",
        })
            Assert.False(UpdateScene.VersionCheck(other), other);
    }

    [Fact]
    public void The_update_place_opens_an_archive_with_the_password_of_the_settings()
    {
        // Spaces around the colon and the closing semicolon aren't part of a value: if they came
        // along with the password, the archive below wouldn't open. Both files have to be there
        // before the place is opened, since it unpacks within the first 0.1 seconds.
        File.WriteAllText(Path.Combine(DataFolder, "prop.ini"), ";a : 1\nb:6\npassword : 123456 ;\n");
        using (ZipOutputStream zip = new(File.Create(Path.Combine(DataFolder, "mytextfile.zip"))) { Password = "123456" })
        {
            // The entry lies in a folder, so unpacking has to create that folder too.
            zip.PutNextEntry(new ZipEntry("inside/a.txt"));
            zip.Write("unpacked"u8);
        }

        OpenPlace("update");
        Run(0.1);
        Assert.Equal("unpacked", File.ReadAllText(Path.Combine(DataFolder, "Extracted Files", "inside", "a.txt")));
        Assert.Equal(("6", ""), (FilesReadWrite.ReadStringFromPropFile("b"), FilesReadWrite.ReadStringFromPropFile("c")));
    }

    [Fact]
    public void A_labels_layout_is_restored_from_its_record()
    {
        AddResource(
            "Recorded_UILabel/RecordNo_7.txt",
            "No:7\nPath:Root/Name\nPosition:(1.5, -2, 0)\nScale:(2, 2, 1)\nAlign:2\nPivot:3\nSizing:1\nFont:31\nSize:(200, 40)\n");
        Label label = new("Name", 20);
        // The number picks the record, here RecordNo_7.txt. Its layout codes turn into enum values
        // on Restore: Align 2 is Right, Pivot 3 is Left and Sizing 1 is Fixed.
        Recorded_UILabel recorded = new() { RecordedNumber = 7 };
        label.With = [recorded];
        Stage.Add(label);
        recorded.Restore();
        Assert.Equal((new Vector2(1.5f, -2), 2f), (label.At, label.Object.Scale.X));
        Assert.Equal(
            (Align.Right, Pivot.Left, TextSizing.Fixed, 31f, (200, 40)),
            (label.Align, label.Pivot, label.Sizing, label.FontSize, label.Size));
    }

    /// <param name="shown">Points of the line, x and y in turn.</param>
    [Theory]
    [InlineData(29, 1f, 0f, 0f, 1f, 0f)]
    [InlineData(1, 0f, 3f, 3f, 3f, 3f)]
    [InlineData(115, 4f, 0f, 0f, 9f, 0f)]
    [InlineData(115, 4f, 0f, 0f, 1f, 0f, 1f, 9f)]
    public void A_dotted_line_ends_where_it_is_long_enough(int dots, float length, params float[] shown)
    {
        CircleLine line = new();
        line.CreateLine(new([.. shown.Chunk(2).Select(static point => new Vector2(point[0], point[1]))]));
        Assert.Equal(dots, line.Circles.Count);
        // Two equal points have no direction, and dividing by their distance of zero would give
        // NaN. That line has to end up as a single dot.
        Assert.All(line.Circles, static dot => Assert.True(float.IsFinite(dot.X + dot.Y)));
        // The way is added up from dot to dot, so it also holds around the corner of the last
        // case. 29 dots have 28 gaps, which puts them about 0.035 apart for a length of 1; 115
        // dots have 114 gaps and reach about 4, where the line of length 9 is cut. The last dot
        // may fall short by up to 0.07.
        float way = line.Circles.Zip(line.Circles.Skip(1), Vector2.Distance).Sum();
        Assert.InRange(way, length - 0.07f, length + 0.001f);
    }

    [Fact]
    public void The_back_key_goes_to_the_newest_receivers_first_until_one_takes_it()
    {
        ManualClock time = new();
        Clock.Source = time;
        List<string> asked = [];
        Receiver a = new(() => Ask("a")), b = new(() => Ask("b")), c = new(() => Ask("c"));
        // Registering a second time neither adds a nor moves it: it is asked once, and still last.
        foreach (Receiver one in new[] { a, b, c, a }) AndroidKey.Instant.Register(one);
        Press(1000);
        Assert.Equal(["c", "b", "a"], Taken());

        // Ask records the name and returns false, so "|| true" makes b note the press and take it,
        // and a isn't asked any more.
        b.Answer = () => Ask("b") || true;
        // Only 300 ms after the last press, this one is ignored. It doesn't restart the wait
        // either: the press at 1600 comes 300 ms after it but 600 ms after the one at 1000, and it
        // counts.
        Press(1300);
        Assert.Empty(Taken());
        Press(1600);
        Assert.Equal(["c", "b"], Taken());

        // A receiver may unregister another one, or fail.
        c.Answer = () =>
        {
            AndroidKey.Instant.Unregister(b);
            // Calling this from within a round mustn't start another one, or c and a would be
            // recorded more than once.
            AndroidKey.Instant.ProcessBackKey();
            return Ask("c");
        };
        Press(3000);
        Assert.Equal(["c", "a"], Taken());
        // The exception ends the round before a is asked, but it mustn't block the key: the next
        // press has to reach c and a again.
        c.Answer = static () => throw new InvalidOperationException("broken");
        Press(4000);
        Assert.Empty(Taken());
        c.Answer = () => Ask("c");
        Press(5000);
        Assert.Equal(["c", "a"], Taken());

        bool Ask(string who)
        {
            asked.Add(who);
            return false;
        }

        string[] Taken()
        {
            string[] taken = [.. asked];
            asked.Clear();
            return taken;
        }

        void Press(int at)
        {
            // The time is set before the key goes down, as it is the moment by which the press is
            // judged. Releasing the key and running another frame makes the next call a fresh
            // press.
            time.Running = TimeSpan.FromMilliseconds(at);
            Keys.Report(Key.Escape, true);
            Run(0.02);
            Keys.Report(Key.Escape, false);
            Run(0.02);
        }
    }

    sealed class Receiver(Func<bool> answer) : AndroidKeyReceiver
    {
        public Func<bool> Answer { get; set; } = answer;

        public bool PushedAndroidBackButton() => Answer();
    }

    sealed class ManualClock : ITimeSource
    {
        public TimeSpan Running { get; set; }

        public DateTimeOffset Wall => DateTimeOffset.UnixEpoch + Running;
    }
}
