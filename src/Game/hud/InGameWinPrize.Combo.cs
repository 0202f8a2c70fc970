namespace Felthaven.Game.Hud;

/// <summary>Shows how many shots in a row have scored.</summary>
public sealed partial class InGameWinPrize
{
    enum DPType
    {
        Normal = 0,

        /// <summary>The pot is shown instead of the prize.</summary>
        Cushion3Table = 1,
        Cushion3Combo = 2,
    }

    const float StarTime = 0.075f;
    const float StarTurn = -18f;

    readonly ElapsedTimer comboTimer = new();
    DPType dpType;
    int currCushionCombo;

    void UpdateCushionCombo()
    {
        if (MatchHelper.GetCurrTurnPlayer() is not { } player || dpType == DPType.Cushion3Table) return;
        // CushionCombo includes the current turn, which hasn't scored yet.
        int combo = player.CushionCombo - 1;
        if (combo != currCushionCombo)
        {
            currCushionCombo = combo;
            Occupy(combo > 1 ? DPType.Cushion3Combo : DPType.Normal);
            board.ShowCombo(combo);
        }

        if (dpType != DPType.Cushion3Combo) return;
        comboTimer.UpdateFrame(Clock.Delta);
        if (!comboTimer.isFinish) return;
        board.TurnStars(StarTurn);
        comboTimer.Reset();
    }

    /// <summary>Shows either prize, pot or combo, which share one place. Stored shots lack the prize.</summary>
    void Occupy(DPType by)
    {
        if (dpType == by) return;
        dpType = by;
        board.Prize.On = by == DPType.Normal && !MatchHelper.isVideoReplay();
        board.Combo.On = by == DPType.Cushion3Combo;
        board.TableMoney.On = by == DPType.Cushion3Table;
        comboTimer.StartTimer(by == DPType.Cushion3Table ? CountTime : StarTime);
    }
}
