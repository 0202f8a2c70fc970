namespace Felthaven.Game.Shots;

/// <summary>A badge on a shot: a ball with a sign. A press explains it, unless <c>Clicked</c> is set to something else.</summary>
sealed class ShotBadge : Pressable
{
    const float RingWide = 5f;

    readonly Sprite ball;

    public ShotBadge(int side = 58)
    {
        Size = (side, side);
        Children = [ball = new Sprite("", side, side)];
        Clicked = Explain;
    }

    /// <summary>Null for an empty place.</summary>
    public BS_BESTSHOT_THUMB? infoData { get; private set; }

    /// <summary>Whether a ring marks the badge.</summary>
    public bool IsChosen { get; set; }

    public void Set(BS_BESTSHOT_THUMB? badge)
    {
        infoData = badge;
        ball.On = badge != null;
        ball.Picture = badge?.Icon_Image ?? "";
        Button.Enabled = badge != null;
    }

    void Explain()
    {
        if (infoData is { } badge) ReferenceManager.ShowShotThumbInfo(Object, badge);
    }

    protected override void OnLayout() => ball.At = new Vector2(0f, -2f * Sunk);

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        if (infoData == null)
        {
            // Slightly smaller than a ball, so that it looks like a hollow in which one could lie.
            canvas.Plane(Planes.White, area.Grown(-area.Width * 0.05f), Palette.Ink0.WithAlpha(0.42f).Faded(Colour.Alpha));
        }
        else if (IsChosen)
        {
            canvas.Plane(Planes.White, area.Grown(RingWide), Palette.Ink0.Faded(Colour.Alpha));
        }
    }
}
