using Felthaven.Game.Match.Computer;

namespace Felthaven.Game.Table.Cue;

/// <summary>
/// At carom the cue ball's way goes on behind the first contact, as far as cue and character see. In his first shot of a turn a beginner sees
/// all of it, up to the second ball, with a ring where that makes a point: nobody stays who never scores. From then on he aims by himself, or
/// his opponent would never have a turn.
/// </summary>
sealed class AimTrail
{
    /// <summary>Nobody knows yet how hard the player will strike.</summary>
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

    void LookAhead(GameManager table, Player player)
    {
        usual.Scores = false;
        if (MatchHelper.isMyTurn() && FirstMatches.ShowTheWay && RunningMatch.Current is Cushion3Match { PlaysOn: false } match && CuePowerUI.Instant is { } power)
        {
            // While the cue is drawn back the way is that of this very pull.
            double strength = power.isPowerDrag() && power.Power > 0 ? power.Power : Strength;
            usual.Scores = match.WouldScore(table.ForeseeCarom(strength, power.GetCueSpeed()));
            return;
        }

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
