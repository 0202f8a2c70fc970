using System.Security.Cryptography;

namespace Felthaven.Server.Accounts;

/// <summary>The handshake that begins each connection, and the sign of life that keeps it.</summary>
static class Handshake
{
    [Answers(BeforeLogin = true)]
    public static void Begin(RequestContext context, rq_handshake _)
    {
        List<ushort> words = [Word(), Word()];
        context.WhenDone(() => context.Client!.CompleteHandshake(words));
        context.Answer(new rs_handshake { key = words });

        static ushort Word() => (ushort)RandomNumberGenerator.GetInt32(1 << 16);
    }

    [Answers(BeforeLogin = true)]
    public static void Alive(RequestContext context, rq_alive _) => context.Answer(new rs_alive());
}
