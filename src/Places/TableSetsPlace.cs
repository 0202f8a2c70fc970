/*
 * Shows each table set as a small screen of its own, in rows of three on a dark floor. Build gives
 * each set a cloth and a cell, and Small creates the table and its balls at full size under a
 * parent that shrinks them together.
 */
using Felthaven.Engine.Scenery;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Places;

static class TableSetsPlace
{
    const float Part = 1f / 3f;

    /// <summary>
    /// Matched to the sets by position and repeated after six, so the order here decides which set
    /// gets which cloth.
    /// </summary>
    static readonly string[] cloths =
        [Cloth.EightBall, Cloth.EightBall, Cloth.NineBall, Cloth.ClubBattle, Cloth.ThreeCushion, Cloth.Missions];

    [Place("table-sets", "all table sets and cloths, with racked balls")]
    public static SceneObject Build()
    {
        const string Dark = "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 16 9' width='16' height='9'><path fill='#0C0E13' d='M0 0H16V9H0Z'/></svg>";
        Backdrop floor = new(new Painting(Dark, 16, 9)) { Name = "Floor" };
        floor.Object.Position = TableCamera.TableMiddle;
        floor.Object.Rotation = TableCamera.Down;
        floor.Object.Scale = new Vector3(120f / TableCamera.UnitsPerScene);
        SceneObject scene = new() { Children = [TableCamera.Create(), floor] };
        // Columns run from -1 to 1 and rows from 0. The fifth set, i = 4, gets column 0 of row 1.
        for (int i = 0; i < TableSet.All.Count; i++) scene.Add(Small(TableSet.All[i], cloths[i % cloths.Length], i % 3 - 1, i / 3));
        return scene;
    }

    /// <summary>A whole screen with its table, in a third of its size.</summary>
    static SceneObject Small(TableSet set, string cloth, int column, int row)
    {
        // The cloth decides the game: 3-cushion cloth gets a table without pockets and carom
        // balls, the others get pockets and an 8-ball rack.
        bool pool = cloth != Cloth.ThreeCushion;
        TableView view = new(set, cloth, pool);
        // Shrinking happens around the origin and would pull the table's middle to a third of its
        // place. Adding the other two thirds puts it back, and the offset then moves the screen to
        // its cell: -210 or 120 units for the first two rows, about 427 per column.
        SceneObject screen = new(set.Name)
        {
            Scale = new Vector3(Part),
            Position = TableCamera.TableMiddle * (1f - Part)
                + new Vector3(row * 330f - 210f, 0f, column * 1280f * Part) / TableCamera.UnitsPerScene,
            Children = [view.Table],
        };
        BallType[] balls = pool ? PoolRack.EightBall(randomSeed: 1) : CaromBalls.ThreeCushion(randomRoll: false);
        foreach (BallType place in balls)
        {
            SceneObject ball = view.Ball(TableView.Skins(pool)[place.nr]);
            ball.Add(TableView.Shadow());
            // Ball positions are in metres, so they are converted to scene units. They ignore the
            // small size, because the parent shrinks them along with the table.
            ball.Position = TableCamera.TableMiddle
                + new Vector3((float)place.r.x, 0f, (float)place.r.y) * (float)TableCamera.ScenePerMetre;
            ball.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2f);
            screen.Add(ball);
        }

        return screen;
    }
}
