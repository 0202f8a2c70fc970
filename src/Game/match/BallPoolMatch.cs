using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Match;

/// <summary>
/// A frame of 8-ball. In a match the server says whose turn it is, who plays which group and who has won; in practice
/// <see cref="ExerciseBall8Match"/> says it. Either way the balls are watched here.
/// </summary>
public sealed partial class BallPoolMatch : RunningMatch
{
    readonly BallPoolDataLocalSave snapshots;
    ExerciseBall8Match? exerciseMatch;
    BS_GAMETABLE? tableGame;
    bool breakingStep = true;
    bool breakCueBall = true;
    bool freeCueBall;

    public BallPoolMatch() => snapshots = new BallPoolDataLocalSave(this);

    public static BallPoolMatch? Instant => Current as BallPoolMatch;

    /// <summary>The groups are still open.</summary>
    public override bool isBreakingStep => breakingStep;

    /// <summary>The player breaks, from behind the head string.</summary>
    public override bool isBreakCueBall => breakCueBall;

    /// <summary>The player has the ball in hand.</summary>
    public override bool isFreeCueBall => freeCueBall;

    public override void OnEnter(MatchType matchType)
    {
        base.OnEnter(matchType);
        TableBalls.AddRange(Enumerable.Range(0, GameManager.Instant!.GetBallCount()));
        if (isExerciseMatch)
        {
            SeatPractisers();
            exerciseMatch = new ExerciseBall8Match(this);
        }

        tableGame = RoomUtils.currentGameTable;
        JukeBox.Instant.Play("RACK", false);
        JukeBox.Instant.Play("GAME_START", false, 0.9f);
    }

    public override void OnExit()
    {
        exerciseMatch?.OnExit();
        base.OnExit();
    }

    public override void UpdateFrame(float elapsed)
    {
        exerciseMatch?.UpdateFrame(elapsed);
        if (GetMatchState == MatchState.Shot) HoleInCheck();
        base.UpdateFrame(elapsed);
    }

    protected override void OnState(MatchState state)
    {
        base.OnState(state);
        switch (state)
        {
            case MatchState.Start:
                SetPlayerUIData();
                break;
            case MatchState.Shot:
                exerciseMatch?.CueShot();
                GetCurrTurnPlayer()?.SetPlayTurn(PlayTurn.TurnShot);
                CuePowerUI.Instant?.TurnOff();
                break;
        }
    }

    /// <summary>The player must name a pocket before he may shoot.</summary>
    public bool isCallTurn()
    {
        if (exerciseMatch != null || tableGame == null) return false;
        return tableGame.game_RoomRule1 switch
        {
            EGAME_ROOM_RULE1._8BALL_STANDARD or EGAME_ROOM_RULE1._8BALL_BETTING or EGAME_ROOM_RULE1._8BALL_CARD => false,
            // Only for the last ball of the frame.
            EGAME_ROOM_RULE1._8BALL_CALL => !breakCueBall && PlaysForBlack(GetCurrTurnPlayer()),
            _ => true,
        };
    }

    /// <summary>All balls of his group are down.</summary>
    internal static bool PlaysForBlack(Player? player) =>
        player is { CurrPlayBallType: not PlayBallType.None, HaveBalls.Count: 0, Have8Ball: true };

    /// <summary>One player's group is known, and so is the other's.</summary>
    public void DecideBallGroup(long serialID, PlayBallType type)
    {
        foreach (Player player in players)
        {
            // The list is only ever added to: what was left of an earlier group would stay in it.
            player.HaveBalls.Clear();
            player.SetPlayBallType(player.serialID == serialID ? type : EightBall.Other(type), TableBalls);
        }

        breakingStep = false;
    }

    /// <summary>A shot was taken back that had decided them.</summary>
    internal void OpenGroups() => breakingStep = true;

    public override bool isUseItemPossible => snapshots.CanGoBack;

    /// <summary>The table as it was before the last shot. A cue ball that had been lost by then comes back into the hand.</summary>
    public override void BackPreviousBalls()
    {
        if (!snapshots.CanGoBack) return;
        snapshots.BackPriviousBalls();
        PlaceCueBall();
    }

    public override void RollbackExcersieMatchTurn() => exerciseMatch?.RollbackTurn();
}
