namespace Felthaven.Game.Table.Cue;

/// <summary>Shows the cue of the player whose turn it is.</summary>
public sealed partial class CueController
{
    const long Nobody = -1;

    long currPlayerSerialId = Nobody;

    /// <summary>Called when the players or their cues have changed; the next frame shows the right cue.</summary>
    public void ResetCueTexture()
    {
        currPlayerSerialId = Nobody;
        if (!MatchHelper.isExerciseMatch() || CueModel.MyCue.ThisCueData is not { } mine) return;
        // In practice both seats play with the player's own cue.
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
