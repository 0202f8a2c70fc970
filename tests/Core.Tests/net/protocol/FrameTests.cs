/*
 * Fixes the bytes of a frame and what reading does with odd or damaged ones. A frame has two bytes
 * for its length, two for the id, the fields, and a check byte at the end. The codec named
 * counting has a table in which each byte equals its position, which makes the scrambling visible,
 * while plain leaves the fields as they are. Tests compare hex text made by Bytes and Body, or
 * build frames by hand with Frame, whose body has to include the check byte.
 */
using Felthaven.Core.Net.Protocol;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Tests.Net.Protocol;

public sealed class FrameTests
{
    static readonly FrameCodec counting = new([.. Enumerable.Range(0, 256).Select(i => (byte)i)]);
    static readonly FrameCodec plain = new(new byte[256]);

    [Fact]
    public void Scrambled_frames_have_the_bytes_that_the_peer_expects()
    {
        // 200 is C8 00 00 00. The table starts at the id's low byte, 01, and is combined by XOR:
        // C8 with 01 gives C9, and the zeros show 02 03 04. The check byte is the sum of the plain
        // field bytes, C8, with 05: CD.
        Assert.Equal("09 00 01 64 C9 02 03 04 CD", Bytes(counting, new rq_version { OSType = 200 }));
        Assert.Equal("05 00 0A 64 0A", Bytes(counting, new rq_handshake()));
        // The list begins with its size in bytes, 04 00, shown as 0F 0C. The plain bytes add up to
        // 1C2, of which C2 is kept, and with 11 that gives D3.
        Assert.Equal("0B 00 0B 64 0F 0C 39 1C C2 BB D3", Bytes(counting, new rs_handshake { key = [0x1234, 0xABCD] }));

        // Zeros show the scrambling table itself, which begins at the low byte of the message's id and repeats after 256 bytes.
        byte[] frame = Write(counting, new rs_play_share_shot { metaData = [.. new byte[300]] });
        Assert.Equal(0x59 + 14, frame[4 + 14]);
        Assert.Equal(0x59 + 300 - 256, frame[4 + 300]);
    }

    [Fact]
    public void Each_type_of_field_has_its_own_form()
    {
        // A list of numbers begins with its size in bytes, here 8, but a list of texts with its
        // count, here 2. Each text has its own length, which leaves out the zero byte at its end.
        Assert.Equal("08 00 01 00 00 00 02 00 00 00 02 00 01 00 61 00 02 00 62 63 00",
            Body(new rs_announce_data { types = [1, 2], texts = ["a", "bc"] }));
        Assert.Equal("01 00 FF 00 00 00 00 00 00", Body(new rs_pvp_card_list { myRemainCard = [-1] }));
        // The length of a text counts UTF-8 bytes, not characters.
        Assert.Equal("02 00 C3 A9 00", Body(new rq_guild_chat { message = "é" }));
        Assert.Equal("00 00 00", Body(new rq_guild_chat { message = null! }));
        Assert.Equal("00 00 00 00 FE 00 00 80 3F 00 00 00 C0",
            Body(new rq_pvp_register_geomatch { gameparam = -2, latitude = 1, longitude = -2 }));
    }

    [Fact]
    public void A_frame_with_too_few_fields_is_still_read()
    {
        // The second field is missing, so the check byte, 7, is read in its place.
        var answer = (rs_set_location)plain.Read(Frame(PROTOCOL.RS_SET_LOCATION, "07 00 00 00 07"))!;
        Assert.Equal((7, 7, true), (answer.result, answer.location, answer.IsIntact));

        // Fields beyond the end of the frame become 0 or an empty list, not null.
        var nothing = (rs_post_list)plain.Read(Frame(PROTOCOL.RS_POST_LIST, "00 00 00 00 00"))!;
        Assert.Equal((0, 0, 0), (nothing.pageIndex, nothing.fromNickName.Count, nothing.remainTime.Count));
    }

    [Fact]
    public void A_message_with_a_wrong_check_byte_is_still_delivered()
    {
        // The field bytes add up to 07, not 99. IsIntact tells the receiver, and the message
        // itself still comes through.
        var answer = (rs_leave_guild)plain.Read(Frame(PROTOCOL.RS_LEAVE_GUILD, "07 00 00 00 99"))!;
        Assert.Equal((7, false), (answer.result, answer.IsIntact));
    }

    /// <summary>
    /// 7FFF is 32767 and 7FFC is 32764, both beyond the largest frame. The last two rows are an id
    /// without a message and a frame without even a check byte.
    /// </summary>
    [Theory]
    [InlineData(PROTOCOL.RS_INAPPCODE, "FF FF 00")] // a text of length -1
    [InlineData(PROTOCOL.RS_INAPPCODE, "FF 7F 00")] // a text longer than any frame
    [InlineData(PROTOCOL.RS_USER_GUIDE_LIST, "FC 7F 00")]
    [InlineData((PROTOCOL)0x1234, "00")]
    [InlineData(PROTOCOL.RQ_HANDSHAKE, "")]
    public void A_broken_frame_gives_no_message(PROTOCOL id, string body) => Assert.Null(plain.Read(Frame(id, body)));

    [Fact]
    public void A_frame_holds_16379_bytes_of_fields()
    {
        // The other fields and the size of the list take 18 bytes. With 4 bytes of header and the
        // check byte, 16379 bytes of fields make a frame of 16384.
        var share = new rq_shot_clip_share { metaData = [.. new byte[16379 - 18]] };
        Assert.Equal(FrameCodec.LargestFrame, Write(plain, share).Length);
        Assert.Equal(share.metaData, ((rq_shot_clip_share)plain.Read(Write(plain, share))!).metaData);

        share.metaData.Add(1);
        Assert.Equal("Buffer is full now.", Assert.Throws<InvalidOperationException>(() => Write(plain, share)).Message);
    }

    [Fact]
    public void Rows_are_cut_to_the_shortest_column()
    {
        // The lists are columns of one table, so the third user, who has no time, is dropped.
        var friends = new rs_send_post_all { toUserSerial = [1, 2, 3], elapsePresentTime = [10, 20] };
        var read = (rs_send_post_all)plain.Read(Write(plain, friends))!;
        Assert.Equal([1, 2], read.toUserSerial);
        Assert.Equal([10, 20], read.elapsePresentTime);
    }

    [Fact]
    public void Damaged_frames_never_throw()
    {
        // The fixed seed makes a failure repeatable.
        var random = new Random(6);
        byte[][] frames = [.. Enum.GetValues<PROTOCOL>().Select(id =>
        {
            Message message = Catalogue.Create(id)!;
            Samples.Fill(message);
            return Write(plain, message);
        })];
        // It must hold the longest sample frame, or CopyTo throws.
        byte[] damaged = new byte[1000];
        int read = 0;
        for (int i = 0; i < 1_000_000; i++)
        {
            byte[] frame = frames[random.Next(frames.Length)];
            frame.CopyTo(damaged, 0);
            // The upper bound of Next is exclusive, so the 1 lets whole frames through as well.
            Span<byte> part = damaged.AsSpan(0, random.Next(frame.Length + 1));
            // Frames are cut at a random length. Half of them then get random bytes throughout, the others keep their id and get one wrong
            // byte.
            if (i % 2 == 0)
                random.NextBytes(part);
            else if (part.Length > 4)
                random.NextBytes(part.Slice(random.Next(4, part.Length), 1));
            read += plain.Read(part) == null ? 0 : 1;
        }
        // Both outcomes must be common. If nearly all frames were refused or accepted, the loop
        // would prove little.
        Assert.InRange(read, 100_000, 900_000);
    }

    static byte[] Write(FrameCodec codec, Message message)
    {
        byte[] frame = new byte[FrameCodec.LargestFrame];
        return frame[..codec.Write(message, frame)];
    }

    /// <summary>
    /// Each pair of hex digits is added with a blank before it, and the slice drops the first
    /// blank.
    /// </summary>
    static string Bytes(FrameCodec codec, Message message) => Convert.ToHexString(Write(codec, message)).Chunk(2)
        .Aggregate("", (text, pair) => $"{text} {pair[0]}{pair[1]}")[1..];

    /// <summary>
    /// Each byte takes three characters, so 12 cut off the header, and 3 at the end the check byte
    /// with its blank.
    /// </summary>
    static string Body(Message message) => Bytes(plain, message)[12..^3];

    static byte[] Frame(PROTOCOL id, string body)
    {
        byte[] fields = Convert.FromHexString(body.Replace(" ", ""));
        // The length counts the four bytes of the header too.
        return [.. BitConverter.GetBytes((short)(fields.Length + 4)), .. BitConverter.GetBytes((short)id), .. fields];
    }
}
