namespace Felthaven.Game.Shots.Records;

/// <summary>What somebody played with, and which of his characters looked on.</summary>
public sealed class RecordedCue
{
    int evolution, power, aim, rareness;

    /// <summary>The character whose portrait stood on the panel.</summary>
    public int Character { get; private set; }

    internal static RecordedCue Of(CueInfo cue, Player? player) => new()
    {
        evolution = cue.EvolutionTable?.index ?? 0,
        power = cue.CurrStats[(int)CueStat.POWER],
        aim = cue.CurrStats[(int)CueStat.AIM],
        rareness = (int)cue.Rareness,
        Character = player?.tableCharPortrait ?? 0,
    };

    /// <summary>The cue looks as it does today and is worth what it was then. In place of one that is gone comes the plainest.</summary>
    public CueInfo Take() => CueInfo.Remembered(TableUtil.Find<BS_CUE_EVOLUTION>(evolution), power, aim);

    /// <param name="player">"player1" or "player2".</param>
    /// <param name="field">For each number.</param>
    internal void PassFields(string player, RecordField field)
    {
        evolution = field.Pass($"{player}_cue_index", evolution);
        power = field.Pass($"{player}_cue_stat_power", power);
        aim = field.Pass($"{player}_cue_stat_aim", aim);
        rareness = field.Pass($"{player}_cue_rareness", rareness);
        Character = field.Pass($"{player}_char", Character);
    }
}
