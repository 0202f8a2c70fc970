using Felthaven.Game.App.Settings;

namespace Felthaven.Game.Tests.Hud;

/// <summary>What a player may be told at the start of a match.</summary>
public sealed class FirstHintTests : HudTest
{
    static readonly string[] keys = ["CUE_CHANGE", "CUE_ADJUST1", "CUE_ADJUST2", "VIDEO"];

    static int[] Counts => [.. keys.Select(static key => PrefsX.GetInt(key))];

    /// <summary>Nobody is sent to a cue that he can't change here, or to his only one.</summary>
    [Fact]
    public void Each_hint_comes_a_few_times_and_only_where_it_is_true()
    {
        OpenMatch();
        Assert.Equal([0, 0, 0, 0], Counts);
        GlobalGameData.Instant.givesHints = GlobalGameData.Instant.localGamePlay = true;
        Draw(300);
        // Whoever has never won has no best shots.
        Assert.Equal([0, 0, 5, 0], Counts);
        NetData.Instant.AccountProfile.account.winCnt = [1];
        Draw(300);
        Assert.Equal([0, 0, 5, 5], Counts);

        GlobalGameData.Instant.localGamePlay = false;
        GlobalGameData.Instant.videoReplay = true;
        Draw(100);
        Assert.Equal([0, 0, 5, 5], Counts);
        GlobalGameData.Instant.videoReplay = false;
        foreach (int cues in new[] { 1, 2 })
        {
            CueModel.MyCueData[cues] = new CueData { Serial = cues, Index = 1101, Grade = 1, CurrLvl = 1 };
            Draw(300);
            Assert.Equal(cues < 2 ? [0, 0, 5, 5] : [5, 5, 5, 5], Counts);
        }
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
        Assert.Equal(Say.AimFinelyHere, TextOf("HintInfo"));
        Run(3);
        Assert.False(banner.On);
    }

    [Fact]
    public void It_is_read_while_the_other_one_aims()
    {
        const long me = 1;
        NetData.Instant.AccountProfile.account.serialID = me;
        GameStart.SetUp();
        foreach (string known in new[] { "FIRST_BLACK", "FIRST_POWER", "FIRST_AIM" }) PrefsX.SetBool(known, true);
        Open(GameMode.Mode8Ball);
        (Mine.serialID, Other.serialID) = (me, me + 1);
        GlobalGameData.Instant.givesHints = GlobalGameData.Instant.localGamePlay = true;
        Draw(20);
        foreach (long shooter in new[] { me, me + 1 })
        {
            ((PoolMatch)RunningMatch.Current!).NextTurn(shooter, breakCueBall: false, freeCueBall: false, 30, 0);
            Run(3);
            Assert.Equal(shooter != me, Part("HintBanner").On);
        }
    }

    [Fact]
    public void What_appears_at_the_table_is_explained_once()
    {
        const long me = 1;
        NetData.Instant.AccountProfile.account.serialID = me;
        GameStart.SetUp();
        Document.Instant.Table.Put(new BS_COMBO_REWARD_ITEM { index = 1 });
        foreach (string known in keys.Concat(["FIRST_POWER", "FIRST_AIM"])) PrefsX.SetInt(known, 100);
        foreach (string told in new[] { $"{Say.LeaveThe8ForLast} {Say.TheGoldenPocketPays}", "" })
        {
            GlobalGameData.Instant.givesHints = true;
            Open(GameMode.Mode8Ball);
            (Mine.serialID, Other.serialID) = (me, me + 1);
            List<string> read = [];
            foreach (bool isBreak in new[] { true, false, false })
            {
                ((PoolMatch)RunningMatch.Current!).NextTurn(me, isBreak, freeCueBall: false, 30, 0);
                if (read.Count > 0) HoleBonusUI.Instant!.CreateHoleBonusData([2], [1], delayTime: 0f);
                for (int i = 0; i < 80; i++)
                {
                    Run(0.1);
                    if (Part("HintBanner").On && !read.Contains(TextOf("HintInfo"))) read.Add(TextOf("HintInfo"));
                }
            }

            Assert.Equal(told, string.Join(' ', read));
        }
    }

    [Fact]
    public void The_arrow_to_the_power_bar_ends_there()
    {
        OpenMatch();
        CuePowerUI.Instant!.TurnOn();
        Run(1);
        Assert.InRange(CuePowerUI.Instant.End.X, -640f, -540f);
    }

    static void Draw(int matches)
    {
        for (int i = 0; i < matches; i++) InGameUI.Instant!.Object.Below<HintDisplayUI>()!.ShowHintUI();
    }
}
