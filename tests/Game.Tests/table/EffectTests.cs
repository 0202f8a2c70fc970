/*
 * Checks when table effects play and which cue records bring one. Each clip from Animation calls
 * back at its time 0 and raises the shared field played, so a test puts an effect on the stage,
 * runs the clock and reads how many clips have started. The last test looks only at the objects
 * that a cue gets.
 */
using Felthaven.Game.Table.Effects;

namespace Felthaven.Game.Tests.Table;

public sealed class EffectTests : GameTest
{
    int played;

    ClipPlayer Animation() => new() { Clips = [new Clip("flash", 0.3f) { Calls = [new ClipCall(0, () => played++)] }] };

    [Fact]
    public void Lightning_flashes_about_every_nine_tenths_of_a_second()
    {
        // A manager without clips runs along and must neither throw nor add to the count.
        Stage.Add(new LightningManager());
        Stage.Add(new LightningManager { Children = [Animation(), Animation()] });
        Run(0.88);
        Assert.Equal(0, played);
        Run(0.06);
        Assert.Equal(1, played);
        Run(1.8);
        Assert.Equal(2, played);
    }

    [Fact]
    public void A_special_cue_gleams_when_shown_and_every_three_seconds_from_then()
    {
        // Both clips start together, so each gleam raises played by 2.
        IronmanCueFXManager cue = new() { Animation1 = Animation(), Animation2 = Animation() };
        cue.Children = [cue.Animation1, cue.Animation2];
        Stage.Add(cue);
        Run(2.9);
        Assert.Equal(2, played);
        cue.On = false;
        Run(1);
        // Showing the cue again gleams at once and starts the three seconds anew: 2.9 s later the
        // count is still 4, and at 3.1 s it becomes 6.
        cue.On = true;
        Run(2.9);
        Assert.Equal(4, played);
        Run(0.2);
        Assert.Equal(6, played);
    }

    [Theory]
    [InlineData("cue_glint", true)]
    [InlineData("NONE", false)]
    public void Only_special_cues_bring_an_effect(string effect, bool gleams)
    {
        SceneObject cue = Stage.CreateEmpty("Cue");
        BS_CUE_EVOLUTION record = new() { Cue_Effect_Path = "FX/Cue/", Cue_Effect_File = effect, Red = 178, Green = 140, Blue = 255 };
        Assert.Equal(gleams, CueUtils.AddCueEffectInGame(cue, record) is { Active: true });
        Assert.Null(CueUtils.AddCueEffectInGame(cue, null));
        Assert.Equal(gleams ? 1 : 0, cue.Children.Count);
    }
}
