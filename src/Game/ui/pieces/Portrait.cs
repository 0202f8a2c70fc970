namespace Felthaven.Game.Ui.Pieces;

public enum League
{
    Bronze,
    Silver,
    Gold,
    Platinum,
    Diamond,
    Master,
    Legend,
}

static class LeagueArt
{
    static readonly string[] names = ["bronze", "silver", "gold", "platinum", "diamond", "master", "legend"];
    static readonly string[] rings = [.. names.Select(static name => $"ring_{name}")];
    static readonly string[] plainRings = [.. names.Select(static name => $"ring_plain_{name}")];
    static readonly string[] emblems = [.. names.Select(static name => $"league_{name}")];

    /// <param name="grade">From 101 on, as the server counts; any other number gives the nearest league.</param>
    public static League LeagueOf(int grade) => (League)Math.Clamp(grade - UIDefine.LeagueStartIndex - 1, 0, (int)League.Legend);

    public static string Emblem(this League league) => emblems[(int)league];

    /// <summary>Name of the ring's sprite. With sights, it has marks on top, from none for Bronze to six for Legend.</summary>
    public static string Ring(this League league, bool sights) => (sights ? rings : plainRings)[(int)league];
}

/// <summary>
/// A player's picture in the ring of the league. While it is the player's turn, the time left runs around it.
/// </summary>
public sealed class Portrait : Widget
{
    /// <summary>Width of a ring sprite, as a multiple of the face in it.</summary>
    const float RingShare = 1.13f;
    const int Corners = 48;

    static readonly Vector2[] corners = [.. Enumerable.Range(0, Corners).Select(static i => OnCircle(i / (float)Corners) * 0.5f)];
    static readonly Vector2[] sources = [.. corners.Select(static corner => corner + new Vector2(0.5f))];
    static readonly ushort[] triangles =
        [.. Enumerable.Range(1, Corners - 2).SelectMany(static i => new[] { (ushort)0, (ushort)i, (ushort)(i + 1) })];

    readonly Vector2[] placed = new Vector2[Corners];

    public Portrait(string face = "", int side = 64)
    {
        Face = face;
        Size = (side, side);
    }

    /// <summary>A sprite, shown as long as there is no <see cref="Picture"/>.</summary>
    public string Face { get; set; }

    /// <summary>The player's own picture, cut round.</summary>
    public Texture? Picture { get; set; }

    /// <summary>Null for a portrait without a ring.</summary>
    public League? League { get; set; }

    /// <summary>Whether the ring has the marks of its league; small portraits leave them out.</summary>
    public bool Sights { get; set; } = true;

    /// <summary>Share of the turn's time that is left; null while it isn't the player's turn.</summary>
    public float? TimeLeft { get; set; }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        if (TimeLeft is { } left)
        {
            Rect around = area.Grown(area.Width * 0.235f);
            canvas.Sprite("turn_track", around, Colour);
            canvas.Sprite("turn_time", around, Colour, new Fill(FillKind.Clockwise, left));
        }

        // Thin rings would hardly be seen on small portraits.
        float ring = MathF.Max(area.Width * RingShare, area.Width + 7f);
        // The face is drawn first and reaches a little under the ring: otherwise the background would shine through between them.
        Rect face = League == null ? area : Rect.Centred(area.Centre, ring / RingShare + 1f, ring / RingShare + 1f);
        if (Picture == null) canvas.Sprite(Face, face, Colour);
        else PaintPicture(canvas, face);
        if (League is { } league) canvas.Sprite(league.Ring(Sights), Rect.Centred(area.Centre, ring, ring), Colour);
    }

    void PaintPicture(Canvas canvas, Rect area)
    {
        for (int i = 0; i < Corners; i++) placed[i] = area.Centre + corners[i] * area.Size;
        canvas.Mesh(Picture, placed, sources, triangles, Colour);
    }

    static Vector2 OnCircle(float turn)
    {
        (float sine, float cosine) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(cosine, sine);
    }
}
