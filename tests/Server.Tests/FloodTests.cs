namespace Felthaven.Server.Tests;

/// <summary>A server where no line is heard as often as it likes.</summary>
public sealed class FloodTests : ServerTest
{
    protected override int MostOfOneLine => 50;

    [Fact]
    public void Whoever_floods_a_player_is_heard_little_by_little_and_holds_up_nobody_else()
    {
        const int Requests = 1000, Seconds = 10;
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        anna.Heard.Clear();
        for (int sent = 0; sent < Requests; sent++) ben.Ask(new rq_invite_friend_serial { userSerial = anna.Serial });
        anna.Listen();
        Assert.InRange(anna.Heard.Count, 1, MostOfOneLine);
        anna.Ask<rs_alive>(new rq_alive());

        anna.Heard.Clear();
        GoOn();
        anna.Listen();
        Assert.InRange(anna.Heard.Count, (Seconds - 1) * MostOfOneLine, (Seconds + 1) * MostOfOneLine);
        GoOn();
        ben.Ask<rs_alive>(new rq_alive());

        void GoOn()
        {
            for (int tenths = 0; tenths < 10 * Seconds; tenths++) Pass(0.1);
        }
    }
}
