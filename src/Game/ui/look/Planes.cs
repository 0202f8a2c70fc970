namespace Felthaven.Game.Ui.Look;

/// <summary>The planes that buttons, panels and pop-ups are made of. One lamp at the upper left lights them all.</summary>
public static class Planes
{
    static readonly PlaneShadow low = new(2, 3, 0.45f, Inset: 2);
    static readonly PlaneShadow mid = new(8, 10, 0.5f);
    static readonly PlaneShadow high = new(24, 24, 0.6f);

    /// <summary>What every screen stands on: ink with one lamp above.</summary>
    public static readonly PlaneStyle Ground = new()
    {
        Radius = 0,
        Face = 0x171B26,
        Side = Palette.Ink0,
        Pool = new LightPool(0.406f, -0.111f, 0.64f, 0x2B3245, Palette.Ink0.WithAlpha(0)),
    };

    /// <summary>A thin line that is brightest at the top, for planes of ink.</summary>
    static readonly EdgeLine inkEdge = new(1, White(0, 0.20f), White(0.35f, 0.05f), White(1, 0.03f));

    public static readonly PlaneStyle PrimaryLarge = Button(Palette.One, Palette.OneSide, 0.9f, Corner.Large, Depth.L);
    public static readonly PlaneStyle Primary = Button(Palette.One, Palette.OneSide, 0.9f, Corner.Medium, Depth.M);
    public static readonly PlaneStyle PrimarySmall = Button(Palette.One, Palette.OneSide, 0.9f, Corner.Small, Depth.S);
    public static readonly PlaneStyle SecondaryLarge = Button(Palette.Ink3, Palette.InkSide, 0.28f, Corner.Large, Depth.L);
    public static readonly PlaneStyle Secondary = Button(Palette.Ink3, Palette.InkSide, 0.28f, Corner.Medium, Depth.M);
    public static readonly PlaneStyle SecondarySmall = Button(Palette.Ink3, Palette.InkSide, 0.28f, Corner.Small, Depth.S);
    public static readonly PlaneStyle DangerLarge = Button(Palette.Red, Palette.RedSide, 0.5f, Corner.Large, Depth.L);
    public static readonly PlaneStyle Danger = Button(Palette.Red, Palette.RedSide, 0.5f, Corner.Medium, Depth.M);
    public static readonly PlaneStyle DangerSmall = Button(Palette.Red, Palette.RedSide, 0.5f, Corner.Small, Depth.S);
    public static readonly PlaneStyle OnChalk = Button(Palette.ChalkControl, 0xAFA68F, 0.9f, Corner.Medium, Depth.M);
    public static readonly PlaneStyle Icon = Secondary with { Radius = 16 };

    /// <summary>A pressed button has sunk to 1 above its base: 12 % darker and without edge light.</summary>
    public static PlaneStyle Pressed(PlaneStyle button) => button with
    {
        Face = button.Face.MixedWith(Colour.Black, 0.12f),
        Depth = 1,
        Light = 0,
        Edge = default,
        Shadow = default,
    };

    public static PlaneStyle Disabled(PlaneStyle button) =>
        new() { Radius = button.Radius, Face = Palette.Ink2 };

    /// <summary>Ink with a soft edge: panels, cards, list rows.</summary>
    public static readonly PlaneStyle Panel = new() { Radius = 20, Face = Palette.Ink1, Edge = inkEdge, Shadow = mid };
    public static readonly PlaneStyle Row = new() { Radius = Corner.Large, Face = Palette.Ink1, Edge = inkEdge };
    public static readonly PlaneStyle Pill = new() { Radius = PlaneStyle.Round, Face = Palette.Ink1, Edge = inkEdge };
    public static readonly PlaneStyle PillButton = new() { Radius = PlaneStyle.Round, Face = Palette.Ink3, Edge = inkEdge };

    /// <summary>Chalk speaks to the player: notices, questions, the chosen tab and row.</summary>
    public static readonly PlaneStyle Chalk = ChalkPlane(Corner.Large, Depth.M, new PlaneShadow(2, 3, 0.45f));
    public static readonly PlaneStyle ChalkCard = ChalkPlane(20, Depth.L, mid);
    public static readonly PlaneStyle PopUp = ChalkPlane(Corner.PopUp, Depth.PopUp, high);

    public static readonly PlaneStyle Rail = new() { Radius = PlaneStyle.Round, Face = Palette.Ink3 };
    public static readonly PlaneStyle RailFill = new() { Radius = PlaneStyle.Round, Face = Palette.Chalk };
    public static readonly PlaneStyle Badge = new() { Radius = PlaneStyle.Round, Face = Palette.Red };

    public static readonly PlaneStyle Input = new() { Radius = Corner.Medium, Face = Palette.Well, Edge = new EdgeLine(2, new GradientStop(0, Palette.Ink3)) };
    public static readonly PlaneStyle ActiveInput = Input with { Edge = new EdgeLine(2, new GradientStop(0, Palette.Chalk)) };

    /// <summary>Cloth with its pool of light: 17 % white at the upper left, 34 % ink at the far corner.</summary>
    public static PlaneStyle Cloth(Colour cloth, float radius, float innerShade = 0.38f) => new()
    {
        Radius = radius,
        Face = cloth,
        Pool = new LightPool(0.42f, 0.2f, 0.75f, cloth.MixedWith(Colour.White, 0.2f), cloth.MixedWith(Palette.Ink0, 0.34f), innerShade),
    };

    static PlaneStyle Button(Colour face, Colour side, float edge, float radius, float depth) => new()
    {
        Radius = radius,
        Face = face,
        Side = side,
        Depth = depth,
        Light = 0.08f,
        Edge = Bright(edge),
        Shadow = low,
    };

    static PlaneStyle ChalkPlane(float radius, float depth, PlaneShadow shadow) => new()
    {
        Radius = radius,
        Face = Palette.Chalk,
        Side = Palette.ChalkSide,
        Depth = depth,
        Edge = Bright(1),
        Shadow = shadow,
    };

    static EdgeLine Bright(float strength) => new(2, White(0, 0.75f * strength), White(0.4f, 0));

    static GradientStop White(float at, float alpha) => new(at, Colour.White.WithAlpha(alpha));
}
