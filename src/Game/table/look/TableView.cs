using Felthaven.Engine.Scenery;
using Felthaven.Engine.Spheres;

namespace Felthaven.Game.Table.Look;

/// <summary>Builds the pictures of a table, and balls that fit them.</summary>
public sealed class TableView
{
    static readonly SphereSkin[] poolSkins = [.. Enumerable.Range(0, 16).Select(number => new SphereSkin(BallArt.Pool(number)))];
    static readonly SphereSkin[] caromSkins = [.. Enumerable.Range(0, 3).Select(ball => new SphereSkin(BallArt.Carom(ball)))];

    readonly TableArt art;
    readonly bool pockets;

    public TableView(TableSet set, string cloth, bool pockets)
    {
        art = new TableArt(set, cloth, pockets);
        this.pockets = pockets;
        if (!Colour.TryParse(art.ClothColour.AsSpan(1), out Colour colour))
            throw new ArgumentException($"{cloth} is no colour.", nameof(cloth));
        Cloth = colour;
        Table = BuildTable();
    }

    /// <summary>The cloth's colour, which the balls reflect.</summary>
    public Colour Cloth { get; }

    /// <summary>
    /// Rails, cloth, cushions, pockets and ball return. Children of it stand in units of the interface, counted from the
    /// table's middle.
    /// </summary>
    public SceneObject Table { get; }

    /// <summary>Radius of a pool ball in the scene.</summary>
    public const float BallRadius = 0.5715f;

    /// <summary>
    /// The scale of a pool ball's object; half of it is the radius with which free places are found. Carom balls are larger by a twentieth:
    /// scale their objects, and those of their shadows, by that much more.
    /// </summary>
    public const float BallScale = 1.12f;

    /// <summary>
    /// The depth in scene units at which a falling ball is completely dark. It leaves its pocket only further down, so that nobody sees it.
    /// </summary>
    const float DarkDepth = 1.7f;

    /// <summary>Skins by ball number: 16 for pool, or 3 for carom, where both red balls share the last.</summary>
    public static IReadOnlyList<SphereSkin> Skins(bool pool) => pool ? poolSkins : caromSkins;

    /// <summary>A ball on the cloth, without its shadow.</summary>
    public SphereRenderer Ball(SphereSkin skin) => Scaled(new SphereRenderer(skin)
    {
        Radius = BallRadius / BallScale,
        Ground = Cloth,
        Queue = TableQueue.Balls,
        DarkDepth = DarkDepth,
    });

    /// <summary>A ball that sinks into a pocket or lies in the return. The deeper it sinks, the darker it gets.</summary>
    public static SphereRenderer SunkBall(SphereSkin skin) => Scaled(new SphereRenderer(skin)
    {
        Radius = BallRadius / BallScale,
        Queue = TableQueue.SunkBalls,
        DarkDepth = DarkDepth,
    });

    /// <summary>A ball's shadow, to be added to the ball's object or to another one with the same scale.</summary>
    public static SphereShadow Shadow(bool sunk = false) => new()
    {
        Radius = BallRadius / BallScale,
        Queue = sunk ? TableQueue.SunkShadows : TableQueue.Shadows,
    };

    static SphereRenderer Scaled(SphereRenderer ball)
    {
        ball.Object.Scale = new Vector3(BallScale);
        return ball;
    }

    SceneObject BuildTable()
    {
        Vector2 screen = new(0f, TableCamera.BelowMiddle);
        Painting table = Paint(art.Table(), art.Openings);
        SceneObject all = new("Table")
        {
            Position = TableCamera.TableMiddle,
            Rotation = TableCamera.Down,
            Scale = new Vector3(1f / TableCamera.UnitsPerScene),
            Children =
            [
                new Backdrop(table) { Name = "Bed", At = screen, Queue = TableQueue.Bed, Pieces = TablePieces.Bed },
                new Backdrop(table)
                {
                    Name = "Cushions and rails",
                    At = screen,
                    Queue = TableQueue.Raised,
                    Pieces = TablePieces.Raised(pockets),
                },
            ],
        };
        if (!pockets) return all;
        all.Add(new Backdrop(Paint(art.Below()))
        {
            Name = "Below",
            At = screen,
            Queue = TableQueue.Below,
            Pieces = TablePieces.Below(),
        }.Object);
        return all;
    }

    static Painting Paint(string art, string openings = "") => new(art, (float)TableArt.Wide, (float)TableArt.High, openings);
}
