/*
 * Fills a match with made-up players, balls and scores, so that its display can be seen without a
 * server. The nested `Driver` owns the match: on start it enters, deals and gives the first turn,
 * and after that it advances the match with each fixed step. `players` holds the two seats that
 * the methods work on, and `OnEnter` must fill them first, since turns and scores go by serial ID.
 * `Race`, `Bet` and `GiveTurn` are for the callback `Then`, which changes the dealt match.
 */
namespace Felthaven.Game.Places.Hud;

/// <summary>A match between two players without any rules: after each shot it is the first player's turn again.</summary>
public sealed class ShownMatch : RunningMatch
{
    const float TurnTime = 30f;

    public override float GetTotalMatchTime => RoomUtils.RoomTime();

    public override void OnEnter(MatchType matchType)
    {
        base.OnEnter(matchType);
        Seat(0, "Mika", 103, 24);
        Seat(1, "Otto K.", 104, 31);
        SetPlayerUIData();
        GiveTurn(0);
        ChangeMatchState(MatchState.ShotWait);
    }

    /// <summary>Gives each player some balls and points.</summary>
    public void Deal()
    {
        // Where both players share the balls, they get the same list; otherwise each gets a group
        // of their own.
        if (Discipline.Current.Score == ScoreKind.SharedBalls) ShareRack();
        else
        {
            players[0].SetPlayBallType(PlayBallType.SolidBall, [1, 2, 3, 5, 6]);
            players[1].SetPlayBallType(PlayBallType.StripeBall, [9, 10, 11, 13, 14, 15]);
        }

        players[0].SetCushionScore(7);
        players[1].SetCushionScore(4);
        players[1].cushionBall = Ball3CushionType.BallYellow;
    }

    /// <param name="used">Seconds of the turn that are over.</param>
    public void GiveTurn(int seat, float used = 0f)
    {
        // `seat` must be 0 or 1, because `1 - seat` finds the other player.
        GetCurrTurnSerialID = players[seat].serialID;
        players[seat].SetPlayTurn(PlayTurn.TurnOn);
        players[seat].SetPlayTurnTime(TurnTime);
        players[seat].SetPlayRemainTime(TurnTime - used);
        players[1 - seat].SetPlayTurn(PlayTurn.TurnOff);
    }

    /// <summary>Turns the match into a race: adds two players, and sets how many seconds are left.</summary>
    public void Race(float left)
    {
        // Call this once per match, as each call appends four players. The scores in this order
        // are 4, 4, 7 and 3, since `NewRacer` adds 3.
        RacePlayers.AddRange([NewRacer(2, "Velvet Heron", 1), players[0], players[1], NewRacer(3, "Amber Fox", 0)]);
        SetScore(players[1].serialID, 7);
        SetScore(players[0].serialID, 4);
        SetRemainTime(left);
    }

    public void Bet(long pot)
    {
        players[0].havingCoin = players[1].havingCoin = 5000;
        players[0].takeMoney = 300;
        players[1].takeMoney = -300;
        ShowPot(pot);
        for (int seat = 0; seat < 2; seat++) InGameUI.Instant!.GetPlayerUIComponent(seat).ChangeBall8Money();
    }

    public void ShowPot(long pot)
    {
        // The display gets no amount as an argument, so the pot is stored first.
        TableMoney = pot;
        InGameWinPrize.Instant!.ShowCushion3TableMoneyUI();
    }

    protected override void OnShotFinished()
    {
        base.OnShotFinished();
        // A potted cue ball, number 0, goes back to the centre before the next turn begins.
        if (GameManager.Instant!.isBallInHole(0)) GameManager.Instant.InitCueBallCenter();
        GiveTurn(0);
        ChangeMatchState(MatchState.ShotWait);
        ShowShotControls();
    }

    void Seat(int seat, string name, int grade, int level) =>
        (players[seat].serialID, players[seat].nickName, players[seat].grade, players[seat].lv) = (seat + 1, name, grade, level);

    static Player NewRacer(int seat, string name, int score)
    {
        Player racer = new() { arrayIndex = seat, serialID = seat + 1, nickName = name, grade = 102, lv = 12 };
        racer.SetCushionScore(score + 3);
        return racer;
    }

    void ShareRack()
    {
        // Balls 1 to 3 count as potted below, so the shared list starts at 4: a rack of nine gives
        // 4 to 9.
        foreach (Player player in players)
            player.SetPlayBallType(PlayBallType.NineBall, [.. Enumerable.Range(4, Discipline.Current.Rack.Count - 3)]);
        players[0].AddHoleinBall(1);
        players[0].AddHoleinBall(3);
        players[1].AddHoleinBall(2);
    }

    /// <summary>Runs this match instead of the one that the table's scene has created.</summary>
    public sealed class Driver : Component
    {
        readonly ShownMatch match = new();

        public Action<ShownMatch>? Then { get; init; }

        protected override void OnStart()
        {
            match.OnEnter(GlobalGameData.Instant.matchType);
            match.Deal();
            // Replaces the full turn from `OnEnter` with one that has 22 seconds left.
            match.GiveTurn(0, 8f);
            match.CueControlTurnOn(setBestCueAngle: false);
            CallLater(() => Then?.Invoke(match), 0.1f);
        }

        protected override void OnFixedStep() => match.UpdateFrame(Clock.FixedStep);
    }
}
