/*
 * Lays out its parts in the constructor in one of three forms, line, large or small, chosen from
 * the size alone. The prize is either a sprite or, for a cue on a line card, a texture that Paint
 * draws itself. Whether the day is taken is kept in stamp.On: Sink sets it and fades the parts,
 * and Paint reads it to darken the card. A card taken earlier goes through Sink at once, while
 * Stamp adds sound, a falling stamp and dust.
 */
namespace Felthaven.Game.Rewards.Daily;

/// <summary>The login reward of one day. Once taken, it is faded and bears a stamp.</summary>
sealed class DayCard : Widget
{
    const float StampTime = 0.16f, Faded = 0.45f, Round = 14f, LongestCue = 780f;

    static readonly PlaneStyle gold = Plane(Palette.EightBall.MixedWith(Palette.Ink0, 0.48f)),
        diamonds = Plane(Palette.Rare), cues = Plane(Palette.ThreeCushion);

    static readonly PlaneStyle shade = new() { Radius = Round, Face = Palette.Ink0.WithAlpha(0.3f) };
    static readonly LeaningCue lying = new(angle: 3.5f, LongestCue);

    readonly BS_ATTENDANCE row;
    readonly Label day, amount;
    readonly Sprite prize = new();
    readonly Badge vip = new() { Face = Palette.Chalk, Ring = 0f };
    readonly Texture? cue;
    readonly Sprite stamp;
    readonly ScaleTween drop = new() { Enabled = false };
    readonly Emitter dust = new("sight")
    {
        Burst = 14,
        Rate = 0f,
        Speed = new(40f, 150f),
        Size = new(4f, 8f),
        EndSize = 0.2f,
        Life = new(0.3f, 0.6f),
        Drag = 3f,
        On = false,
    };

    /// <param name="place">Number of the day, from 1.</param>
    /// <param name="row">The day's reward.</param>
    /// <param name="size">A card more than twice as wide as high has everything in one line.</param>
    /// <param name="isTaken">Whether the card is stamped from the start.</param>
    public DayCard(int place, BS_ATTENDANCE row, (int Width, int Height) size, bool isTaken)
    {
        this.row = row;
        Size = size;
        Name = $"Day {place}";
        // A card of 300 by 100 is a line, but one of 200 by 100 isn't, since exactly twice the
        // height doesn't count.
        bool isLine = size.Width > 2 * size.Height, isLarge = size.Height > 200;
        // Loaded for the line form alone. On other cards cue stays null, and a cue is shown by the
        // row's icon like other prizes.
        if (isLine && LoginDataModel.IsCue(row))
            cue = CueModel.CreateShopCueData((int)row.Attendance_Reward_index, (int)row.Attendance_Reward_Param1).Image;
        float half = size.Height / 2f;
        day = new Label(Say.Day(place), isLine || isLarge ? TextStyles.Name : TextStyles.Caption with { Colour = Palette.Chalk })
        {
            Pivot = isLine ? Pivot.Left : Pivot.Centre,
            At = isLine ? new(-size.Width / 2f + 28f, 0f) : new(0f, half - (isLarge ? 29f : 16f)),
        };
        // For a cue, Param1 is a value for CreateShopCueData and no number of pieces, so the card
        // says one.
        int number = LoginDataModel.IsCue(row) ? 1 : (int)row.Attendance_Reward_Param1;
        amount = new Label(AmountText.Times(number), isLine || isLarge ? TextStyles.SmallCard : TextStyles.Value)
        {
            Pivot = isLine ? Pivot.Right : Pivot.Centre,
            At = isLine ? new(size.Width / 2f - 28f, 0f) : new(0f, -half + (isLarge ? 35f : 16f)),
        };
        prize.Picture = cue == null ? row.Icon_File : "";
        // Sprite and painted cue exclude each other; with both, they would lie on top of one
        // another.
        prize.On = cue == null;
        prize.FitInto(isLarge || isLine ? 96 : 48);
        vip.Label.Style = TextStyles.Badge with { Colour = Palette.Ink0 };
        vip.Text = row.Use_VIP ? "VIP" : "";
        vip.At = new(size.Width / 2f - 5f, half);
        int side = isLarge || isLine ? 100 : 48;
        stamp = new Sprite("stamp", side, side) { On = false, With = [drop] };
        // The tilt comes from the day's number, so a day keeps it whenever its card is built anew.
        // The remainder lies from 0 to 4, which gives -12 to 12 in steps of 6: day 1 gets 0, day 2
        // gets 12, day 3 gets -6.
        stamp.Object.Angles = new(0f, 0f, (place * 7 % 5 - 2) * 6f);
        Children = [prize, day, amount, stamp, vip, dust];
        Effects.Lift(dust.Object, this);
        // Has to follow the creation of the stamp and the labels, which Sink changes.
        if (isTaken) Sink();
    }

    /// <summary>
    /// Cues are tested first because their index is the number of a cue and might equal that of
    /// gold. Whatever is neither cue nor gold gets the plane for diamonds.
    /// </summary>
    PlaneStyle Style => LoginDataModel.IsCue(row) ? cues : row.Attendance_Reward_index == (int)ServerMoneyType.Gold ? gold : diamonds;

    /// <summary>Drops the stamp on the card.</summary>
    public void Stamp()
    {
        Sink();
        JukeBox.Instant.Play("POOL_COM_TAB", false);
        TweenUtils.Set(drop, new Vector3(1.6f), Vector3.One, StampTime, Curve.EaseIn);
        // Waits for the end of the fall, so the dust rises when the stamp hits the card.
        drop.Finished.AddOnce(() => dust.On = true);
    }

    protected override void Paint(Canvas canvas)
    {
        canvas.Plane(Style, Area, Colour);
        if (cue != null) lying.Paint(canvas, cue, Vector2.Zero, Colour);
        // Painted last to darken both plane and cue. The cue is no child of the card, so the
        // fading in Sink doesn't reach it.
        if (stamp.On) canvas.Plane(shade, Area, Colour);
    }

    void Sink()
    {
        stamp.On = true;
        prize.Alpha = day.Alpha = amount.Alpha = Faded;
    }

    static PlaneStyle Plane(Colour face) =>
        new() { Radius = Round, Face = face, Edge = new EdgeLine(1.5f, new GradientStop(0f, Colour.White.WithAlpha(0.14f))) };
}
