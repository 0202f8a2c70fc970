namespace Felthaven.Game.Cues;

/// <summary>A cue that the player owns. He can look at it closer, or play with it.</summary>
public sealed class MyCueCard : CueCard
{
    const long NotShown = -1;

    readonly Label level = new("", new TextStyle(14, Weight.Bold, Palette.Chalk, EvenDigits: true)) { Pivot = Pivot.Left, At = Place(16, 413) };
    readonly Label timeLeft = new("", Letters.Caption with { Colour = Palette.Chalk })
    {
        Pivot = Pivot.Left,
        At = Place(12, 311),
        Sizing = TextSizing.Shrink,
        Size = (160, 20),
    };
    readonly MenuButton use = new("71290001") { At = Place(92, 468), Width = 152 };
    readonly Sprite better = new("UI_BALL_00", 50, 50) { Name = "Better", At = Place(168, 14), Children = [new Sprite(UIDefine.ArrowUp, 26, 26)] };

    CueData? cue;
    long shownTime = NotShown;

    public MyCueCard() => Children = [level, timeLeft, use, better];

    /// <summary>The player wants to play with this cue.</summary>
    public Action? Used
    {
        set => use.Clicked = value;
    }

    public void Set(CueData own)
    {
        cue = own;
        base.Set(own);
        level.Text = $"LV. {own.CurrLvl}";
        IsChosen = CueModel.IsMyEquippedCue(own.Serial);
        use.Kind = IsChosen ? ButtonKind.OnChalk : ButtonKind.Secondary;
        use.Text = Texts.Get(IsChosen ? "71290002" : "71290001");
        better.On = IsChosen && CueUtils.CueUpgradeCheck(own);
        timeLeft.On = HasFoot = !own.Permanent;
        shownTime = NotShown;
    }

    protected override void OnFrame()
    {
        if (cue is not { Permanent: false } || shownTime == (long)Clock.Fixed) return;
        shownTime = (long)Clock.Fixed;
        timeLeft.Text = Texts.Get("22000247") + RemainingTime.ParseRemainingCueTime(cue.RemainingTime, Clock.Fixed);
    }
}
