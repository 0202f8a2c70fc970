namespace Felthaven.Game.Places.Gallery;

/// <summary>A rail with a ball that the player drags. <code>new SliderRail(178) { Changed = view.SetVolume }</code></summary>
public sealed class SliderRail : Rail
{
    public SliderRail(int width, float value = 0f)
        : base(width, 8, new Slider { Value = value }, "UI_BALL_00", 32) =>
        With = [new HitArea { Area = new Rect(-width / 2f, -20f, width, 40f) }];

    public Action<float>? Changed
    {
        set => Bar.WhenChanged = value;
    }

    protected override void OnResized()
    {
        base.OnResized();
        if (Object.Get<HitArea>() is { } area) area.Area = Area.Grown(0f, 16f);
    }
}
