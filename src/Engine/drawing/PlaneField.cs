namespace Felthaven.Engine.Drawing;

/// <summary>
/// One of the three parts into which a plane is cut in each direction. <c>From</c> and <c>To</c> are its place on the screen, counted from
/// the plane's edge; the others are its place in the painted piece, counted from the piece's edge. All are in pixels of the piece.
/// </summary>
internal readonly record struct PlaneField(float From, float To, float PaintedFrom, float PaintedTo)
{
    /// <summary>
    /// Cuts a plane into three parts in one direction: the ends keep their size, and what lies between them is stretched.
    /// </summary>
    /// <param name="length">Of the plane on the screen, without the margin.</param>
    /// <param name="painted">Length of the painted plane, without the margin.</param>
    /// <param name="isEven">Nothing changes between the ends, so a single line of pixels there is enough.</param>
    public static void Cut(float length, int painted, int margin, bool isEven, Span<PlaneField> parts)
    {
        float whole = painted + (2 * margin);
        if (length == painted)
        {
            // Nothing to stretch: the middle part is all of it.
            (parts[0], parts[1], parts[2]) = (default, new PlaneField(-margin, length + margin, 0, whole), default);
            return;
        }

        float end = MathF.Min(length, painted) / 2;
        float paintedEnd = margin + end, paintedRest = margin + painted - end;
        if (isEven) paintedEnd = paintedRest = margin + (painted / 2f);
        parts[0] = new PlaneField(-margin, end, 0, paintedEnd);
        parts[1] = new PlaneField(end, length - end, paintedEnd, paintedRest);
        parts[2] = new PlaneField(length - end, length + margin, paintedRest, whole);
    }
}
