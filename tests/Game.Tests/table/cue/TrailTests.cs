/*
 * Checks who is shown the long aim line, which goes on to the second ball, at a carom table. Each
 * case sets the player's level, the entry fee, the opponent's level and the count of shots in a
 * row, starts a turn, and then counts the active aim points.
 */
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tests.Table.Cue;

/// <summary>How far a carom player sees.</summary>
public sealed class TrailTests : TableTest
{
    /// <summary>
    /// Most rows change one thing in the first. Level 9, a fee of 500 and an opponent of level 9
    /// keep the line; level 10, a fee of 1000, a race, an opponent of level 10 and a second shot in
    /// a row lose it.
    /// </summary>
    [Theory]
    [InlineData(MatchType.OneVSOne, 1, 250, true)]
    [InlineData(MatchType.OneVSOne, 9, 500, true)]
    [InlineData(MatchType.OneVSOne, 10, 250, false)]
    [InlineData(MatchType.OneVSOne, 1, 1000, false)]
    [InlineData(MatchType.Race, 1, 250, false)]
    [InlineData(MatchType.Exercise, 1, 0, true)]
    [InlineData(MatchType.OneVSOne, 1, 250, false, 10)]
    [InlineData(MatchType.OneVSOne, 1, 250, true, 9)]
    [InlineData(MatchType.OneVSOne, 1, 250, false, 1, 2)]
    public void Only_a_beginner_sees_the_way_to_the_second_ball_once_a_turn_and_never_against_a_grown_up(MatchType type, int level, int fee, bool sees, int opponents = 1, int combo = 1)
    {
        const long Me = 1;
        (NetData.Instant.AccountProfile.account.serialID, NetData.Instant.AccountProfile.account.lv) = (Me, level);
        Open(GameMode.Mode4Ball, type);
        NetData.Instant.MatchEntryFee = fee;
        MatchHelper.GetPlayer(0)!.serialID = Me;
        ((Cushion3Match)RunningMatch.Current!).NextTurn(Me, 30, 600, comboCount: combo, suddenDeath: 0);
        MatchHelper.ChangeMatchState(MatchState.ShotWait);
        CueController.Instant!.TurnOn();
        Run(0.04);
        // The opponent's level changes after the aim was already computed once, so the second run
        // has to take it into account.
        if (type == MatchType.OneVSOne) MatchHelper.GetPlayer(1)!.lv = opponents;
        Run(0.04);
        // The short line needs at most C3_MaxAim + 1 points, so more than that means the long one
        // is shown.
        Assert.Equal(sees, Table.GetSimulActiveCount() > PAM.Instant.C3_MaxAim + 1);
    }
}
