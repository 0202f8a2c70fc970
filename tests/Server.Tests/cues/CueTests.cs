namespace Felthaven.Server.Tests.Cues;

public class CueTests : ServerTest
{
    [Fact]
    public void A_trial_ends_and_the_best_cue_that_stays_takes_its_place()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.Order($"cue {anna.Serial} 1301 2 5");
        Server.Order($"cue {anna.Serial} 1406 3 1 5");
        Server.Order($"cue {anna.Serial} 1407 5 1 9");
        rs_cue_load cues = anna.Ask<rs_cue_load>(new rq_cue_load());
        long Serial(int index) => cues.cueSerial[cues.cueIndex.IndexOf(index)];
        Assert.Equal(1406, anna.Ask<rs_cue_change>(new rq_cue_change { cueSerial = Serial(1406) }).cueIndex);

        anna.Heard.Clear();
        Leap(5);
        anna.Listen();
        Assert.Equal(["rs_cue_change", "rs_cue_destroy"], anna.Heard.Select(message => message.GetType().Name));
        Assert.Equal(1301, anna.Heard.OfType<rs_cue_change>().Single().cueIndex);
        Assert.Equal(Serial(1406), anna.Heard.OfType<rs_cue_destroy>().Single().cueSerial);

        anna.Heard.Clear();
        Leap(5);
        anna.Listen();
        Assert.Equal(["rs_cue_destroy"], anna.Heard.Select(message => message.GetType().Name));
    }
}
