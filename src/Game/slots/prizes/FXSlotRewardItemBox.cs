namespace Felthaven.Game.Slots.Prizes;

/// <summary>One prize of a win, on cloth in the win's colour. For a prize that is still in its box, the box is shown.</summary>
sealed class FXSlotRewardItemBox : Widget
{
    const int BoxWidth = 230, BoxHeight = 148, PictureSide = 88;
    const float Gap = 20f, PopTime = 0.14f;

    readonly Sprite picture = new();
    readonly Label count = new("", new TextStyle(32, Weight.Bold, Palette.RedText)) { Pivot = Pivot.Left };
    readonly ScaleTween pop = new() { Enabled = false };
    readonly AlphaTween appearing = new() { Enabled = false };

    PlaneStyle cloth = Planes.Panel;

    public FXSlotRewardItemBox()
    {
        Size = (BoxWidth, BoxHeight);
        With = [pop, appearing];
        Children = [picture, count];
    }

    public void SetAttribute(SlotRewardData reward, WinLook win)
    {
        cloth = Planes.Cloth(win.Cloth, 22f, card: true);
        picture.Picture = PrizePicture.Of(reward);
        picture.FitInto(PictureSide);
        count.Text = $"x{AmountText.ConvertNumberText(reward.IsInBox ? 1 : reward.Amount)}";
        float width = PictureSide + Gap + count.Writing.Width;
        picture.At = new((PictureSide - width) / 2f, 0f);
        count.At = new(PictureSide + Gap - width / 2f, 0f);
    }

    /// <summary>Grows from nearly full size: a picture that grows from nothing is sharp only some frames later.</summary>
    public void Pop(float delay)
    {
        TweenUtils.Set(appearing, 0f, 1f, PopTime, Curve.EaseOut);
        TweenUtils.Set(pop, new Vector3(0.8f), Vector3.One, PopTime, Curve.EaseOut);
        appearing.Delay = pop.Delay = delay;
        pop.Finished.Clear();
        pop.Finished.AddOnce(Click);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(cloth, Area, Colour);

    static void Click() => JukeBox.Instant.Play("POOL_COM_TAB", false);
}
