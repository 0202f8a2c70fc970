/*
 * Shows seven matches as fourteen places in one array, where places 2m and 2m + 1 hold the players
 * of match m; filling, marking and drawing all rest on that order. Show copies the matches from
 * NetData into the places, then marks empty ones whose two candidates are known. Paint joins each
 * pair to the place its winner takes, while each Place paints itself from what Show left in it.
 * Nothing here listens for changes, so new results need another call of Show.
 */
namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// The draw of a cup as a tree: the eight players are at its edges, and the winner of a match also appears one place closer to the trophy
/// in the middle. The loser's place is dimmed.
/// </summary>
sealed class CupTree : Widget
{
    /// <summary>
    /// FinalWide also tells Place's constructor to build a round place without a name, so the other
    /// widths must differ from it.
    /// </summary>
    const int FirstWide = 232, SecondWide = 204, FinalWide = 80;

    /// <summary>Thickness of the lines, and their length from a place to the corner.</summary>
    const float Thick = 3f, Turn = 14f;

    /// <summary>The left half's places, in the order of a <see cref="Bracket"/>. The right half is mirrored.</summary>
    static readonly Vector2[] quarterfinals = [new(-492f, 145f), new(-492f, 71f), new(-492f, -71f), new(-492f, -145f)],
        semifinals = [new(-246f, 108f), new(-246f, -108f)], final = [new(-52f, 62f)];

    readonly Place[] places = [.. Places(quarterfinals, FirstWide), .. Places(semifinals, SecondWide), .. Places(final, FinalWide)];
    readonly Sprite trophy = new("", 72, 72) { At = new Vector2(0f, 143f) };
    readonly AlphaTween fade = new() { Enabled = false };

    public CupTree()
    {
        Size = (Screen.UnitsWide, 416);
        On = false;
        With = [fade];
        Children = [trophy, .. places];
    }

    public void Show()
    {
        if (!On) TweenUtils.Set(fade, 0f, 1f, 0.3f, Curve.EaseOut);
        trophy.Picture = RoomUtils.currentGameTable is { } room ? RoomLooks.TrophyOf(room) : "";
        for (int i = 0; i < places.Length; i++)
        {
            // Place 9, for example, shows Player2 of match 4. Fewer than seven entries would make
            // the index run out of range.
            TournamentInfo match = NetData.Instant.TournamentInfo[i / 2];
            places[i].Show(i % 2 == 0 ? match.Player1 : match.Player2, match.winnerSerial);
        }

        // Needs all places filled first, because IsPlayedFor refuses a taken place and reads that
        // from the place itself.
        for (int match = 0; match < Bracket.Final; match++)
            PlaceAfter(match).IsPlayedFor = places[2 * match].IsTaken && places[2 * match + 1].IsTaken;
    }

    protected override void Paint(Canvas canvas)
    {
        for (int match = 0; match < Bracket.Final; match++)
        {
            Place upper = places[2 * match], lower = places[2 * match + 1], next = PlaceAfter(match);
            // For the first pair on the left, the edge is -492 + 116 = -376 and the corner -362;
            // from there one line goes on to -348, the outer edge of the semifinal's place. On the
            // right the signs are reversed.
            float inwards = -MathF.Sign(upper.At.X), edge = upper.At.X + inwards * upper.Width / 2f, turn = edge + inwards * Turn;
            Colour line = Palette.Chalk.WithAlpha(next.IsTaken ? 0.8f : 0.3f).Faded(Colour.Alpha);
            Draw(edge, upper.At.Y, turn, upper.At.Y);
            Draw(edge, lower.At.Y, turn, lower.At.Y);
            Draw(turn, lower.At.Y, turn, upper.At.Y);
            Draw(turn, next.At.Y, next.At.X - inwards * next.Width / 2f, next.At.Y);

            void Draw(float fromX, float fromY, float toX, float toY) =>
                canvas.Line(new Vector2(fromX, fromY), new Vector2(toX, toY), Thick, line);
        }
    }

    /// <summary>
    /// Matches 0 and 1 lead to places 8 and 9, provided that Bracket.After gives 4 for both: the
    /// remainder picks the first or second place of the next match.
    /// </summary>
    Place PlaceAfter(int match) => places[2 * Bracket.After(match) + match % 2];

    /// <summary>
    /// Lists the whole left half before the right one, so that the two players of a match before
    /// the final stand on the same side.
    /// </summary>
    static IEnumerable<Place> Places(Vector2[] left, int wide) =>
        left.Concat(left.Select(static place => place with { X = -place.X })).Select(place => new Place(wide) { At = place });

    /// <summary>A player's place in one match, empty until that player is known.</summary>
    sealed class Place : Widget
    {
        const int High = 64, FaceSide = 50;

        static readonly PlaneStyle plane = Planes.Row with { Radius = PlaneStyle.Round };
        static readonly PlaneStyle own = Planes.Chalk with { Radius = PlaneStyle.Round };
        static readonly PlaneStyle empty = new()
        {
            Radius = PlaneStyle.Round,
            Face = Palette.Ink0.WithAlpha(0.3f),
            Edge = new EdgeLine(2, new GradientStop(0, Palette.Chalk.WithAlpha(0.45f))),
        };

        readonly Portrait face = new("", FaceSide) { Sights = false };
        readonly Label name = new("", TextStyles.Money) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink };
        readonly Label stillPlaying = new("", TextStyles.Label) { Key = Say.StillPlaying, At = new Vector2(0f, -10f), On = false };
        PlaneStyle look = empty;

        public Place(int wide)
        {
            const int Side = 8, Gap = 10;
            Size = (wide, High);
            Children = [face, stillPlaying];
            // The two places in the final are round, and have no space for a name.
            if (wide == FinalWide)
            {
                Height = wide;
                (stillPlaying.Style, stillPlaying.LineWidth) = (TextStyles.Caption with { Colour = Palette.Chalk }, wide - 2 * Side);
                face.Size = (wide - 2 * Side, wide - 2 * Side);
                return;
            }

            Children = [name];
            // With a width of 232, the face is centred at -83, 8 from the left edge, and the name
            // runs from -48 to 100, which leaves 16 at the right.
            face.At = new Vector2((FaceSide - wide) / 2f + Side, 0f);
            name.At = face.At + new Vector2(FaceSide / 2f + Gap, 0f);
            name.Size = (wide - FaceSide - Gap - 3 * Side, 28);
        }

        public bool IsTaken => face.On;

        /// <summary>Whether this place is empty, and both players are known of whom one will take it.</summary>
        public bool IsPlayedFor
        {
            get => stillPlaying.On;
            set => stillPlaying.On = value && !IsTaken;
        }

        /// <summary>
        /// A winner of 0 means undecided, so nobody is dimmed. Without a player, the name, look and
        /// Alpha are still reset before the early return, as a place may have held someone before.
        /// </summary>
        public void Show(GroupPlayerInfo? player, long winner)
        {
            face.On = player != null;
            name.Text = player?.nickname ?? "";
            look = player == null ? empty : NetData.Instant.isMySerialID(player.userSerial) ? own : plane;
            name.Colour = look == own ? Palette.Ink0 : Palette.Chalk;
            Alpha = player != null && winner != 0 && winner != player.userSerial ? 0.5f : 1f;
            if (player == null) return;
            (face.Face, face.League) = (DrawnFaces.Of(player.userSerial), LeagueArt.LeagueOf(player.grade));
            NetData.Instant.DownloadPicture(player.profile, face);
        }

        protected override void Paint(Canvas canvas)
        {
            const int Sights = 3;
            const float SightsAt = 15f;
            canvas.Plane(look, Area, Colour);
            if (!IsPlayedFor) return;
            for (int i = 0; i < Sights; i++)
            {
                // Each light trails the one before it by one radian and rests at 0.3 while its
                // sine is negative. When 4 * Clock.Game is 1.57, the three stand at 1, 0.68 and
                // 0.3.
                float light = 0.3f + 0.7f * MathF.Max(0f, MathF.Sin(4f * Clock.Game - i));
                canvas.Sprite(
                    "sight", Rect.Centred(new Vector2(18f * (i - 1), SightsAt), 13f, 13f), Palette.Chalk.Faded(light * Colour.Alpha));
            }
        }
    }
}
