/*
 * Checks the limits on ready-made sentences in a match. The test fills the tables with one pack of
 * two sentences, hides one of them, and then presses the chat buttons through Hand with different
 * pauses, noting after each press whether a message appeared.
 */
namespace Felthaven.Game.Tests.Hud;

public sealed class ChatTests : HudTest
{
    const int Pack = 100000, Hello = 100000, Hidden = 100001;

    [Fact]
    public void Three_sentences_a_turn_can_be_said_with_pauses_between_them()
    {
        GameStart.SetUp();
        Document.Instant.Table.Put(new BS_MESSAGEPACKTABLE { index = Pack, messagepack_Message01 = Hello, messagepack_Message02 = Hidden });
        Document.Instant.Table.Put(
            new BS_MESSAGETABLE { index = Hello, message_Dialogue = "100000" },
            new BS_MESSAGETABLE { index = Hidden, message_Dialogue = "100001" });
        NetworkSession.Instant.NetworkEvent.Call_rs_message_pack_create(new rs_message_pack_create { packSerial = 7, packIndex = Pack });
        // The flags follow the order of the sentences in the pack, so the second one gets no
        // button.
        PrefsX.SetBoolArray(UIDefine.MessageHidden, [false, true]);
        OpenMatch(type: MatchType.Exercise);
        using Hand hand = new();
        List<bool> said = [];
        // The presses after 4 and 3 seconds come too early. Those after 5.2 seconds succeed until
        // three sentences are said; the sixth press fails in spite of its pause, and the seventh
        // succeeds because NextTurn starts a new count.
        foreach (double pause in new[] { 4, 5.2, 3, 5.2, 5.2, 5.2, 5.2 })
        {
            if (said.Count == 6) InGameUI.Instant!.NextTurn();
            hand.Run(pause);
            hand.Press("Chat");
            hand.Run(0.3);
            Assert.Null(hand.Find($"Say {Hidden}"));
            hand.Press($"Say {Hello}");
            hand.Run(0.1);
            said.Add(Part("ChatMsg").Active);
        }

        Assert.Equal([false, true, false, true, true, false, true], said);
    }
}
