using Felthaven.Game.App.Settings;

namespace Felthaven.Game.Tests.Hud;

/// <summary>What a player may be told at the start of a match.</summary>
public sealed class FirstHintTests : HudTest
{
    static readonly string[] keys = ["CUE_CHANGE", "CUE_ADJUST1", "CUE_ADJUST2", "VIDEO"];

    static int[] Counts => [.. keys.Select(static key => PrefsX.GetInt(key))];

    /// <summary>Nobody is sent to a cue that he can't change here.</summary>
    [Fact]
    public void Each_hint_comes_a_few_times_and_only_where_it_is_true()
    {
        OpenMatch();
        Assert.Equal([0, 0, 0, 0], Counts);
        GlobalGameData.Instant.givesHints = GlobalGameData.Instant.localGamePlay = true;
        Draw(300);
        Assert.Equal([0, 0, 5, 5], Counts);

        GlobalGameData.Instant.localGamePlay = false;
        GlobalGameData.Instant.videoReplay = true;
        Draw(100);
        Assert.Equal([0, 0, 5, 5], Counts);
        GlobalGameData.Instant.videoReplay = false;
        Draw(300);
        Assert.Equal([5, 5, 5, 5], Counts);
    }

    [Fact]
    public void It_waits_is_read_and_leaves()
    {
        OpenMatch();
        SceneObject banner = Part("HintBanner");
        InGameUI.Instant!.Object.Below<HintDisplayUI>()!.Show(2);
        Run(1.5);
        Assert.Equal(0f, banner.Get<Widget>()!.Alpha);
        Run(2);
        Assert.Equal(1f, banner.Get<Widget>()!.Alpha);
        Assert.Equal(Say.AimMoreFinelyHere, TextOf("HintInfo"));
        Run(3);
        Assert.False(banner.On);
    }

    static void Draw(int matches)
    {
        for (int i = 0; i < matches; i++) InGameUI.Instant!.Object.Below<HintDisplayUI>()!.ShowHintUI();
    }
}
