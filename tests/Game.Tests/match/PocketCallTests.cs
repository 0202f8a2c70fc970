/*
 * Checks when a pocket has to be called, who may call it and that the stroke waits for the call.
 * OpenRoom prepares a room with the wanted rule, and NextTurn then starts a turn for either
 * player. The hand presses pocket buttons and pulls the power bar, while CanPlay and the match
 * state show whether a stroke is possible.
 */
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tests.Match;

/// <summary>Rooms in which a pocket is named before the shot.</summary>
public sealed class PocketCallTests : PracticeTest
{
    const int Room = 1199;
    const long Me = 1, Opponent = 2;
    const double AwayFromAllBalls = 180;

    /// <summary>
    /// The rule is found through the current room, so the room's row and index are set before Open.
    /// Seat 0 then gets the account's serial, which makes it the local player.
    /// </summary>
    static void OpenRoom(BS_DATA.EGAME_ROOM_RULE1 rule)
    {
        GameStart.SetUp();
        Document.Instant.Table.Put(new BS_GAMETABLE { index = Room, game_RoomRule1 = rule });
        GlobalGameData.Instant.CurrentRoomIndex = Room;
        Open(GameMode.Mode8Ball);
        NetData.Instant.AccountProfile.account.serialID = Me;
        (Frame.GetPlayer(0)!.serialID, Frame.GetPlayer(1)!.serialID) = (Me, Opponent);
        MatchHelper.ChangeMatchState(MatchState.Start);
    }

    /// <summary>
    /// False while a call is due, even if the cue itself is idle.
    /// </summary>
    static bool CanPlay => Cue.State == CueController.CueState.Idle && !MatchHelper.IsCallDue();

    static void Pull(Hand hand)
    {
        SceneObject bar = CuePowerUI.Instant!.Object.Find("PowerCueInput")!;
        hand.Drag(Hand.OnScreen(bar, new Vector2(0f, 150f)), Hand.OnScreen(bar, new Vector2(0f, -170f)));
    }

    [Fact]
    public void Players_call_a_pocket_after_aiming_and_can_change_the_call_until_the_stroke()
    {
        OpenRoom(BS_DATA.EGAME_ROOM_RULE1._8BALL_ALLCALL);
        using Hand hand = new();
        // The break needs no call, even in a room where each later shot does.
        Frame.NextTurn(Me, breakCueBall: true, freeCueBall: false, 30, 0);
        hand.Run(0.1);
        Assert.True(CanPlay);

        Frame.NextTurn(Me, false, false, 30, 0);
        hand.Run(1);
        Cue.SetCueAngle(AwayFromAllBalls);
        // No pocket is called yet, so this full pull must not start the shot.
        Pull(hand);
        Assert.Equal(MatchState.ShotWait, MatchHelper.GetMatchState());
        hand.Press("Pocket 4");
        hand.Press("Pocket 1");
        // The later press replaces the call of pocket 4, and pressing a pocket must not turn the
        // cue.
        Assert.Equal((1, AwayFromAllBalls), (Frame.Turn.CalledPocket, Cue.GetCurrentCueAngle()));
        Assert.Equal((true, false), (Stage.Find("My pocket 1") != null, Stage.Find("My pocket 4") != null));
        Pull(hand);
        Assert.Equal(MatchState.Shot, MatchHelper.GetMatchState());
        Assert.Null(hand.Find("Pocket 4"));

        // The player can't call a pocket for the opponent.
        Frame.NextTurn(Opponent, false, false, 30, 0);
        hand.Run(0.1);
        Assert.Null(hand.Find("Pocket 4"));
        // The opponent's call arrives this way, and afterwards no call is due.
        Frame.NetCallPocketSelect(2);
        Assert.True(CanPlay);
    }

    [Fact]
    public void A_player_who_calls_no_pocket_in_time_cant_call_in_the_opponents_turn()
    {
        OpenRoom(BS_DATA.EGAME_ROOM_RULE1._8BALL_ALLCALL);
        using Hand hand = new();
        Frame.NextTurn(Me, false, false, 30, 0);
        hand.Run(0.1);
        Assert.NotNull(hand.Find("Pocket 4"));
        // The turn passes while the call is still due, and the buttons must go with it.
        Frame.NextTurn(Opponent, false, true, 30, 0);
        hand.Run(0.1);
        Assert.Null(hand.Find("Pocket 4"));
    }

    [Theory]
    [InlineData(BS_DATA.EGAME_ROOM_RULE1._8BALL_STANDARD, false, false)]
    [InlineData(BS_DATA.EGAME_ROOM_RULE1._8BALL_CALL, false, true)]
    [InlineData(BS_DATA.EGAME_ROOM_RULE1._8BALL_ALLCALL, true, true)]
    public void Some_rooms_require_a_called_pocket_only_for_the_8(BS_DATA.EGAME_ROOM_RULE1 rule, bool withOwnBalls, bool withoutAny)
    {
        OpenRoom(rule);
        Frame.DecideBallGroup(Me, PlayBallType.SolidBall);
        Frame.NextTurn(Me, false, false, 30, 0);
        Assert.Equal(withOwnBalls, !CanPlay);
        // No solid ball is left, so the player's next ball is the 8. That is when _8BALL_CALL
        // begins to ask for a pocket; _8BALL_ALLCALL asked before, and _8BALL_STANDARD doesn't ask
        // at all.
        Put((0, 0, 0), (8, 0, 0.3), (9, 0, 0.6));
        Frame.NextTurn(Me, false, false, 30, 0);
        Assert.Equal(withoutAny, !CanPlay);
    }
}
