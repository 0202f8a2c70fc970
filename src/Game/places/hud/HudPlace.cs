/*
 * Shows the display around a match in chosen states. Each place passes a mode, a match type and,
 * where the state needs it, a step to Open, which loads the tables, writes the shared settings and
 * builds the GameScene. The step travels on as Then of a ShownMatch.Driver, receives the
 * ShownMatch and either changes it or calls the display's own objects.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Game;
using Felthaven.Game.Hud;
using Felthaven.Game.Match;
using Felthaven.Game.State;
using static Felthaven.Game.Hud.NotifyDisplayUI;

namespace Felthaven.Game.Places.Hud;

/// <summary>The match's display in all its states, over a table on which nobody judges. The power bar can be pulled.</summary>
static class HudPlace
{
    [Place("hud", "the display around a match, on the second player's last balls; the power bar can be pulled")]
    public static SceneObject Match() => Open(GameMode.Mode8Ball, MatchType.OneVSOne);

    /// <summary>
    /// The step reaches for CuePowerUI.Instant without a test for null, so the bar must exist by
    /// the time the driver runs Then. The same holds for the other steps that use an Instant.
    /// </summary>
    [Place("hud-pull", "... with the power bar pulled")]
    public static SceneObject Pull() => Open(
        GameMode.Mode8Ball, MatchType.OneVSOne, static _ => CuePowerUI.Instant!.VideoReplayOffsetY(-130, 1));

    [Place("hud-notices", "... notices that wait for each other")]
    public static SceneObject Notices() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static _ =>
    {
        // The four notices are sent in one go, with no pause between them, so that the later ones
        // have to queue.
        foreach (PlayNotifyType type in (PlayNotifyType[])[PlayNotifyType.CueBallPocket, PlayNotifyType.FreeBall, PlayNotifyType.Turn, PlayNotifyType.ShotOtherBall])
        {
            NotifyDisplayUI.Instant!.PlayNotifyText(type);
        }
    });

    [Place("hud-group", "... the player learns which balls are his")]
    public static SceneObject Group() => Open(
        GameMode.Mode8Ball, MatchType.OneVSOne, static _ => NotifyDisplayUI.Instant!.DecideBallGroup(PlayBallType.StripeBall));

    [Place("hud-away", "... the opponent has lost the connection")]
    public static SceneObject Away() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static match =>
    {
        // The turn goes to player 1 first, so that the notice meets the display while the opponent
        // is the one to shoot.
        match.GiveTurn(1, 12f);
        NotifyDisplayUI.Instant!.PlayNotifyTextDisconnect(25);
    });

    [Place("hud-warned", "... the player himself had lost it")]
    public static SceneObject Warned() => Open(
        GameMode.Mode8Ball, MatchType.OneVSOne, static _ => NotifyDisplayUI.Instant!.PlayNotifyTextDisconnectWarning());

    [Place("hud-late", "... the shooter's time runs out, on his last ball")]
    public static SceneObject Late() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static match =>
    {
        // His list is emptied before he gets the turn, so the turn begins with none of his own
        // balls left. Both calls must name the same player, here 0.
        match.GetPlayer(0)!.HaveBalls.Clear();
        match.GiveTurn(0, 20f);
    });

    /// <summary>
    /// The rule makes Open choose a betting room, and the step then places the bet on the match
    /// shown there.
    /// </summary>
    [Place("hud-bets", "... in a room where players bet")]
    public static SceneObject Bets() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static match => match.Bet(1200), EGAME_ROOM_RULE_BETTING);

    [Place("hud-9ball", "... of 9-ball")]
    public static SceneObject NineBall() => Open(GameMode.Mode9Ball, MatchType.OneVSOne);

    [Place("hud-carom", "... of 3-cushion")]
    public static SceneObject Carom() => Open(GameMode.Mode3Cushion, MatchType.OneVSOne);

    [Place("hud-pause", "... with the match's menu")]
    public static SceneObject Pause() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static _ => PauseUI.Instant!.Show());

    [Place("hud-options", "... with the options")]
    public static SceneObject Options() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static _ => Ui.Navigation.ReferenceManager.ShowOptionMenu());

    /// <summary>
    /// Calls the quit handler directly, without showing the pause menu first.
    /// </summary>
    [Place("hud-quit", "... and the question whether to leave")]
    public static SceneObject Quit() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static _ => PauseUI.Instant!.OnClickQuit());

    [Place("hud-won", "... after a match that was won")]
    public static SceneObject Won() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static _ => InGameUI.Instant!.ShowGameNormalResult(true, 1));

    [Place("hud-lost", "... and one that was lost, for a reason")]
    public static SceneObject Lost() => Open(GameMode.Mode8Ball, MatchType.OneVSOne, static _ => InGameUI.Instant!.ShowGameNormalResult(false, 3));

    /// <summary>
    /// Cast to int because Open takes the rule as a number, in which 0 stands for no wish.
    /// </summary>
    const int EGAME_ROOM_RULE_BETTING = (int)BS_DATA.EGAME_ROOM_RULE1._8BALL_BETTING;

    static SceneObject Open(GameMode mode, MatchType type, Action<ShownMatch>? then = null, int rule = 0)
    {
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        GlobalGameData settings = GlobalGameData.Instant;
        settings.gameMode = mode;
        settings.matchType = type;
        // Rule 0 skips the search and sets room 0. Otherwise the first room with that rule gives
        // its index, and 0 is used if no room has it, so the search depends on the tables loaded
        // above.
        settings.CurrentRoomIndex = rule == 0 ? 0 : TableUtil.All<BS_GAMETABLE>().FirstOrDefault(room => (int)room.game_RoomRule1 == rule)?.index ?? 0;
        NetData.Instant.MatchPrizeMoney = "2,000";
        NetData.Instant.AccountProfile.account.grade = 103;
        SceneObject scene = GameScene.Build();
        // Without a step Then stays null, as in the plain places for 8-ball, 9-ball and 3-cushion.
        scene.Children = [new ShownMatch.Driver { Name = "Shown match", Then = then }];
        return scene;
    }
}
