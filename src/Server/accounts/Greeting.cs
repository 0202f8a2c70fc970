using System.Security.Cryptography;

namespace Felthaven.Server.Accounts;

/// <summary>The handshake that begins each connection, and the sign of life that keeps it.</summary>
static class Greeting
{
    [Answers(BeforeLogin = true)]
    public static void Handshake(Work work, rq_handshake _)
    {
        if (work.Client!.Faults.IgnoresHandshake) return;
        List<ushort> words = [Word(), Word()];
        work.WhenDone(() => work.Client.Greet(words));
        work.Answer(new rs_handshake { key = words });

        static ushort Word() => (ushort)RandomNumberGenerator.GetInt32(1 << 16);
    }

    [Answers(BeforeLogin = true)]
    public static void Alive(Work work, rq_alive _) => work.Answer(new rs_alive());
}
