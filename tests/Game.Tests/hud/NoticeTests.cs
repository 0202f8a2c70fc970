/*
 * Checks the notices over the table: their queue, their place, their times and their texts.
 * PlayNotifyText asks for a notice, currNotifyType tells which one is current, and the PlayNotify
 * part tells whether it can be seen; the two can differ, because the notice about a missing
 * opponent may be current but hidden. The other tests cover the opening card, results, extra time
 * and praise, which have parts of their own.
 */
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Places.Hud;
using Felthaven.Game.Hud.Look;
using static Felthaven.Game.Hud.Notices.NotifyDisplayUI;
using static Felthaven.Game.Hud.Notices.NotifyDisplayUI.PlayNotifyType;

namespace Felthaven.Game.Tests.Hud;

public sealed class NoticeTests : HudTest
{
    const float TableTop = 252f;

    static NotifyDisplayUI Notices => NotifyDisplayUI.Instant!;

    static bool Shows => Part("PlayNotify").Active;

    static string Countdown => Part("PlayNotifyTime").Get<Label>()!.Text;

    [Fact]
    public void Notices_play_one_after_the_other_each_kind_once()
    {
        OpenMatch();
        // FreeBall and Turn are asked for again while they still wait, and the repeats must be
        // dropped.
        foreach (PlayNotifyType type in (PlayNotifyType[])[CueBallPocket, FreeBall, Turn, FreeBall, Turn]) Notices.PlayNotifyText(type);
        List<PlayNotifyType> seen = [];
        for (int frame = 0; frame < 300; frame++)
        {
            // A kind is noted whenever it differs from the last one, so a repeat later in the 6
            // seconds would show up in the list.
            if (Notices.currNotifyType is not None and var type && (seen.Count == 0 || seen[^1] != type)) seen.Add(type);
            Run(0.02);
        }

        Assert.Equal([CueBallPocket, FreeBall, Turn], seen);
        Assert.False(Shows);
    }

    [Fact]
    public void Even_a_very_quick_tap_closes_the_card_that_opens_a_match()
    {
        OpenMatch(GameMode.Mode3Cushion);
        Part("IntroUI").Get<InGameIntroUI>()!.ShowGameIntroUI();
        Run(0.5);
        Assert.True(Part("IntroCard").Active);
        // Press and release are reported with no frame between them, so code that only looks at
        // the state once a frame would miss the tap.
        foreach (bool isDown in (bool[])[true, false]) Pointer.Report(new(300, 200), isDown);
        Run(0.04);
        Assert.False(Part("IntroCard").Active);
    }

    [Fact]
    public void The_notice_about_a_missing_opponent_lasts_until_the_opponent_is_back()
    {
        ShownMatch match = OpenMatch();
        match.GiveTurn(1);
        Notices.PlayNotifyText(Turn);
        Notices.PlayNotifyText(FreeBall);
        // This notice takes the place of those that wait, and the Turn asked for after it can't
        // push it away.
        Notices.PlayNotifyTextDisconnect(25);
        Notices.PlayNotifyText(Turn);
        Run(0.02);
        Assert.Equal((OtherPlayerDisconnect, "25"), (Notices.currNotifyType, Countdown));
        // 1205 steps of 0.02 are 24.1 seconds, so about 0.9 of the 25 are left. The countdown
        // rounds down and shows 0.
        for (int step = 0; step < 1205; step++) Other.NetStatus.UpdateFrame(0.02f);
        Run(0.02);
        Assert.Equal("0", Countdown);

        // The notice about the missing opponent is hidden while the player can shoot.
        match.GiveTurn(0);
        Run(0.04);
        Assert.False(Shows);

        // After any other notice, the one about the missing opponent returns.
        Notices.PlayNotifyText(TimeUp);
        Assert.Equal(TimeUp, Notices.currNotifyType);
        Run(5);
        // The notice is current again but stays hidden, since it is still the player's turn to
        // shoot.
        Assert.Equal((OtherPlayerDisconnect, false), (Notices.currNotifyType, Shows));
        // From here the player can't shoot any more, so the hidden notice has to appear.
        match.ChangeMatchState(MatchState.ShotResultWait);
        Run(0.04);
        Assert.True(Shows);

        Notices.RemovePlayOtherPlayerWaitText();
        // Removing the notice also clears the opponent's netDisconnect flag.
        Assert.Equal((None, false, false), (Notices.currNotifyType, Shows, Other.NetStatus.netDisconnect));
    }

    [Fact]
    public void No_notice_lies_over_the_table()
    {
        OpenMatch();
        foreach (PlayNotifyType type in Enum.GetValues<PlayNotifyType>())
        {
            Notices.PlayNotifyText(type);
            for (int frame = 0; frame < 100; frame++)
            {
                Run(0.02);
                // Position is the middle of the banner, so half its height is taken off to get the
                // lower edge.
                Assert.True(!Shows || Part("PlayNotify").Position.Y - TopBanner.High / 2f > TableTop);
            }

            // The notice about a missing opponent doesn't end by itself and would get in the way
            // of the kinds that follow.
            Notices.RemovePlayOtherPlayerWaitText();
        }
    }

    [Fact]
    public void No_later_notice_replaces_the_result_of_a_match()
    {
        OpenMatch();
        Notices.SuccessFail(true, 2);
        Run(1);
        // Both calls come while the first result is shown. The match can be left between 4.9 and
        // 5.1 seconds after that first result.
        Notices.WinLose(true);
        Notices.SingleFail();
        Run(3.9);
        Assert.False(Notices.isGameOutReady());
        Run(0.2);
        Assert.True(Notices.isGameOutReady());
    }

    [Theory]
    [InlineData(59.9f, 0, "5911100064", Say.TheFirstToScoreWins)]
    [InlineData(60f, 1, "111100065", Say.ScoreNowToStay)]
    public void Extra_time_tells_how_long_and_who_has_to_score(float seconds, int type, string time, string rule)
    {
        OpenMatch();
        NotifyDisplayUI.Instant!.ShowExtraTimeNotify((NotifyDisplayUI.ExtraTimeType)type, seconds);
        Run(0.1);
        Assert.Equal((time, rule), (TextOf("TimeNote"), TextOf("TimeDesc2")));
        Run(4);
        Assert.False(Part("ExtraTime").Active);
    }

    [Fact]
    public void Of_two_words_of_praise_in_a_row_the_second_shows()
    {
        OpenMatch();
        NotifyDisplayUI.Instant!.ShowEmojiNotify(NotifyDisplayUI.ShotEmoType.Good);
        Run(1);
        NotifyDisplayUI.Instant.ShowEmojiNotify(NotifyDisplayUI.ShotEmoType.Unbelivable);
        Run(1);
        // One second after the second call no praise is visible; at 1.6 seconds the second word is
        // there.
        Assert.False(Part("Praise").Active);
        Run(0.6);
        Assert.Equal((true, "11100196"), (Part("Praise").Active, TextOf("Praise")));
    }

    [Fact]
    public void In_Spanish_a_win_is_cheered_with_both_marks()
    {
        // The language is loaded from the shipped table before the match opens, so this test also
        // depends on the text in that file.
        Texts.Load(new("Spanish", File.ReadAllBytes(Path.Combine(UserFolders.Shipped, "Table", "Spanish.txt"))));
        OpenMatch();
        Notices.WinLose(true);
        Assert.Equal("¡Ganaste!", Part("WinText").Find("Text")!.Get<Label>()!.Text);
    }
}
