/*
 * Lets players share, watch and like shots, and checks that the lists of shared shots stay right
 * when lists change quickly, the connection breaks or a round ends. OpenShots leads from the lobby
 * to one of the three categories; after that the tests press buttons and read the lists that the
 * client keeps in SharedShots.Instant. Replays are compared through Layout, which turns the
 * resting balls into a string. Most waiting is done with Until, since a replay or an answer takes
 * an uncertain time.
 */
using Felthaven.Game.Match;
using Felthaven.Game.Shots;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>One player shares a shot, another watches and likes it.</summary>
public sealed class ShotSharingTests : TogetherTest
{
    /// <summary>
    /// OpenShots writes one of these to videoPlayMenuMode, so the numbers have to match what the
    /// menu expects there.
    /// </summary>
    const byte BestShots = 0, OthersShots = 1, MyShots = 2;

    [Fact]
    public void A_shared_shot_ends_the_same_for_its_viewer_and_both_players_see_the_same_likes()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.Practise);
        Until("she can strike", () => anna.Ask(Seat.CanStrike), 20);
        anna.Do(Seat.PullTheBar);
        Until("the balls roll", () => anna.Ask(Rolls), 5);
        // Made while the balls are still rolling, before the wait for their rest, because it is
        // the current shot that is to be recorded.
        anna.Do(static () => ShotRecordManager.Instant.MakeJsonRecord(isCurrShotRecord: true));
        Until("they rest", () => !anna.Ask(Rolls), 60);
        // Has to be taken before the scene changes, while the table with its balls is still there.
        string end = anna.Ask(Layout);
        anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        Until("the lobby is open", () => anna.Ask(IsInLobby), 15);
        Run(1);

        OpenShots(anna, MyShots);
        anna.Do(static () => Seat.Hand.Press("Share"));
        Until("she sees it again", () => anna.Ask(static () => MatchHelper.isVideoReplay() && CuePowerUI.Instant != null));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Until("she is asked for badges", () => anna.Ask(static () => Seat.Hand.Find("Badge 3") != null), 15);
        Run(1);
        // Four badges are pressed, but only three count. The mask expected below, 0x403, has bits
        // 0, 1 and 10 set, which are badges 1, 2 and 11; badge 4 would add 8.
        foreach (int badge in new[] { 1, 2, 11, 4 }) anna.Do(static badge => Seat.Hand.Press($"Badge {badge}"), badge);
        anna.Do(static () => Seat.Hand.Press("Share"));
        Until("it is shared", () => anna.Ask(Seat.Reads, Say.YourShotIsSharedGoodLuck), 3);
        Run(1);
        // Ben signs in only after this restart, so he can see the shot only if the server has kept
        // it.
        StartServerAgain();

        Client ben = EnterLobby("Ben");
        // Makes Anna's shot appear under Friends. Single below also requires it to be the only one
        // there.
        Server.RunCommand($"befriend {ben.Ask(Seat.Account)} {anna.Ask(Seat.Account)}");
        OpenShots(ben, OthersShots);
        ben.Do(static () => Seat.Press(Say.Friends));
        Run(1);
        Assert.Equal(0x403, ben.Ask(static () => SharedShots.Instant.save_rs_share_shot_list.symbolMask.Single()));
        Assert.Equal((true, false), (ben.Ask(Seat.Reads, Say.PlayerWithoutClub), ben.Ask(ShowsEmblem)));
        ben.Do(static () => Seat.Hand.Press("Watch"));
        Until(
            "the balls have come to rest",
            () => ben.Ask(static () => MatchHelper.GetVideoReplay()?.State == VideoReplay.ReplayState.FinishWait),
            90);
        Assert.Equal(end, ben.Ask(Layout));
        // Forgets the requests made so far, so that the check below counts only what is sent on
        // the way back from the replay: the list must be asked for exactly once.
        WireOf(ben).Asked.Clear();
        Until("he is asked whether he likes it", () => ben.Ask(static () => Seat.Hand.Find("Like") != null), 15);
        Assert.Single(WireOf(ben).Asked, nameof(rq_share_shot_list));
        Run(1);
        ben.Do(static () => Seat.Hand.Press("Like"));
        Until("his like counts", () => ben.Ask(Seat.Reads, Say.ThankYouForYourLike), 3);
        Run(1);
        Assert.Equal(1, ben.Ask(static () => SharedShots.Instant.save_rs_share_shot_list.recommandedCount.Single()));
        ben.Do(static () => Seat.Hand.Press("Watch"));
        Until("he watches it again", () => ben.Ask(static () => MatchHelper.isVideoReplay() && CuePowerUI.Instant != null));
        ben.Do(static () => Seat.Hand.Hit(Key.Escape));
        // After a second viewing the message comes instead of the question, so a shot can't be
        // liked twice.
        Until("he likes it already", () => ben.Ask(Seat.Reads, Say.ShotLikedBefore), 15);

        anna.Do(Seat.StartAgain);
        ReachLobby(anna);
        long shot = ben.Ask(static () => SharedShots.Instant.Watched!.Serial);
        // Both clients fetch the same list one after the other, and each returns the row of this
        // shot as text. Seconds is set to 0 to keep it out of the comparison, as the two requests
        // are half a second apart.
        string[] seen = [.. new[] { anna, ben }.Select(one =>
        {
            one.Do(static () => SharedShots.Instant.RequestList(0, 0, 0, 20));
            Run(0.5);
            return one.Ask(
                static shot =>
                    $"{SharedShot.Read(SharedShots.Instant.save_rs_share_shot_list).Find(row => row.Serial == shot)! with { Seconds = 0 }}",
                shot);
        })];
        Assert.Equal(seen[0], seen[1]);
    }

    [Fact]
    public void Each_list_of_shared_shots_shows_its_first_twenty_however_quickly_the_player_changes_lists()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("shareshots 1000");
        Server.RunCommand($"friends {anna.Ask(Seat.Account)} 120");
        Server.RunCommand($"joinclub {anna.Ask(Seat.Account)} Seven Corners");
        OpenShots(anna, OthersShots);
        WireOf(anna).Delay = 0.15;
        string[] groups = [Say.All, Say.Friends, Say.Club, Say.Area];
        // Covers three games with four groups each: list 6, for instance, is game 1 and group 2,
        // the club.
        for (int list = 0; list < 12; list++)
        {
            (int game, int group) = (list / 4, list % 4);
            // Passes through two other groups before the wanted one. For group 3 the presses are
            // 0, 1 and 3. They are 0.06 apart with a delay of 0.15, so answers for the earlier
            // groups are still outstanding when the last is pressed and mustn't replace its list.
            foreach (int passed in new[] { group + 1, group + 2, group })
            {
                anna.Do(Seat.Press, groups[passed % 4]);
                Run(0.06);
            }

            anna.Do(static game => Seat.Hand.Press($"Game {game}"), game);
            Run(1.5);
            long[] shown = anna.Ask(static () => SharedShots.Instant.save_rs_share_shot_list.clipSerial.ToArray());
            (int Group, int Game, int All) kept = anna.Ask(static () =>
                (
                    SharedShots.Instant.save_rs_share_shot_list.groupType,
                    SharedShots.Instant.save_rs_share_shot_list.modeType,
                    SharedShots.Instant.save_rs_share_shot_list.totalCount));
            // With 7 shots in all, 7 must be shown; with 300 only 20. Group and game are compared
            // too, since a late answer for another list could have the right length.
            Assert.Equal((group, game, Math.Min(20, kept.All)), (kept.Group, kept.Game, shown.Distinct().Count()));
            Assert.Equal(shown.Length, shown.Distinct().Count());
            Assert.Equal(kept.All > 0, anna.Ask(static () => Seat.Hand.Find("Watch") != null));
        }
    }

    [Fact]
    public void A_player_who_has_watched_a_shot_further_down_finds_the_list_as_it_was()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("shareshots 300");
        OpenShots(anna, OthersShots);
        anna.Do(static () => List().Progress = new(0f, 0.6f));
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("Watch"));
        Until("she watches it", () => anna.Ask(static () => MatchHelper.isVideoReplay() && CuePowerUI.Instant != null));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Until("she is asked whether she likes it", () => anna.Ask(static () => Seat.Hand.Find("Like") != null), 15);
        Run(1);
        // The way back from the replay may shift the place slightly, hence the tolerance. Another
        // game's list, checked below, has to start exactly at the top.
        Assert.Equal(0.6f, anna.Ask(static () => List().Progress.Y), 0.01f);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        anna.Do(static () => Seat.Hand.Press("Game 1"));
        Run(1.5);
        Assert.Equal(0f, anna.Ask(static () => List().Progress.Y));

        // Several scroll views may be active; the one wanted has more content than fits its view.
        // With too few shots there is none and First throws, which is why 300 are made.
        static ScrollView List() =>
            Stage.FindAll<ScrollView>().First(static list => list.ActiveAndEnabled && list.Content.Height > list.Panel.View.Height);
    }

    [Fact]
    public void A_list_that_was_lost_with_the_connection_arrives_after_reconnecting()
    {
        Client anna = EnterLobby("Anna");
        OpenShots(anna, OthersShots);
        WireOf(anna).IsMute = true;
        anna.Do(static () => Seat.Hand.Press("Game 1"));
        Run(0.3);
        Assert.False(anna.Ask(HasShots));
        // The connection is cut before the wire can be heard again, so the answer stays lost and
        // the list has to be fetched anew after reconnecting.
        WireOf(anna).Cut();
        WireOf(anna).IsMute = false;
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        Run(1);
        anna.Do(Seat.Press, Say.Ok);
        Until("the list has come", () => anna.Ask(HasShots), 5);
        Assert.Equal(1, anna.Ask(static () => SharedShots.Instant.save_rs_share_shot_list.modeType));

        // If the connection breaks while she watches a shot, she still gets back from it.
        Run(1);
        anna.Do(static () => Seat.Hand.Press("Watch"));
        Until("she watches it", () => anna.Ask(static () => MatchHelper.isVideoReplay() && CuePowerUI.Instant != null));
        // An empty string means that nobody sits there, and " 0 0 " is a player whose name, level,
        // grade and picture aren't filled in yet.
        Until("somebody sits at the table", () => anna.Ask(SeatedPlayer) is not ("" or " 0 0 "), 5);
        Assert.Equal(anna.Ask(CardsPlayer), anna.Ask(SeatedPlayer));
        WireOf(anna).Cut();
        Run(2);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Until("she is asked whether she likes it", () => anna.Ask(static () => Seat.Hand.Find("Like") != null), 15);

        static bool HasShots() => Seat.Hand.Find("Watch") != null;

        // Must name the same things in the same order as SeatedPlayer, as the two strings are
        // compared.
        static string CardsPlayer() =>
            SharedShots.Instant.Watched is { } card ? $"{card.Name} {card.Level} {card.Grade} {card.Picture}" : "";

        // The recording has the player's former level and no picture: the table has to show those of the card.
        static string SeatedPlayer() => RunningMatch.Current!.GetCurrTurnPlayer() is { } player
            ? $"{player.nickName} {player.lv} {player.grade} {player.userProfile}"
            : "";
    }

    [Fact]
    public void Best_shots_that_are_open_when_the_round_ends_give_way_to_those_of_this_round()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("hours 80");
        Server.RunCommand($"shotpoints {anna.Ask(Seat.Account)} 10");
        OpenShots(anna, BestShots);
        long[] last = anna.Ask(Best);
        Assert.True(anna.Ask(Seat.ReadsWords, "10/10"));
        Server.RunCommand("hours 90");
        // Nothing is pressed after the hours change, so the open menu has to renew itself: the
        // points start again and no shot of the former list remains.
        Until("the next round has begun", () => anna.Ask(Seat.ReadsWords, "0/10") && !anna.Ask(Best).Intersect(last).Any());

        static long[] Best() => [.. SharedShots.Instant.save_rs_best_shot_list.clipSerial];
    }

    /// <summary>
    /// The category is set before the menu is opened, in the same Do, so that the menu finds it
    /// when it is built.
    /// </summary>
    void OpenShots(Client client, byte category)
    {
        client.Do(static category =>
        {
            GlobalGameData.Instant.videoPlayMenuMode = category;
            MainLobbyController.LeaveFor(ReferenceManager.ShowGlobalShareShotVideoMenu);
        }, category);
        Run(2);
    }

    static bool ShowsEmblem() =>
        Stage.FindAll<Sprite>().Any(static sprite =>
            sprite.ActiveAndEnabled && sprite.Picture.StartsWith(UIDefine.ClubEmblemPrefix, StringComparison.Ordinal));

    static bool IsInLobby() => Seat.Scene() == "LobbyScene2" && UIControllerManager.Instant is { isReady: true };

    static bool Rolls() => MatchHelper.GetMatchState() == MatchState.Shot;

    /// <summary>Places and rotations of the balls, exact to the last bit.</summary>
    static string Layout() => string.Join(
        '|', GameManager.Instant!.GetBallsType().ball.Select(static ball =>
            ball.in_game ? $"{ball.r.x:R} {ball.r.y:R} {ball.r.z:R} {ball.b[0].x:R} {ball.b[1].y:R}" : "-"));
}
