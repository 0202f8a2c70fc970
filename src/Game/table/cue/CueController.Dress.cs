namespace Felthaven.Game.Table.Cue;

/// <summary>Whose cue one sees.</summary>
public sealed partial class CueController
{
    const long Nobody = -1;

    long currPlayerSerialId = Nobody;

    /// <summary>Others sit at the table, or somebody plays with another cue.</summary>
    public void ResetCueTexture()
    {
        currPlayerSerialId = Nobody;
        if (!MatchHelper.isExerciseMatch() || CueModel.MyCue.ThisCueData is not { } mine) return;
        // Both seats play with the cue that is there.
        CueModel.SetOpponentCue(mine.Index, mine.Grade, mine.CurrLvl, mine.CurrStatLvs);
    }

    public void ChangeCueOnPlay() => ResetCueTexture();

    protected override void OnFrame()
    {
        if (MatchHelper.GetCurrTurnPlayer() is not { } player || player.serialID == currPlayerSerialId) return;
        currPlayerSerialId = player.serialID;
        CueInfo cue = MatchHelper.GetVideoReplay()?.CueOf(player) ?? (player.arrayIndex == 0 ? CueModel.MyCue : CueModel.OpponentCue);
        view.Dress(cue.Image, cue.Scale);
        view.Adorn(cue.EvolutionTable);
    }
}
