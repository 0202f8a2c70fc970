/*
 * Shows one reward row as a tall card, with a picture on cloth above and its name and rareness
 * below. Show fills the child labels, stars and money heap, and stores the cue's texture and the
 * number of the cloth. Paint reads those two to draw the cloth and, if there is a texture, the
 * leaning cue.
 */
namespace Felthaven.Game.Rewards.Daily;

/// <summary>The reward for the last day of the month, large beside the calendar.</summary>
sealed class MonthPrize : Widget
{
    const int CardWidth = 268, CardHeight = 392, Grades = 6;
    const float ClothHeight = 284f, Side = 24f;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };
    static readonly PlaneStyle[] cloths = [.. Palette.Grades.Select(static colour => Planes.Cloth(colour, Corner.Card))];
    static readonly LeaningCue leaning = new(angle: 74f, length: 1500f);
    static readonly Vector2 cuePlace = new(-4f, 64f);

    readonly Label name = new("", TextStyles.SmallCard)
    {
        Pivot = Pivot.Left,
        At = sheet.Place(Side, 338f),
        Sizing = TextSizing.Shrink,
        Size = (220, 34),
    };
    readonly Label rareness = new("", TextStyles.Caption) { Pivot = Pivot.Left, At = sheet.Place(Side, 307f) };
    /// <summary>
    /// Star 0 is the rightmost, at 268 - 24 - 10 = 234, and each further one lies 20 to the left.
    /// </summary>
    readonly Sprite[] stars =
    [
        .. Enumerable.Range(0, Grades).Select(static i =>
            new Sprite(UIDefine.CueGradeOn, 20, 20) { At = sheet.Place(CardWidth - Side - 10f - 20f * i, 307f) }),
    ];
    readonly Sprite heap = new() { At = sheet.Place(CardWidth / 2f, ClothHeight / 2f) };

    Texture? cue;
    /// <summary>
    /// Counts from 1, so Paint takes one off to index the cloths. Starting at 1 lets Paint find a
    /// cloth before the first Show.
    /// </summary>
    int marks = 1;

    public MonthPrize()
    {
        Size = (CardWidth, CardHeight);
        Children = [heap, name, rareness, .. stars];
    }

    public void Show(BS_ATTENDANCE row)
    {
        int index = (int)row.Attendance_Reward_index, value = (int)row.Attendance_Reward_Param1;
        bool isCue = LoginDataModel.IsCue(row);
        CueData? shown = isCue ? CueModel.CreateShopCueData(index, value) : null;
        cue = shown?.Image;
        marks = shown == null ? 1 : CueUtils.CueRarenessMarks(shown.Rareness);
        heap.On = !isCue;
        heap.Picture = index == (int)ServerMoneyType.Gold ? "shop_gold_06" : "Cash_6";
        heap.FitInto(150);
        name.Text = shown?.Name ?? AmountText.Times((long)row.Attendance_Reward_Param1);
        rareness.Text = shown == null
            ? UIDefine.ServerMoneyTypeToLocalizeName((ServerMoneyType)index)
            : Texts.Get(CueUtils.CueRarenessText(shown.Rareness));
        // For a cue the value is its grade, so 4 lights the four stars on the right. For money it
        // is an amount, hence the test of the kind.
        for (int i = 0; i < Grades; i++) stars[i].On = isCue && i < value;
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area, felt = area with { Y = area.Top - ClothHeight, Height = ClothHeight };
        canvas.Plane(plane, area, Colour);
        canvas.PushClip(felt);
        // The cloth reaches one corner radius below the clip, which cuts off its lower rounded
        // corners and leaves a straight edge.
        canvas.Plane(cloths[marks - 1], felt with { Y = felt.Y - Corner.Card, Height = felt.Height + Corner.Card }, Colour);
        if (cue != null) leaning.Paint(canvas, cue, cuePlace, Colour);
        canvas.PopClip();
    }
}
