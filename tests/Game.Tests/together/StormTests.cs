using Felthaven.ServerBench;

namespace Felthaven.Game.Tests.Together;

public sealed class StormTests : TogetherTest
{
    /// <summary>Two million took a minute and left the game as large as before.</summary>
    /// <param name="seed">Of what is in them.</param>
    /// <param name="isAlone">Only then it can be told how large the game is: what runs beside it grows too.</param>
    [Theory]
    [InlineData(1, true, DisableParallelization = true)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    public void Senseless_frames_neither_stop_the_game_nor_fill_it(int seed, bool isAlone)
    {
        const int Count = 20_000;
        // These end the game by right.
        PROTOCOL[] last = [PROTOCOL.RS_FORCE_DISCONNECT, PROTOCOL.RS_UNREGIST_ACCOUNT, PROTOCOL.RS_UNDER_MAINTENANCE, PROTOCOL.RS_VERSION];
        PROTOCOL[] kinds = [.. Catalogue.DecodedResponses.ToArray().Except(last)];
        Client anna = Enter("Anna");
        Until("she is in the lobby", () => anna.Ask(Seat.Scene) == "LobbyScene2");
        long account = anna.Ask(Seat.Account);
        Random chance = new(seed);
        byte[] frame = new byte[2 * FrameCodec.LargestFrame];
        Throw(Count);
        // What other tests have left goes now and then, and what is made once comes: one storm of a few must leave the game as large as it was.
        if (isAlone) Assert.Contains(Enumerable.Range(0, 5), _ => Growth(() => Throw(Count)) < 1_000_000);

        anna.Do(Seat.ForgetErrors);
        anna.Do(Seat.StartAgain);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying));
        Assert.Equal(account, anna.Ask(Seat.Account));

        static long Growth(Action storm)
        {
            long before = GC.GetTotalMemory(forceFullCollection: true);
            storm();
            return GC.GetTotalMemory(forceFullCollection: true) - before;
        }

        void Throw(int frames)
        {
            for (int thrown = 0; thrown < frames; thrown++)
            {
                WireOf(anna).Throw(frame[..Storm.Make(frame, chance, kinds)]);
                if (thrown % 100 != 0) continue;
                Run(0.02);
                WireOf(anna).Asked.Clear();
                if (!anna.Ask(static () => NetworkSession.isConnected)) anna.Do(static () => NetworkSession.Instant.Connect());
            }
        }
    }
}
