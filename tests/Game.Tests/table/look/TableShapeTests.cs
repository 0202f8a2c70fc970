/*
 * Compares the drawn table with the walls and holes that the balls collide with, and checks where
 * the camera puts points of the table on the screen. Physics counts in metres with y along the
 * table, while the picture has its x there, so points are converted before they are compared.
 */
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Tests.Table.Look;

/// <summary>What the player sees must be what the balls touch.</summary>
public class TableShapeTests : GameTest
{
    [Fact]
    public void Cushions_and_pockets_are_drawn_where_the_balls_meet_them()
    {
        BordersType walls = PoolWalls.All;
        List<Vector2> noses = [];
        foreach (BorderType wall in walls.border)
        {
            // Walls with two points are the upright edges where cushions end beside the pockets.
            if (wall.pnr == 2) noses.Add(OnPicture(wall.r1));
        }

        // The first two corners of each cushion are the ends of its nose, so six cushions give
        // twelve points.
        List<Vector2> drawn = [.. TableShape.Cushions(pockets: true).SelectMany(cushion => cushion.Corners().Take(2)).Select(ToVector)];
        Assert.Equal(12, drawn.Count);
        // Looks from the walls to the drawing: each edge a ball can touch needs a drawn corner
        // within 0.02.
        Assert.All(noses, nose => Assert.Contains(drawn, corner => Vector2.Distance(corner, nose) < 0.02f));
        foreach (HoleType hole in walls.hole)
        {
            Assert.Contains(TableShape.Pockets, pocket =>
                Vector2.Distance(new((float)pocket.X, (float)pocket.Y), OnPicture(hole.pos)) < 0.02f
                && Math.Abs(pocket.Radius - hole.r * TableCamera.UnitsPerMetre) < 0.02);
        }
    }

    /// <summary>
    /// The rows fix one scale for both directions: 0.8 m along y moves the point by 439.7 pixels
    /// and 0.4 m along x by 219.8, both about 550 a metre.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 640, 404)]
    [InlineData(0, 0.8, 1079.7, 404)]
    [InlineData(0.4, 0, 640, 623.8)]
    public void The_camera_sees_the_table_s_length_run_to_the_right_and_its_width_downwards(double x, double y, float right, float down)
    {
        Camera camera = TableCamera.Create();
        Stage.Add(camera);
        double scale = TableCamera.ScenePerMetre;
        Vector3 pixel = camera.ToScreen(new Vector3((float)((x + 0.1) * scale), 0f, (float)(y * scale)));
        Assert.Equal(right, pixel.X, 0.1f);
        // The camera counts y from the bottom, the expected values from the top of a picture 720
        // high.
        Assert.Equal(down, 720f - pixel.Y, 0.1f);
    }

    /// <summary>
    /// Swaps the axes: the table's y becomes the picture's x, and its x the picture's y.
    /// </summary>
    static Vector2 OnPicture(Vect point) => new((float)(point.y * TableCamera.UnitsPerMetre), (float)(point.x * TableCamera.UnitsPerMetre));

    static Vector2 ToVector((double X, double Y) corner) => new((float)corner.X, (float)corner.Y);
}
