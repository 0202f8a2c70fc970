/*
 * Takes every id in PROTOCOL, lets Catalogue create its message, and checks that the message
 * survives writing and reading and that each response raises its event. Fields and events are
 * found by reflection, so a new message is covered as soon as its id exists. The messages in the
 * static list are shared by the tests, and the first one fills them with samples. A last test
 * fixes the text form used for dumps.
 */
using System.Reflection;
using Felthaven.Core.Net.Protocol;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Tests.Net.Protocol;

public sealed class CatalogueTests
{
    /// <summary>
    /// The cast keeps the low byte, so 37 * 7 = 259 becomes 3. As 7 is odd, each byte value occurs
    /// exactly once.
    /// </summary>
    static readonly FrameCodec codec = new([.. Enumerable.Range(0, 256).Select(i => (byte)(i * 7))]);
    static readonly List<Message> all = [.. Enum.GetValues<PROTOCOL>().Select(id => Catalogue.Create(id)!)];

    [Fact]
    public void Every_field_of_every_message_arrives()
    {
        byte[] frame = new byte[FrameCodec.LargestFrame];
        foreach (Message sent in all)
        {
            Samples.Fill(sent);

            // The buffer is reused, so only the length that Write returns is read. Otherwise the
            // rest of a longer message before would follow.
            Message received = codec.Read(frame.AsSpan(0, codec.Write(sent, frame)))!;

            Assert.Equal((sent.GetType(), true), (received.GetType(), received.IsIntact));
            foreach (FieldInfo field in Samples.Fields(sent))
                Assert.Equal(field.GetValue(sent), field.GetValue(received));
        }
    }

    [Fact]
    public void Every_response_raises_its_own_event()
    {
        MethodInfo hear = typeof(Listener).GetMethod(nameof(Listener.Hear))!;
        foreach (Response response in all.OfType<Response>())
        {
            var events = new NetworkEvent();
            var heard = new List<object>();
            foreach (EventInfo each in typeof(NetworkEvent).GetEvents())
            {
                var listener = new Listener(each.Name, heard);
                // Hear takes an object, yet it fits each handler type, because a delegate may be
                // bound to a method with a more general parameter.
                each.AddEventHandler(events, Delegate.CreateDelegate(each.EventHandlerType!, listener, hear));
            }

            events.Raise(response);

            // Each event that fires adds two entries, so exactly one name and one response prove
            // that no other event was raised.
            Assert.Equal([response.GetType().Name + "_event", response], heard);
        }
    }

    [Fact]
    public void Dumps_name_the_fields_and_keep_secrets()
    {
        byte[] frame = new byte[FrameCodec.LargestFrame];
        var login = new rq_facebook_verify { accessToken = "sesame", userID = 4711, profileURL = "me" };
        string text = codec.Describe(frame.AsSpan(0, codec.Write(login, frame)));
        Assert.Equal("rq_facebook_verify accessToken=(hidden) userID=(hidden) profileURL=(hidden)", text);

        // The line break comes out as a dot, which keeps a dump on one line.
        Assert.Equal("rs_invite_friend_nickname nickname=\"Ann·\" userSerial=5",
            new rs_invite_friend_nickname { nickname = "Ann\n", userSerial = 5 }.ToString());
        Assert.Equal("rs_user_guide_list index=[1, 2]", new rs_user_guide_list { index = [1, 2] }.ToString());
        // The id is little-endian: 34 12 is 0x1234, or 4660, and no message has it.
        Assert.Equal("4660 (0x1234), 6 bytes, not readable", codec.Describe([6, 0, 0x34, 0x12, 0, 0]));
    }

    sealed class Listener(string name, List<object> heard)
    {
        public void Hear(object response) => heard.AddRange([name, response]);
    }
}
