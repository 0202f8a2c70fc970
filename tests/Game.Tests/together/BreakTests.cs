using System.Runtime.InteropServices;

namespace Felthaven.Game.Tests.Together;

public sealed class BreakTests : TogetherTest
{
    [Fact]
    public void Anna_breaks_and_Bens_table_ends_the_same()
    {
        Client anna = Enter("Anna"), ben = Enter("Ben");
        Until("both are in the lobby", () => anna.Ask(Seat.IsPlaying) && ben.Ask(Seat.IsPlaying));
        anna.Do(SitDown, 12345);
        ben.Do(SitDown, 12345);
        Until("the cues are there", () => anna.Ask(CanStrike) && ben.Ask(CanStrike));
        byte[] racked = ben.Ask(Layout);
        Assert.Equal(anna.Ask(Layout), racked);

        anna.Do(PullTheBar);
        ben.Do(Receive, anna.Ask(Shot));
        Until("the balls rest on both tables", () => anna.Ask(IsAtRest) && ben.Ask(IsAtRest), seconds: 40);
        Assert.NotEqual(racked, ben.Ask(Layout));
        Assert.Equal(anna.Ask(Layout), ben.Ask(Layout));
    }

    static void SitDown(int seed)
    {
        Stage.Random = new(seed);
        Seat.Practise();
    }

    static bool CanStrike() => CuePowerUI.Instant is { State: CuePowerUI.CuePowerState.Idle };

    static void PullTheBar()
    {
        SceneObject bar = CuePowerUI.Instant!.Object.Named("PowerCueInput")!;
        Seat.Hand.Drag(Hand.OnScreen(bar, new Vector2(0f, 150f)), Hand.OnScreen(bar, new Vector2(0f, -170f)));
    }

    /// <summary>As her game sends it in a match, and the server hands it on.</summary>
    static byte[] Shot()
    {
        PlayedShot shot = ShotRecordManager.Instant.Last!;
        rs_pvp_shot_b message = new()
        {
            hitPointX = ShotBytes.Pack(shot.SpinX),
            hitPointY = ShotBytes.Pack(shot.SpinY),
            cueDir = ShotBytes.Pack(shot.CueAngle),
            cuePower = ShotBytes.Pack(shot.CuePower),
            shotParam = ShotBytes.Pack((double)shot.Speed),
            lineParam = ShotBytes.Pack(shot.LineParam),
            additionalParam1 = ShotBytes.Pack(shot.CutShotValue),
            additionalParam2 = ShotBytes.Pack(shot.MasseAngle),
        };
        byte[] frame = new byte[FrameCodec.LargestFrame];
        return frame[..new FrameCodec(PlayerSetting.Shared.Scramble).Write(message, frame)];
    }

    static void Receive(byte[] frame)
    {
        Assert.True(GameManager.Instant!.QueueRelayedShot((rs_pvp_shot_b)new FrameCodec(PlayerSetting.Shared.Scramble).Read(frame)!, isBreak: true));
        MatchHelper.ChangeMatchState(MatchState.Shot);
    }

    static bool IsAtRest() => MatchHelper.GetMatchState() != MatchState.Shot;

    static byte[] Layout() => MemoryMarshal.AsBytes<Vect>([.. GameManager.Instant!.GetBallsType().ball.Select(static ball => ball.r)]).ToArray();
}
