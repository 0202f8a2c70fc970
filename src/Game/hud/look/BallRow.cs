namespace Felthaven.Game.Hud.Look;

/// <summary>
/// The balls that a player still has to pot, beginning at the portrait. When one of a group is potted, the balls behind it roll up.
/// </summary>
public sealed class BallRow : Component
{
    /// <summary>A group has seven balls; the black one comes after them.</summary>
    const int GroupPlaces = 7;
    const int Black = 8;
    const int Side = 31;
    const float Step = 36f;
    const float RollTime = 0.3f;
    const float DropTime = 0.16f;

    /// <summary>
    /// Distance between the balls of a shared rack, and how many such steps fit on the panel. Longer rows are scaled down.
    /// </summary>
    const float RackStep = 40f, RackRoom = 6.24f;

    // The light edge below makes the plane look hollow.
    static readonly PlaneStyle hollowOnChalk = new() { Radius = PlaneStyle.Round, Face = 0xD8D0BF, Side = Colour.White, Depth = 1 };
    static readonly PlaneStyle hollowOnInk = hollowOnChalk with { Face = Palette.Ink0, Side = 0x282C35 };

    /// <summary>Where each ball was last drawn, by its number; NaN for balls that weren't.</summary>
    readonly float[] before = new float[16];
    readonly float[] from, to;
    readonly Sprite dropping = new("", Side, Side) { On = false };
    readonly float inwards;
    float rolled = 1f;
    float dropped = 1f;

    public BallRow(int player)
    {
        inwards = player == 1 ? 1f : -1f;
        Name = $"Balls{player}";
        Array.Fill(before, float.NaN);
        int places = Discipline.Current is { Score: ScoreKind.SharedBalls, Rack: var rack } ? rack.Count : GroupPlaces + 1;
        from = new float[places];
        to = new float[places];
        Balls = new Sprite[places];
        Hollows = new Slab[places];
        Covers = new Slab[places];
        Checks = new Sprite[places];
        for (int i = 0; i < places; i++)
        {
            string name = $"Ball{player}_{i + 1}";
            Checks[i] = new Sprite("icon_check", 20, 20) { Name = $"{name}(Check)", Colour = Palette.Good, On = false };
            Hollows[i] = new Slab(hollowOnInk, 25, 26)
            {
                Name = $"{name}(Bg)",
                At = new(PlaceOf(i), 0f),
                Depth = 1,
                Children = [Checks[i]],
            };
            Covers[i] = new Slab(Planes.White, Side, Side) { Name = $"{name}(Cover)", Colour = Palette.Ink1.WithAlpha(0.2f), On = false };
            Balls[i] = new Sprite(PictureOf(i + 1), Side, Side) { Name = name, Depth = 2, On = false };
            Children = [Hollows[i], Balls[i]];
            if (i + 1 == Black) Balls[i].Children = [LastBall = new Sprite("ball_stroke", Side + 14, Side + 14)
            {
                Name = $"{name}(Effect)",
                Colour = Palette.One,
                On = false,
            }];
            Balls[i].Children = [Covers[i]];
        }

        Hollows[^1].On = false;
        Children = [dropping];
        dropping.Depth = 3;
    }

    /// <summary>A shared rack begins with ball 1 at index 0. At 8-ball a group ends at index 6, and the black ball has index 7.</summary>
    public Sprite[] Balls { get; }

    public Slab[] Hollows { get; }

    /// <summary>Dim the balls during the opponent's turn.</summary>
    public Slab[] Covers { get; }

    public Sprite[] Checks { get; }

    /// <summary>
    /// A ring around the black ball, shown once the player has to pot it. Null for a shared rack that ends before ball 8.
    /// </summary>
    public Sprite? LastBall { get; }

    public bool OnChalk
    {
        set
        {
            foreach (Slab hollow in Hollows) hollow.Style = value ? hollowOnChalk : hollowOnInk;
        }
    }

    /// <summary>At 8-ball: shows the balls that are left of the player's group.</summary>
    public void ShowGroup(IReadOnlyList<int> group)
    {
        Hide();
        int first = GroupPlaces - group.Count;
        bool firstTime = before.All(float.IsNaN);
        for (int i = 0; i < group.Count && i < GroupPlaces; i++)
        {
            int slot = first + i, ball = group[i];
            Balls[slot].Picture = PictureOf(ball);
            Balls[slot].On = true;
            to[slot] = PlaceOf(i);
            // A new group rolls out from behind the portrait.
            from[slot] = firstTime ? PlaceOf(-2) : float.IsNaN(before[ball]) ? to[slot] : before[ball];
        }

        for (int ball = 0; ball < before.Length; ball++)
        {
            if (!float.IsNaN(before[ball]) && !group.Contains(ball)) Drop(ball);
        }

        Array.Fill(before, float.NaN);
        for (int i = 0; i < group.Count; i++) before[group[i]] = PlaceOf(i);
        rolled = 0f;
        Roll();
    }

    /// <summary>At 8-ball: shows or hides the black ball, which follows once the whole group is potted.</summary>
    public void ShowBlack(bool show)
    {
        Sprite black = Balls[Black - 1];
        if (black.On == show) return;
        black.On = LastBall!.On = show;
        from[Black - 1] = PlaceOf(-2);
        to[Black - 1] = PlaceOf(0);
        rolled = 0f;
        Roll();
    }

    /// <summary>Gives each ball a fixed place, for games in which both players pot the same balls.</summary>
    public void PlaceRack()
    {
        // Ball 1 stands farthest from the portrait.
        float first = inwards * RackStep, last = first - inwards * RackStep * (Balls.Length - 1);
        float scale = RackRoom / (Balls.Length - 1);
        Object.Scale = new Vector3(scale, scale, 1f);
        At -= new Vector2(last * scale, 0f);
        for (int i = 0; i < Balls.Length; i++)
        {
            float x = first - inwards * RackStep * i;
            Hollows[i].At = Balls[i].At = new Vector2(x, 0f);
            Hollows[i].On = Balls[i].On = true;
            from[i] = to[i] = x;
        }
    }

    /// <summary>Shows the balls that are left of a shared rack, and ticks off those that this player has potted.</summary>
    public void ShowRack(IReadOnlyList<int> left, IReadOnlyList<int> potted)
    {
        Hide();
        foreach (int ball in left) Balls[ball - 1].On = true;
        foreach (int ball in potted) Checks[ball - 1].On = true;
    }

    public void Hide()
    {
        for (int i = 0; i < Balls.Length; i++) Balls[i].On = Checks[i].On = false;
        LastBall?.On = false;
    }

    protected override void OnMotion()
    {
        if (rolled < 1f)
        {
            rolled = MathF.Min(1f, rolled + Clock.Delta / RollTime);
            Roll();
        }

        if (dropped >= 1f) return;
        dropped = MathF.Min(1f, dropped + Clock.Delta / DropTime);
        float size = 1f - 0.45f * dropped;
        dropping.Object.Scale = new Vector3(size, size, 1f);
        dropping.Alpha = 1f - dropped;
        dropping.On = dropped < 1f;
    }

    void Drop(int ball)
    {
        dropping.Picture = PictureOf(ball);
        dropping.At = new Vector2(before[ball], 0f);
        dropping.On = true;
        dropped = 0f;
    }

    void Roll()
    {
        float way = Curve.EaseOut.At(rolled);
        for (int i = 0; i < Balls.Length; i++)
        {
            if (!Balls[i].On) continue;
            float x = float.Lerp(from[i], to[i], way);
            Balls[i].At = new Vector2(x, 0f);
            // The ball turns as it rolls, and arrives with its number upright.
            Balls[i].Object.Angles = new Vector3(0f, 0f, (to[i] - x) / (Side / 2f) * (180f / MathF.PI));
        }
    }

    static string PictureOf(int ball) => $"UI_BALL_{ball:00}";

    /// <summary>Places are counted from the portrait.</summary>
    float PlaceOf(int place) => inwards * Step * place;
}
