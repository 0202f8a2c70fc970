using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Hud.Look;

/// <summary>Words over the cloth stay away from balls: the player wants to see how they lie.</summary>
static class FreePlace
{
    const float Step = 24f, BallRadius = 16f;

    /// <summary>Inside the cushions, for letters without a card.</summary>
    public static readonly Rect Cloth = Rect.Centred(new Vector2(0f, -TableCamera.BelowMiddle), 2f * (float)TableShape.Long, 2f * (float)TableShape.Short);

    /// <summary>Together with the rails.</summary>
    public static readonly Rect Table = Rect.Centred(new Vector2(0f, -TableCamera.BelowMiddle), 2f * (float)TableShape.Wide, 2f * (float)TableShape.High);

    /// <param name="usual">Where something would stand on an empty table.</param>
    /// <param name="inside">It has to stay in there.</param>
    /// <param name="taken">Where something else is read now.</param>
    /// <returns>How far it has to move so that it covers as few balls as possible; among equals the nearest place counts.</returns>
    public static Vector2 Find(Rect usual, Rect inside, Rect taken = default)
    {
        const float NeverAcross = 10_000f;
        (Vector2 best, float least) = (Vector2.Zero, float.MaxValue);
        int left = (int)((inside.Left - usual.Left) / Step), right = (int)((inside.Right - usual.Right) / Step);
        int down = (int)((inside.Bottom - usual.Bottom) / Step), up = (int)((inside.Top - usual.Top) / Step);
        for (int x = left; x <= right; x++)
        {
            for (int y = down; y <= up; y++)
            {
                Vector2 move = new(x * Step, y * Step);
                Rect place = usual.Moved(move.X, move.Y);
                float cost = CountBalls(place) * NeverAcross + move.Length();
                if (!taken.IsEmpty && !place.CutBy(taken).IsEmpty) cost += NeverAcross * NeverAcross;
                if (cost < least) (best, least) = (move, cost);
            }
        }

        return best;
    }

    static int CountBalls(Rect place)
    {
        if (GameManager.Instant is not { } table) return 0;
        Rect near = place.Grown(BallRadius);
        int count = 0;
        for (int ball = 0; ball < table.GetBallCount(); ball++)
            if (table.GetBall(ball) is { in_game: true, in_hole: 0 } && near.Contains(BPUIHelper.BallToUIPosition(ball) * Screen.UnitsPerScene)) count++;
        return count;
    }
}
