namespace Felthaven.Core.Physics;

/// <summary>
/// The four cushions of a carom table as the sides of a rectangle, going round clockwise: 1 at +x, 2 at -y, 3 at -x, 4 at +y.
/// (The cushion elements number them otherwise.)
/// </summary>
public sealed class BallCushionUtil(TableWorld table)
{
    /// <summary>Cushion k runs from corner k - 1 to corner k.</summary>
    readonly Vect[] corners = new Vect[4];
    bool isBuilt;

    /// <summary>Forgets the corners; the next call reads them from the table again.</summary>
    public void Reset() => isBuilt = false;

    public void BuildCorners()
    {
        if (isBuilt) return;
        Vect corner = table.GetBordesType().border[0].r1;
        corners[0] = new(corner.x, corner.y, 0);
        corners[1] = new(corner.x, -corner.y, 0);
        corners[2] = new(-corner.x, -corner.y, 0);
        corners[3] = new(-corner.x, corner.y, 0);
        isBuilt = true;
    }

    /// <summary>The point of a cushion that is nearest to a position.</summary>
    public Vect GetAdjacentCushionPos(int cushionid, Vect pos)
    {
        BuildCorners();
        return cushionid switch
        {
            1 or 3 => new(corners[cushionid - 1].x, pos.y, 0),
            2 or 4 => new(pos.x, corners[cushionid - 1].y, 0),
            _ => default,
        };
    }

    /// <summary>
    /// Finds a cushion that the line of a path crosses, ahead or behind: of several the one with the lowest number, -1 for none. Sets
    /// insidecollide to whether the path ahead crosses the line through refpos at a right angle to that cushion, but leaves it alone if the
    /// two are parallel.
    /// </summary>
    public int FindCollidingCushion(Vect pos, Vect vel, Vect refpos, ref bool insidecollide)
    {
        BuildCorners();
        Vect end = pos + vel * 2;
        double along = 0, path = 0;
        for (int i = 0; i < 4; i++)
        {
            if (!Vect.lineIntersect2Dim(corners[i], corners[(i + 1) % 4], pos, end, ref along, ref path)) continue;
            if (!(along > 0 && along < 1)) continue;
            Vect foot = GetAdjacentCushionPos(i + 1, refpos);
            if (Vect.lineIntersect2Dim(pos, end, refpos, foot, ref along, ref path)) insidecollide = along > 0;
            return i + 1;
        }
        return -1;
    }

    public bool CheckBallIsNearCushion(Vect pos, double threshold)
    {
        BuildCorners();
        return Array.Exists(corners, corner => Math.Abs(pos.x - corner.x) < threshold || Math.Abs(pos.y - corner.y) < threshold);
    }

    public bool IsPosNearFromCushion(int cushionid, Vect pos, double threshold) =>
        Vect.Distance(pos, GetAdjacentCushionPos(cushionid, pos)) < threshold;

    public bool IsPosNearFromCorner(int cushionid, Vect pos, double threshold) =>
        IsPosNearFromCushion(cushionid, pos, threshold)
        && (IsPosNearFromCushion(cushionid == 4 ? 1 : cushionid + 1, pos, threshold)
            || IsPosNearFromCushion(cushionid == 1 ? 4 : cushionid - 1, pos, threshold));
}
