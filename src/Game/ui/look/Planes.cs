namespace Felthaven.Game.Ui.Look;

/// <summary>The surfaces of buttons, panels and pop-ups, all lit by one lamp at the upper left.</summary>
public static class Planes
{
    static readonly Dictionary<(Colour, float, bool), PlaneStyle> cloths = [];
    static readonly PlaneShadow low = new(2, 3, 0.45f, Inset: 2);
    static readonly PlaneShadow mid = new(8, 10, 0.5f);
    static readonly PlaneShadow high = new(24, 24, 0.6f);

    /// <summary>The background of menus: dark, with light from above.</summary>
    public static readonly PlaneStyle Ground = new()
    {
        Radius = 0,
        Face = 0x171B26,
        Side = Palette.Ink0,
        Pool = new LightPool(0.406f, -0.111f, 0.64f, 0x2B3245, Palette.Ink0.WithAlpha(0)),
    };

    static readonly EdgeLine switchEdge = new(1, new GradientStop(0, Colour.Black.WithAlpha(0.3f)));

    /// <summary>The edge of dark planes: a thin line that is brightest at the top.</summary>
    static readonly EdgeLine inkEdge = new(1, LightAt(0, 0.20f), LightAt(0.35f, 0.05f), LightAt(1, 0.03f));

    public static readonly PlaneStyle Icon = Button(Palette.Ink3, Palette.InkSide, 0.28f, 16, Depth.M);
    public static readonly PlaneStyle IconOnChalk = Button(Palette.ChalkControl, 0xADA48F, 0.9f, 16, Depth.M);

    /// <summary>The look of a pressed button: sunk to 1 unit above its base, 12 % darker, and without edge light.</summary>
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

    /// <summary>A dark plane with a thin light edge and a shadow, for panels and cards.</summary>
    public static readonly PlaneStyle Panel = new() { Radius = 20, Face = Palette.Ink1, Edge = inkEdge, Shadow = mid };
    public static readonly PlaneStyle Row = new() { Radius = Corner.Large, Face = Palette.Ink1, Edge = inkEdge };
    public static readonly PlaneStyle Pill = new() { Radius = PlaneStyle.Round, Face = Palette.Ink1, Edge = inkEdge };
    public static readonly PlaneStyle PillButton = new() { Radius = PlaneStyle.Round, Face = Palette.Ink3, Edge = inkEdge };

    /// <summary>A light plane, for example for speech bubbles and for the chosen row of a list.</summary>
    public static readonly PlaneStyle Chalk = ChalkPlane(Corner.Large, Depth.M, new PlaneShadow(2, 3, 0.45f));
    public static readonly PlaneStyle ChalkCard = ChalkPlane(20, Depth.L, mid);
    public static readonly PlaneStyle PopUp = ChalkPlane(Corner.PopUp, Depth.PopUp, high);

    public static readonly PlaneStyle Notice = ChalkPlane(26, Depth.L, high);

    public static readonly PlaneStyle PrizeShadow = new() { Radius = PlaneStyle.Round, Shadow = new PlaneShadow(0, 10, 0.5f) };

    public static readonly PlaneStyle ChosenTab = new() { Radius = 14, Face = Palette.Chalk, Side = Palette.ChalkSide, Depth = Depth.S };

    /// <summary>A row on a pop-up, darker than the pop-up itself.</summary>
    public static readonly PlaneStyle RowOnChalk = new() { Radius = Corner.Large, Face = Palette.ChalkControl };
    public static readonly PlaneStyle ChosenTabOnChalk = new() { Radius = 14, Face = Palette.Ink2, Side = Palette.Ink0, Depth = Depth.S };
    public static readonly PlaneStyle RailOnChalk = new() { Radius = PlaneStyle.Round, Face = Palette.ChalkControl };
    public static readonly PlaneStyle RailFillOnChalk = new() { Radius = PlaneStyle.Round, Face = Palette.QuietOnChalk };

    public static readonly PlaneStyle Tooltip = new() { Radius = 14, Face = Palette.Chalk, Shadow = new PlaneShadow(2, 3, 0.45f) };

    public static readonly PlaneStyle SwitchOff = new() { Radius = PlaneStyle.Round, Face = Palette.Ink3, Edge = switchEdge };
    public static readonly PlaneStyle SwitchOn = SwitchOff with { Face = Palette.Good };
    public static readonly PlaneStyle Rail = new() { Radius = PlaneStyle.Round, Face = Palette.Ink3 };
    public static readonly PlaneStyle RailFill = new() { Radius = PlaneStyle.Round, Face = Palette.Chalk };

    public static readonly PlaneStyle Input = new()
    {
        Radius = 14,
        Face = Palette.Well,
        Edge = new EdgeLine(2, new GradientStop(0, Palette.Ink3)),
    };
    public static readonly PlaneStyle ActiveInput = Input with { Edge = new EdgeLine(2, new GradientStop(0, Palette.Chalk)) };

    /// <summary>A white plane that can be tinted, for discs, rings and dots.</summary>
    public static readonly PlaneStyle White = new() { Radius = PlaneStyle.Round, Face = Colour.White };

    /// <summary>Cloth with a pool of light: brightest near the top, darker towards the lower corners.</summary>
    public static PlaneStyle Cloth(Colour cloth, float radius, bool card = false)
    {
        // The canvas caches planes by their style object, so equal cloths must share one.
        if (!cloths.TryGetValue((cloth, radius, card), out PlaneStyle? style))
        {
            style = new PlaneStyle
            {
                Radius = radius,
                Face = cloth,
                Pool = new LightPool(0.42f, 0.2f, 0.75f, cloth.MixedWith(Colour.White, 0.17f), cloth.MixedWith(Palette.Ink0, 0.34f), 0.38f),
                Shadow = card ? mid : default,
            };
            cloths.Add((cloth, radius, card), style);
        }

        return style;
    }

    /// <summary>A large card of cloth that can be pressed, such as that of a game.</summary>
    public static PlaneStyle ModeCard(Colour cloth) => new()
    {
        Radius = Corner.Card,
        Face = cloth,
        Side = cloth.MixedWith(Palette.Ink0, 0.82f),
        Depth = Depth.L,
        Pool = new LightPool(0.25f, 0.05f, 1.05f, cloth.MixedWith(Colour.White, 0.17f), cloth.MixedWith(Palette.Ink0, 0.34f)),
        Shadow = mid,
    };

    /// <summary>Lies over the picture on a <see cref="ModeCard"/>: a dark foot, on which text stays readable, and a light edge.</summary>
    public static PlaneStyle ModeCardFront(Colour cloth, float foot) => new()
    {
        Radius = Corner.Card,
        Foot = new FootShade(foot, cloth.MixedWith(Palette.Ink0, 0.64f).WithAlpha(0.9f)),
        Edge = Bright(0.45f),
    };

    /// <summary>A plane that can be pressed; <see cref="ButtonLook"/> draws it sinking.</summary>
    public static PlaneStyle Button(Colour face, Colour side, float edge, float radius, float depth) => new()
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

    static EdgeLine Bright(float strength) => new(2, LightAt(0, 0.75f * strength), LightAt(0.4f, 0));

    static GradientStop LightAt(float at, float alpha) => new(at, Colour.White.WithAlpha(alpha));
}
