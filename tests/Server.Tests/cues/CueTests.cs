/*
 * Follows cues through a player's hands: lent, bought, made from pieces, and listed after the
 * login. Cues come from the cue command or from purchases, and the tests read serial numbers from
 * rs_cue_create or rs_cue_load to tell which one is meant. What the server sends unasked is
 * checked through Heard, often including what must not be there.
 */
namespace Felthaven.Server.Tests.Cues;

public class CueTests : ServerTest
{
    [Fact]
    public void When_a_trial_ends_the_player_holds_the_former_cue_again()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"cue {anna.Serial} 1301");
        Server.RunCommand($"cue {anna.Serial} 1105 3");
        // The last number is the time of the trial in hours, 5 here and 9 for the next cue. The
        // cue above has no such number and stays for good.
        Server.RunCommand($"cue {anna.Serial} 1406 3 5");
        Server.RunCommand($"cue {anna.Serial} 1407 5 9");
        rs_cue_load cues = anna.Ask<rs_cue_load>(new rq_cue_load());
        // The lists belong together by position, so the place of a cue's index gives its serial
        // number. A cue that isn't listed would throw.
        long Serial(int index) => cues.cueSerial[cues.cueIndex.IndexOf(index)];
        // Uses 1301 before the cue on trial, which makes it the one to return to, although 1105 is
        // there as well.
        anna.Ask<rs_cue_change>(new rq_cue_change { cueSerial = Serial(1301) });
        Assert.Equal(1406, anna.Ask<rs_cue_change>(new rq_cue_change { cueSerial = Serial(1406) }).cueIndex);

        anna.Heard.Clear();
        SkipHours(5);
        anna.Listen();
        // The change must come first, so that the client never holds a cue that has just been
        // destroyed.
        Assert.Equal(["rs_cue_change", "rs_cue_destroy"], anna.Heard.Select(message => message.GetType().Name));
        Assert.Equal(1301, anna.Heard.OfType<rs_cue_change>().Single().cueIndex);
        Assert.Equal(Serial(1406), anna.Heard.OfType<rs_cue_destroy>().Single().cueSerial);

        anna.Heard.Clear();
        SkipHours(5);
        anna.Listen();
        // After 10 hours the trial of 9 has ended too, but that cue wasn't in use, so nothing else
        // changes.
        Assert.Equal(["rs_cue_destroy"], anna.Heard.Select(message => message.GetType().Name));
    }

    /// <summary>One message has no room for so many.</summary>
    [Fact]
    public void A_collector_sees_all_cues_after_the_login()
    {
        const int Bought = 600;
        TestGame anna = SignIn("Anna's computer");
        for (int cue = 0; cue < Bought; cue++) Server.RunCommand($"cue {anna.Serial} 1102");
        anna.Listen();
        long[] bought = [.. anna.Heard.OfType<rs_cue_create>().Select(static cue => cue.cueSerial)];
        // Takes the last cue into use, since it is the likeliest to fall outside the first
        // message, where the cue in use must be.
        anna.Ask<rs_cue_change>(new rq_cue_change { cueSerial = bought[^1] });

        List<Message> answers = anna.Ask(new rq_cue_load());
        rs_cue_load list = Assert.IsType<rs_cue_load>(answers[0]);
        Assert.Contains(bought[^1], list.cueSerial);
        // After the list, the answer may hold nothing but rs_cue_create; the cast throws for
        // anything else.
        IEnumerable<long> others = answers.Skip(1).Select(static message => ((rs_cue_create)message).cueSerial);
        Assert.Empty(bought.Except(list.cueSerial.Concat(others)));
    }

    [Fact]
    public void A_player_who_buys_the_cue_on_trial_plays_on_with_the_bought_one()
    {
        const int Trial = 209001, ForGood = 201302;
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"level {anna.Serial} 10");
        Server.RunCommand($"money {anna.Serial} gold 10000");
        anna.Ask<rs_purchase_item>(new rq_purchase_item { index = Trial });
        long lent = anna.Heard.OfType<rs_cue_create>().Last().cueSerial;
        anna.Ask<rs_cue_change>(new rq_cue_change { cueSerial = lent });
        anna.Ask<rs_purchase_item>(new rq_purchase_item { index = ForGood });
        // Buying the cue for good takes the lent one away at once, without waiting for the trial
        // to end.
        Assert.Equal(lent, anna.Heard.OfType<rs_cue_destroy>().Single().cueSerial);
        rs_cue_create own = anna.Heard.OfType<rs_cue_create>().Single();
        // A destroyType of 0 marks the cue that has no end, and the player now holds that very
        // cue.
        Assert.Equal((0, own.cueSerial), (own.destroyType, anna.Heard.OfType<rs_cue_change>().Single().cueSerial));
    }

    [Fact]
    public void A_bought_cue_is_used_at_once_unless_the_one_in_use_is_better()
    {
        const int FirstRare = 201301, Common = 201102;
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"level {anna.Serial} 10");
        Server.RunCommand($"money {anna.Serial} gold 10000");
        anna.Ask<rs_purchase_item>(new rq_purchase_item { index = FirstRare });
        Assert.Equal(anna.Heard.OfType<rs_cue_create>().Last().cueSerial, anna.Heard.OfType<rs_cue_change>().Single().cueSerial);
        anna.Heard.Clear();
        anna.Ask<rs_purchase_item>(new rq_purchase_item { index = Common });
        // The common cue must not push the rare one out of the player's hands.
        Assert.Empty(anna.Heard.OfType<rs_cue_change>());
    }

    [Fact]
    public void Pieces_become_a_cue_only_when_there_are_enough()
    {
        TestGame anna = SignIn("Anna's computer");
        // One piece short of two cues: the first takes 20 of the 39 and leaves 19, too few for
        // another.
        Server.RunCommand($"piece {anna.Serial} 5303 39");
        anna.Listen();
        long pieces = anna.Heard.OfType<rs_piece_create>().Single().pieceSerial;
        anna.Heard.Clear();
        rs_piece_complete made = anna.Ask<rs_piece_complete>(new rq_piece_complete { pieceSerial = pieces });
        Assert.Equal((0, anna.Heard.OfType<rs_cue_create>().Single().cueSerial), (made.result, made.itemSerial));
        Assert.Equal(19, anna.Heard.OfType<rs_piece_update>().Single().pieceAmount);

        anna.Heard.Clear();
        Assert.Equal(20, anna.Ask<rs_error>(new rq_piece_complete { pieceSerial = pieces }).cmd);
        // A refused attempt neither makes a cue nor takes pieces.
        Assert.DoesNotContain(anna.Heard, static message => message is rs_cue_create or rs_piece_update);
    }
}
