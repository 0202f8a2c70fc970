/*
 * Checks when hints appear in a match, how often they come and in whose turn. The number of times
 * a hint was shown is stored in PrefsX under its key, so it outlasts a match, and a high number
 * makes a hint count as known. SitDown uses this to silence hints that a test doesn't want. Draw
 * then lets HintDisplayUI choose a hint, Give starts a turn, and the tests read the HintBanner
 * part after some time.
 */
using Felthaven.Game.App.Settings;
using Felthaven.Game.Places.Hud;

namespace Felthaven.Game.Tests.Hud;

/// <summary>Hints that players may read at the start of a match.</summary>
public sealed class FirstHintTests : HudTest
{
    const long Me = 1;

    /// <summary>
    /// The order here is the order of the numbers in Counts.
    /// </summary>
    static readonly string[] keys = ["CUE_CHANGE", "CUE_ADJUST1", "CUE_ADJUST2", "VIDEO"];

    static int[] Counts => [.. keys.Select(static key => PrefsX.GetInt(key))];

    /// <summary>Hints about changing the cue only come where that is possible, and only to players with several cues.</summary>
    [Fact]
    public void Each_hint_is_shown_a_few_times_and_only_where_its_advice_can_be_followed()
    {
        ShownMatch match = OpenMatch();
        Assert.Equal([0, 0, 0, 0], Counts);
        GlobalGameData.Instant.givesHints = GlobalGameData.Instant.localGamePlay = true;
        // A hint stops at 5, so 300 matches offer far more chances than it can use. A count still
        // at 0 afterwards means that the hint was held back.
        Play(300);
        // A player who has never won gets no hint about saving the best shots.
        Assert.Equal([0, 0, 5, 0], Counts);
        NetData.Instant.AccountProfile.account.winCnt = [1];
        Play(300);
        Assert.Equal([0, 0, 5, 5], Counts);

        GlobalGameData.Instant.localGamePlay = false;
        // During a replay no count may move. The last two are already at their limit, so this
        // shows mainly in the first two.
        GlobalGameData.Instant.videoReplay = true;
        Play(100);
        Assert.Equal([0, 0, 5, 5], Counts);
        GlobalGameData.Instant.videoReplay = false;
        // The first cue changes nothing; with the second, both hints about cues run up to their
        // limit.
        foreach (int cues in new[] { 1, 2 })
        {
            CueModel.MyCueData[cues] = new CueData { Serial = cues, Index = 1101, Grade = 1, CurrLvl = 1 };
            Play(300);
            Assert.Equal(cues < 2 ? [0, 0, 5, 5] : [5, 5, 5, 5], Counts);
        }

        void Play(int matches)
        {
            for (int i = 0; i < matches; i++)
            {
                Draw(1);
                // Both seats get a turn, because some hints wait for the player's own turn and
                // others for the opponent's.
                for (int seat = 0; seat < 2; seat++)
                {
                    match.GiveTurn(seat);
                    // The step comes before the test, so the banner has a chance to switch on. The
                    // loop then waits until it is gone; otherwise the next draw would meet a hint
                    // that is still open.
                    do Run(0.04);
                    while (Part("HintBanner").On);
                }
            }
        }
    }

    [Fact]
    public void A_hint_appears_after_a_pause_and_disappears_by_itself()
    {
        OpenMatch();
        SceneObject banner = Part("HintBanner");
        // Show picks the hint directly and so bypasses the choice and the counts that ShowHintUI
        // depends on.
        InGameUI.Instant!.Object.GetInChildren<HintDisplayUI>()!.Show(2);
        // The banner is still transparent at 1.5 seconds, fully visible at 3.5 and switched off at
        // 6.5.
        Run(1.5);
        Assert.Equal(0f, banner.Get<Widget>()!.Alpha);
        Run(2);
        Assert.Equal(1f, banner.Get<Widget>()!.Alpha);
        Assert.Equal(Say.AimFinelyHere, TextOf("HintInfo"));
        Run(3);
        Assert.False(banner.On);
    }

    /// <summary>The buttons for fine aiming are grey while the opponent aims.</summary>
    [Theory, InlineData("CUE_ADJUST2", Me), InlineData("VIDEO", Me + 1)]
    public void Hints_about_shots_appear_in_the_players_own_turn_and_other_hints_in_the_opponents(string hint, long reads)
    {
        // With all other keys known, the banner can show no hint but the one under test.
        SitDown([.. keys.Where(key => key != hint), "FIRST_BLACK", "FIRST_POWER"]);
        NetData.Instant.AccountProfile.account.winCnt = [1];
        GlobalGameData.Instant.givesHints = GlobalGameData.Instant.localGamePlay = true;
        Draw(300);
        // The sum picks the other player: with Me at 1, reads 1 gives 2 and reads 2 gives 1. The
        // wrong turn comes first, so the hint must wait through it and still appear in the right
        // one.
        foreach (long shooter in new[] { (2 * Me) + 1 - reads, reads })
        {
            Give(shooter);
            Run(3);
            Assert.Equal(shooter == reads, Part("HintBanner").On);
        }
    }

    /// <summary>A quick shot hides the hint before it can be read, so it doesn't count yet, and comes again.</summary>
    [Fact]
    public void A_hint_in_practice_appears_in_the_first_turn_that_is_long_enough_to_read_it()
    {
        SitDown([.. keys.Where(static key => key != "VIDEO")]);
        Open(GameMode.Mode8Ball, MatchType.Exercise);
        NetData.Instant.AccountProfile.account.winCnt = [1];
        GlobalGameData.Instant.givesHints = true;
        Draw(300);
        Run(1);
        // The shot begins after 1 second, before the banner is visible. The count stays at 0, so
        // the same hint can come back; it rises to 1 once the hint is really shown.
        MatchHelper.ChangeMatchState(MatchState.Shot);
        Run(0.5);
        Assert.Equal((false, 0), (Part("HintBanner").On, PrefsX.GetInt("VIDEO")));
        Run(4);
        Assert.Equal((true, Say.SaveYourBestShotsHere, 1), (Part("HintBanner").On, TextOf("HintInfo"), PrefsX.GetInt("VIDEO")));
    }

    [Fact]
    public void A_player_who_lets_two_turns_pass_in_a_row_is_warned_about_the_third()
    {
        SitDown();
        Assert.Equal("", Pass());
        Give(Me);
        // A shot ends the row of missed turns. The Pass after it counts as the first again, and
        // the one after that is the second in a row and brings the warning.
        MatchHelper.ChangeMatchState(MatchState.Shot);
        Assert.Equal("", Pass());
        Assert.Equal(Say.ThreeTurnsWithoutAShotLose, Pass());

        // The player's turn ends without a shot, and the text is read in the opponent's turn that
        // follows.
        static string Pass()
        {
            Give(Me);
            Give(Me + 1);
            Run(3);
            return Part("HintBanner").On ? TextOf("HintInfo") : "";
        }
    }

    [Fact]
    public void The_8_and_the_golden_pocket_are_explained_once()
    {
        NetData.Instant.AccountProfile.account.serialID = Me;
        GameStart.SetUp();
        Document.Instant.Table.Put(new BS_COMBO_REWARD_ITEM { index = 1 });
        foreach (string known in keys.Append("FIRST_POWER")) PrefsX.SetInt(known, 100);
        // The second match expects no text, because the first one stored both explanations as
        // read.
        foreach (string text in new[] { $"{Say.LeaveThe8ForLast} {Say.TheGoldenPocketPays}", "" })
        {
            GlobalGameData.Instant.givesHints = true;
            Open(GameMode.Mode8Ball);
            (Mine.serialID, Other.serialID) = (Me, Me + 1);
            List<string> read = [];
            foreach (bool isBreak in new[] { true, false, false })
            {
                ((PoolMatch)RunningMatch.Current!).NextTurn(Me, isBreak, freeCueBall: false, 30, 0);
                // The bonus comes only after a text has been read, which fixes the order of the
                // two texts. In the second match nothing is read, so no bonus is created.
                if (read.Count > 0) HoleBonusUI.Instant!.CreateHoleBonusData([2], [1], delayTime: 0f);
                for (int i = 0; i < 80; i++)
                {
                    // Reading the banner every 0.1 seconds for 8 seconds a turn catches texts that
                    // come and go within the turn.
                    Run(0.1);
                    if (Part("HintBanner").On && !read.Contains(TextOf("HintInfo"))) read.Add(TextOf("HintInfo"));
                }
            }

            Assert.Equal(text, string.Join(' ', read));
        }
    }

    [Fact]
    public void The_arrow_to_the_power_bar_ends_at_the_bar()
    {
        OpenMatch();
        CuePowerUI.Instant!.TurnOn();
        Run(1);
        Assert.InRange(CuePowerUI.Instant.End.X, -640f, -540f);
    }

    /// <summary>
    /// Opens a match in which the given hints are already known: 100 is far above the limit of 5.
    /// The counts are written after SetUp and before Open, so the match starts with them. The
    /// serials tell the display which player is the one at this device.
    /// </summary>
    static void SitDown(params string[] known)
    {
        NetData.Instant.AccountProfile.account.serialID = Me;
        GameStart.SetUp();
        foreach (string key in known) PrefsX.SetInt(key, 100);
        Open(GameMode.Mode8Ball);
        (Mine.serialID, Other.serialID) = (Me, Me + 1);
    }

    static void Give(long shooter) => ((PoolMatch)RunningMatch.Current!).NextTurn(shooter, breakCueBall: false, freeCueBall: false, 30, 0);

    /// <summary>
    /// Chooses a hint many times without playing, so that a hint that is still allowed is
    /// practically certain to be picked.
    /// </summary>
    static void Draw(int matches)
    {
        for (int i = 0; i < matches; i++) InGameUI.Instant!.Object.GetInChildren<HintDisplayUI>()!.ShowHintUI();
    }
}
