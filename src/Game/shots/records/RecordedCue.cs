namespace Felthaven.Game.Shots.Records;

/// <summary>The cue that a player used, and the character on their panel.</summary>
public sealed class RecordedCue
{
    int evolution, power, aim, rareness;

    /// <summary>The character whose portrait was on the player's panel.</summary>
    public int Character { get; private set; }

    internal static RecordedCue Of(CueInfo cue, Player? player) => new()
    {
        evolution = cue.EvolutionTable?.index ?? 0,
        power = cue.CurrStats[(int)CueStat.POWER],
        aim = cue.CurrStats[(int)CueStat.AIM],
        rareness = (int)cue.Rareness,
        Character = player?.tableCharPortrait ?? 0,
    };

    /// <summary>
    /// The cue with the looks of today and the power and aim of that time. The house cue stands in for one that no longer exists.
    /// </summary>
    public CueInfo Take() => CueInfo.Remembered(TableUtil.Find<BS_CUE_EVOLUTION>(evolution), power, aim);

    /// <param name="player">"player1" or "player2".</param>
    /// <param name="field">Called for each number.</param>
    internal void PassFields(string player, RecordField field)
    {
        evolution = field.Pass($"{player}_cue_index", evolution);
        power = field.Pass($"{player}_cue_stat_power", power);
        aim = field.Pass($"{player}_cue_stat_aim", aim);
        rareness = field.Pass($"{player}_cue_rareness", rareness);
        Character = field.Pass($"{player}_char", Character);
    }
}
