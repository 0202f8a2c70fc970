namespace Felthaven.Game.Cues.Detail;

/// <summary>The cue whose details are shown.</summary>
public sealed class CueDetailPopupModel : MenuModel<CueDetailPopupModel>
{
    public CueData? CurrentCueData { get; private set; }

    /// <summary>The same cue at each of its grades, from the first.</summary>
    public IReadOnlyList<CueData> FamilyCueData { get; private set; } = [];

    public void SetCurrentCueData(CueData cue)
    {
        CurrentCueData = cue;
        FamilyCueData = cue.Table is not { } row ? []
            : [.. TableUtil.All<BS_CUE_EVOLUTION>()
                .Where(grade => grade.Evolution_ID == row.Evolution_ID).OrderBy(static grade => grade.Grade)
                .Select(grade => CueModel.CreateLibraryCueData(row, grade.Grade))];
    }
}
