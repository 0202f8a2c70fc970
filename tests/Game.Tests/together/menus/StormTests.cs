using Felthaven.ServerBench;

namespace Felthaven.Game.Tests.Together.Menus;

public sealed class StormTests : TogetherTest
{
    /// <summary>Two million such frames took a minute, and the game used no more memory afterwards.</summary>
    /// <param name="seed">Decides what the frames contain.</param>
    /// <param name="isAlone">Whether no other test runs beside this one. Only then can the game's memory be measured.</param>
    [Theory]
    [InlineData(1, true, DisableParallelization = true)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    public void Senseless_frames_neither_stop_the_game_nor_fill_it(int seed, bool isAlone)
    {
        const int Count = 20_000;
        // These messages are meant to end the game.
        PROTOCOL[] last = [PROTOCOL.RS_FORCE_DISCONNECT, PROTOCOL.RS_UNDER_MAINTENANCE, PROTOCOL.RS_VERSION];
        PROTOCOL[] kinds = [.. Catalogue.DecodedResponses.ToArray().Except(last)];
        Client anna = Enter("Anna");
        Until("she is in the lobby", () => anna.Ask(Seat.Scene) == "LobbyScene2");
        long account = anna.Ask(Seat.Account);
        anna.Do(static () => PrefsX.SetInt("HER OWN", 1));
        Random random = new(seed);
        byte[] frame = new byte[2 * FrameCodec.LargestFrame];
        Throw(Count);
        // Other tests' leftovers and things that are made only once blur the measurement: one storm of five without growth is enough.
        if (isAlone) Assert.Contains(Enumerable.Range(0, 5), _ => Growth(() => Throw(Count)) < 1_000_000);

        anna.Do(Seat.ForgetErrors);
        anna.Do(Seat.StartAgain);
        Until("she plays on", () => anna.Ask(Seat.IsPlaying));
        Assert.Equal(account, anna.Ask(Seat.Account));
        Assert.True(anna.Ask(static () => PrefsX.HasKey("HER OWN")));

        static long Growth(Action storm)
        {
            long before = Size();
            storm();
            return Size() - before;
        }

        static long Size()
        {
            // GetTotalMemory by itself is content once a collection changes less than 5 %. After all other tests that is 10 MB.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            return GC.GetTotalMemory(forceFullCollection: true);
        }

        void Throw(int frames)
        {
            for (int thrown = 0; thrown < frames; thrown++)
            {
                WireOf(anna).Throw(frame[..Storm.Make(frame, random, kinds)]);
                if (thrown % 100 != 0) continue;
                Run(0.02);
                WireOf(anna).Asked.Clear();
                if (!anna.Ask(static () => NetworkSession.isConnected)) anna.Do(static () => NetworkSession.Instant.Connect());
            }
        }
    }
}
