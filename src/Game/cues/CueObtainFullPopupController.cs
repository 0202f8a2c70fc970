/*
 * Presents one new cue with its picture, name, rareness and stars. Three events lead here:
 * finished pieces and mail first look for the player's own record, a draw brings its cue along,
 * and all of them end in Show, which fills the controls before it opens the view. InitData starts
 * the sound, the growth and the delayed dust, and ResetData stops the dust.
 */
namespace Felthaven.Game.Cues;

/// <summary>A cue that the player has just got: made of its pieces, out of a draw or a mail, or as a prize.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Cue/CueObtainFullPopup")]
sealed partial class CueObtainFullPopupController : ObtainedPopupController
{
    /// <summary>
    /// The dust waits longer than the cue grows, so it bursts only when the cue has its full size.
    /// </summary>
    const float GrowTime = 0.12f, DustDelay = 0.25f;

    /// <summary>Rareness and grade end in the cloth's lower right corner.</summary>
    const float FootRight = 240f, FootHeight = -24f, Gap = 8f;

    readonly GivenCue given = new();
    readonly ScaleTween growth = new() { Enabled = false };
    readonly Label rareness = new("", TextStyles.Name) { Pivot = Pivot.Right };
    readonly GradeStars stars = new(20, step: 20f) { Pivot = Pivot.Right, At = new(FootRight, FootHeight) };
    readonly Emitter dust = new("sight")
    {
        Burst = 28,
        Rate = 0f,
        Speed = new(90f, 320f),
        Size = new(7f, 15f),
        EndSize = 0.3f,
        Life = new(0.6f, 1.1f),
        Drag = 2f,
        Spin = new(-180f, 180f),
        At = new(0f, 104f),
        On = false,
    };


    public CueObtainFullPopupController()
    {
        MainButton = given.Collect;
        MainButton.Clicked = HideView;
        given.Children = [new Panel { Depth = 2, Children = [rareness, stars] }, dust];
        given.Object.Components = [growth];
        Window = [given];
        Effects.Lift(dust.Object, given.Object, above: 1);
    }

    protected override void InitData()
    {
        JukeBox.Instant.Play(UIDefine.SFX_EarnCue, false);
        given.Shine();
        TweenUtils.Set(growth, new Vector3(0.6f), Vector3.One, GrowTime, Curve.EaseIn);
        CallLater(ScatterDust, DustDelay);
    }

    protected override void ResetData()
    {
        // Without this, a popup closed within DustDelay would still switch its dust on afterwards.
        // With the emitter off again, the next ScatterDust turns it from off to on.
        CancelCall(ScatterDust);
        dust.On = false;
    }

    [Hears(nameof(ReferenceManager.CuePieceCompleteData))]
    void ShowCuePieceComplete(rs_piece_complete made)
    {
        // The cue must be in MyCueData by now, under the serial that the message names; otherwise
        // no popup appears.
        if (CueModel.MyCueData.GetValueOrDefault(made.itemSerial) is { } cue) Show(cue, null);
    }

    /// <summary>Takes the player's newest cue of this kind, since only that says whether it is on loan.</summary>
    [Hears(nameof(ReferenceManager.ReceivePostCue))]
    void ShowPostCue(int index, int grade)
    {
        CueData? newest = CueModel.MyCueData.Values.LastOrDefault(own => own.Index == index && own.Grade == grade);
        Show(newest ?? CueModel.CreateShopCueData(index, grade), null);
    }

    [Hears(nameof(ReferenceManager.ReceiveGachaCue))]
    void Show(CueData cue, Action? then)
    {
        GoOnWith(then);
        // Marks count from 1 and the palette from 0.
        Colour colour = Palette.Grades[CueUtils.CueRarenessMarks(cue.Rareness) - 1];
        given.Cloth = colour;
        given.Cue = cue.Image;
        given.Title.Text = cue.Name;
        given.Caption.Text = cue.Permanent ? Texts.Get(Say.ItsYours) : Loan(cue);
        dust.Colour = colour.MixedWith(Colour.White, 0.6f);
        ShowGrade(cue);
        ShowView();
    }

    static string Loan(CueData cue)
    {
        const string OnLoan = Say.OnLoan, DaysLeft = Say.Form.DaysLeftOnLoan, LastDay = Say.LastDay;
        // RemainingTime is the moment at which the loan ends, not a duration, so the current time
        // is taken off. Part days are rounded up: 129600 seconds left are 1.5 days and show as 2,
        // while 86400 or fewer give at most 1 and show the text for the last day.
        int days = (int)Math.Ceiling(TimeSpan.FromSeconds(cue.RemainingTime - ServerTime.CurrentTime).TotalDays);
        return $"{Texts.Get(OnLoan)} · {(days > 1 ? Texts.Format(DaysLeft, days) : Texts.Get(LastDay))}";
    }

    void ShowGrade(CueData cue)
    {
        // Has to come first, since the label's place depends on the stars' width. With stars 60
        // wide, the text ends at 240 - 60 - 8 = 172.
        stars.Set(cue);
        rareness.Text = Texts.Get(CueUtils.CueRarenessText(cue.Rareness));
        rareness.At = new(FootRight - stars.Width - Gap, FootHeight);
    }

    void ScatterDust() => dust.On = true;
}
