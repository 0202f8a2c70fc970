/*
 * Checks that typed values survive being stored as the plain preferences that players already have
 * on their machines. Setters are called under short keys, then the getters and, where the stored
 * form matters, the raw text are compared. The exact texts are a contract: a change that alters
 * them would make existing files unreadable. Faulty input must be refused or read as empty, with
 * an error in the log.
 */
namespace Felthaven.Game.Tests.App;

public sealed class PrefsXTests : GameTest
{
    [Fact]
    public void Arrays_keep_the_form_that_players_files_hold()
    {
        // Arguments are evaluated from left to right, so the array is stored before it is read
        // back, and Check sees the result of both.
        Check(PrefsX.SetIntArray("a", [1, 256]), "AQEAAAAAAQAA", PrefsX.GetIntArray("a"), [1, 256]);
        Check(PrefsX.SetIntArray("a", []), "AQ==", PrefsX.GetIntArray("a"), []);
        Check(PrefsX.SetFloatArray("a", [1f, -2.5f]), "AAAAgD8AACDA", PrefsX.GetFloatArray("a"), [1f, -2.5f]);
        Check(PrefsX.SetBoolArray("a", [true, false, true]), "AgMAAAAF", PrefsX.GetBoolArray("a"), [true, false, true]);
        Check(PrefsX.SetBoolArray("a", []), "AgAAAAA=", PrefsX.GetBoolArray("a"), []);
        Check(PrefsX.SetStringArray("a", ["ab", "cde"]), "AwID|abcde", PrefsX.GetStringArray("a"), ["ab", "cde"]);
        Check(PrefsX.SetStringArray("a", []), "Aw==|", PrefsX.GetStringArray("a"), []);
        Check(PrefsX.SetVector3Array("a", [Vector3.UnitX]), "BQAAgD8AAAAAAAAAAA==", PrefsX.GetVector3Array("a"), [Vector3.UnitX]);

        // Nine values are one more than a byte has bits, which tests the step to a second byte
        // should flags be packed.
        bool[] nine = [true, false, false, true, false, false, false, false, true];
        PrefsX.SetBoolArray("a", nine);
        Assert.Equal(nine, PrefsX.GetBoolArray("a"));

        static void Check<T>(bool done, string stored, T[] read, T[] written)
        {
            Assert.True(done);
            // PrefsX puts "Live_" before the key, so the raw text lies under that name.
            Assert.Equal(stored, Stage.Preferences.Get("Live_a", ""));
            Assert.Equal(written, read);
        }
    }

    /// <summary>
    /// The low half keeps its bits and not its value: 0x80000000 becomes int.MinValue while the
    /// high half is 1.
    /// </summary>
    [Theory]
    [InlineData(-1L, -1, -1)]
    [InlineData(1L << 32, 0, 1)]
    [InlineData(0x00000001_80000000L, int.MinValue, 1)]
    public void Long_numbers_are_two_halves(long value, int low, int high)
    {
        PrefsX.SetLong("n", value);
        Assert.Equal((low, high), (PrefsX.GetInt("n_lowBits"), PrefsX.GetInt("n_highBits")));
        Assert.Equal(value, PrefsX.GetLong("n"));
        PrefsX.DeleteKey("n_highBits");
        // A missing half is taken from the default, here the 5 above the stored low bits. Without
        // the cast to uint a low half of -1 would spread its sign over the upper 32 bits and wipe
        // out the 5.
        Assert.Equal((5L << 32) | (uint)low, PrefsX.GetLong("n", 5L << 32));
    }

    [Fact]
    public void Missing_values_read_as_the_default_and_only_the_number_1_reads_as_true()
    {
        Assert.Equal((7, "x"), (PrefsX.GetInt("a", 7), PrefsX.GetString("a", "x")));
        Assert.Equal((true, 0.5f), (PrefsX.GetBool("a", true), PrefsX.GetFloat("a", 0.5f)));
        // The default value fills an array of the size asked for, here two threes.
        Assert.Equal([3, 3], PrefsX.GetIntArray("a", 3, 2));
        Assert.Equal(Quaternion.Identity, PrefsX.GetQuaternion("a"));
        Assert.False(PrefsX.DeleteKey("a"));
        PrefsX.SetInt("a", 2);
        // A stored number other than 1 is false, even if the default is true: the default counts
        // only when the key is missing.
        Assert.False(PrefsX.GetBool("a", true));
        PrefsX.SetVector2("a", new Vector2(1, 2));
        Assert.Equal(new Vector2(1, 2), PrefsX.GetVector2("a"));
        // The key holds an array of two numbers, not three. That gives zero and not the default,
        // because the key exists.
        Assert.Equal(Vector3.Zero, PrefsX.GetVector3("a", Vector3.One));
    }

    [Fact]
    public void Refused_and_damaged_arrays_say_so_and_change_nothing()
    {
        string longest = new('x', 255);
        Assert.True(PrefsX.SetStringArray("a", [longest]));
        // 255 characters are the most that one string may have. A longer string or a null refuses
        // the whole array, so the value stored before stays.
        Assert.False(PrefsX.SetStringArray("a", [longest + "x"]));
        Assert.False(PrefsX.SetStringArray("a", ["fine", null]));
        Assert.Equal([longest], PrefsX.GetStringArray("a"));
        Assert.Equal(2, Errors.Count);
        Errors.Clear();

        PrefsX.SetFloatArray("f", [1f]);
        Assert.Empty(PrefsX.GetIntArray("f"));
        // The kind of array is stored with it, so numbers of another type are reported and not
        // misread.
        Assert.Equal(["f is not a Int32 array"], Errors);
        Errors.Clear();

        string[] damaged = ["", "not base64!", "AQE=", "|", "Aw|x", "AwID|ab", "AgAAAIA=", "Av///38=", "Ag=="];
        foreach (string stored in damaged)
        {
            PrefsX.SetString("d", stored);
            Assert.Empty(PrefsX.GetIntArray("d"));
            Assert.Empty(PrefsX.GetBoolArray("d"));
            Assert.Empty(PrefsX.GetStringArray("d"));
        }

        // Every reader reports each damaged text exactly once and returns an empty array: 9 texts
        // by 3 readers make 27 errors.
        Assert.Equal(damaged.Length * 3, Errors.Count);
        Errors.Clear();
    }
}
