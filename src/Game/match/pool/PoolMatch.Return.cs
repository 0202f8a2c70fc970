namespace Felthaven.Game.Match.Pool;

/// <summary>Brings a player back to a match that went on, or waited, without this client.</summary>
public sealed partial class PoolMatch
{
    const float Milliseconds = 1000f;

    MatchRejoinInfo? missed;

    /// <summary>
    /// Only notes what the player has missed. The first update sets up the match, since panels and cue don't exist before it.
    /// </summary>
    public override void OnEnerRejoin(MatchType matchType)
    {
        base.OnEnerRejoin(matchType);
        missed = NetData.Instant.matchRejoin;
    }

    void Return()
    {
        const int Break = 1, Waits = 4, InHand = 8;
        if (missed is not { } now) return;
        missed = null;
        SeatOpponents();
        (players[0].takeMoney, players[1].takeMoney, TableMoney) =
            (now.takeMyMoney, NetData.Instant.MatchPlayer.takeMyMoney, now.tableMoney);
        BallLayout? layout = BallLayout.Read(now.tableBytePosInfo, now.tableByteRotInfo, GameManager.Instant!.GetBallCount());
        if (layout != null) PutBalls(layout);
        GiveGroupsBack(now);
        // With this layout stored, the next shot can be taken back. Before the break there is no layout yet.
        if (layout != null) snapshots.LocalSaveBallData();
        ChangeMatchState(MatchState.Start);
        ShowMoney();

        // NextTurn takes off one second, the server's reserve, which this turn time doesn't contain: hence the + 1.
        NextTurn(
            now.turnPlayer, (now.matchState & Break) != 0, (now.matchState & InHand) != 0, now.turnTime / Milliseconds + 1, now.comboCount);
        List<MatchHoleBonusInfo> bonuses = NetData.Instant.MatchHoleBonus;
        if (CurrMatchType != MatchType.AllIn)
        {
            HoleBonusUI.Instant?.CreateHoleBonusData(
                [.. bonuses.Select(static bonus => bonus.comboPocket)],
                [.. bonuses.Select(static bonus => bonus.comboRewardIndex)],
                delayTime: 0f);
        }

        // A racer who returns gets the full time for the turn, and the server sends what is left of the race.
        if (isRaceMatch) SetRemainTime(now.remainTime / Milliseconds);
        else GetCurrTurnPlayer()?.SetPlayRemainTime(now.remainTime / Milliseconds);
        if (ShotBytes.UnpackList<float>(now.cueBallBytePos) is [var x, var y] && float.IsFinite(x + y))
            GameManager.Instant.SetCueBallPos(x, y);
        CallAgain(now.pocketState);
        // Between two frames of a series the opponent may have no table yet. Then it is nobody's turn, and the cue appears with the first
        // turn.
        if ((now.matchState & Waits) == 0 || now.hasTurn) return;
        CueControlTurnOff();
        GetCurrTurnPlayer()?.SetPlayTurn(PlayTurn.TurnOff);
    }

    /// <summary>Restores which balls belong to which player.</summary>
    void GiveGroupsBack(MatchRejoinInfo now)
    {
        const int Break = 1, OpenGroups = 2, Stripes = 1;
        if (Judge.SharesBalls)
        {
            DecideBallGroup(players[0].serialID, PlayBallType.NineBall);
            BallSet potted = new(now.ballState << 1), own = new(now.myBall << 1);
            for (int ball = 1; ball <= Judge.Rack.Count; ball++)
            {
                if (potted.Contains(ball)) players[own.Contains(ball) ? 0 : 1].AddHoleinBall(ball);
            }

            return;
        }

        if ((now.matchState & (Break | OpenGroups)) != 0) return;
        DecideBallGroup(players[0].serialID, now.myBall == Stripes ? PlayBallType.StripeBall : PlayBallType.SolidBall);
    }

    void CallAgain(int pocketState)
    {
        const int Shift = 16, Count = 6;
        for (int pocket = 0; pocket < Count; pocket++)
        {
            if ((pocketState & (1 << (Shift + pocket))) == 0) continue;
            NetCallPocketSelect(pocket);
        }
    }
}
