namespace Felthaven.Game.Table.Cue;

/// <summary>Shows the cue ball's way behind the first contact at carom. How much of it depends on cue and character.</summary>
sealed class AimTrail
{
    /// <summary>The stroke's strength that the trail assumes, since the player hasn't chosen it yet.</summary>
    const double Strength = 0.7f;

    readonly InGameCircleLine usual = new() { Name = "Trail" };
    readonly InGameCircleLine extra = new() { Name = "Trail of extra aim", extraAim = true };

    public AimTrail() => Whole = new SceneObject("Aim trail") { Children = [usual, extra] };

    public SceneObject Whole { get; }

    public void Hide() => Run(false);

    public void Draw()
    {
        GameManager table = GameManager.Instant!;
        bool runs = table.IsCarom && !KWGameManager.isTableNoLine && MatchHelper.GetCurrTurnPlayer() != null;
        if (runs) LookAhead(table, MatchHelper.GetCurrTurnPlayer()!);
        Run(runs);
    }

    static void LookAhead(GameManager table, Player player)
    {
        IReadOnlyList<int> stats = MatchHelper.GetCurrCue().CurrStats;
        float speed = PAM.Instant.GetAbilityPower(
            GlobalGameData.Instant.gameMode, false, stats[(int)CueStat.POWER], MatchHelper.GetCurrTunrPlayer_CharPower());
        table.SimulationBalls(
            Strength, speed, stats[(int)CueStat.AIM], MatchHelper.GetCurrTunrPlayer_CharAim(), false, player.GetExtraAimCount());
    }

    void Run(bool runs)
    {
        usual.RunCircleLine(runs);
        extra.RunCircleLine(runs);
    }
}
