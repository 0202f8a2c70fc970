namespace Felthaven.Game.Cues;

/// <summary>A cue that the player owns, with a button to use it.</summary>
public sealed class MyCueCard : CueCard
{
    const long NotShown = -1;

    readonly Label timeLeft = new("", TextStyles.Caption with { Colour = Palette.Chalk })
    {
        Pivot = Pivot.Left,
        At = Sheet.Place(18, 309),
        Sizing = TextSizing.Shrink,
        Size = (154, 36),
    };
    readonly GradeStars grade = new(18, step: 16.4f) { Pivot = Pivot.Left, At = Sheet.Place(16, 413) };
    readonly CueFigures figures = new(152, perLine: 2);
    readonly MenuButton use = new(Say.Use) { At = Sheet.Place(92, 468), Width = 152 };

    CueData? cue;
    long shownTime = NotShown;

    public MyCueCard() => Children = [grade, figures, timeLeft, use];

    /// <summary>Called when the player wants to use this cue.</summary>
    public Action? Used
    {
        set => use.Clicked = value;
    }

    public void Set(CueData own)
    {
        cue = own;
        base.Set(own);
        grade.Set(own);
        IsChosen = CueModel.IsMyEquippedCue(own.Serial);
        use.Name = $"Use {own.Index}";
        use.Kind = IsChosen ? ButtonKind.OnChalk : ButtonKind.Secondary;
        use.Text = Texts.Get(IsChosen ? Say.InUse : Say.Use);
        use.Icon = IsChosen ? "check" : "";
        timeLeft.On = !own.Permanent;
        // The figures of a cue on loan stand higher, to leave room for the time left.
        figures.At = Sheet.Place(18, own.Permanent ? 280 : 246);
        Foot = own.Permanent ? 66f : 100f;
        figures.Set(own);
        shownTime = NotShown;
    }

    protected override void OnFrame()
    {
        if (cue is not { Permanent: false } || shownTime == ServerTime.CurrentTime) return;
        shownTime = ServerTime.CurrentTime;
        string time = RemainingTime.ParseRemainingTime(cue.RemainingTime - ServerTime.CurrentTime);
        // If the time needs a second line, it moves there as a whole.
        timeLeft.Text = $"{Texts.Get(Say.TimeLeft)} {time.Replace(' ', TextLayout.NoBreak)}";
    }
}
