/*
 * One row in the list of clubs, with rank, emblem, name, members, points and a button to join. The
 * list creates a row with its two callbacks and calls Show whenever the row has to present a club.
 * Show keeps that club in a field, from which both callbacks take their argument, so a row can be
 * reused for another club.
 */
namespace Felthaven.Game.Clubs.Finding;

/// <summary>A club that the player could join.</summary>
sealed class FoundClubRow : ListRow
{
    public const int RowWidth = 792, RowHeight = 68;
    /// <summary>
    /// The distance from one row to the next: 68 for the row and 8 for the gap.
    /// </summary>
    public const float Step = 76f;

    const float Upper = 22f, Lower = 46f;

    static readonly Sheet sheet = new(RowWidth, RowHeight);
    static readonly PlaneStyle plain = Planes.Row with { Radius = Corner.Medium }, chosen = Planes.Chalk with { Radius = Corner.Medium };

    readonly Label rank = new("", TextStyles.Number) { At = sheet.Place(44, 33) };
    readonly Sprite emblem = new("", 48, 48) { At = sheet.Place(100, 33) };
    readonly Label name = Text(TextStyles.Rank, 138, Upper, 234), level = Text(TextStyles.Caption, 170, Lower, 200);
    readonly Sprite flag = new("", 24, 16) { At = sheet.Place(150, Lower) };
    readonly Label members = Text(TextStyles.Value, 380, Upper, 150), joining = Text(TextStyles.Caption, 380, Lower, 150);
    readonly Label points = Text(TextStyles.Number, 640, Upper, 110, Pivot.Right),
        caption = Text(TextStyles.Caption, 640, Lower, 110, Pivot.Right);
    readonly MenuButton join = new(Say.Join, size: ButtonSize.Small) { Name = "Join", Width = 108, At = sheet.Place(722, 32) };

    ClubData club = new();

    public FoundClubRow()
    {
        Size = (RowWidth, RowHeight);
        (PlainPlane, ChosenPlane) = (plain, chosen);
        Strong = [rank, name, members, points];
        Quiet = [level, joining, caption];
        caption.Key = Say.PointsOfClub;
        // The field is read at the time of the press, so the callback gets the club shown last,
        // not the one from creation.
        Clicked = () => Chosen?.Invoke(club);
        join.Clicked = () => Joining?.Invoke(club);
        Children = [rank, emblem, name, level, flag, members, joining, points, caption, join];
    }

    public Action<ClubData>? Chosen { get; init; }

    public Action<ClubData>? Joining { get; init; }

    public void Show(ClubData shown, bool isChosen)
    {
        club = shown;
        Name = $"Club {shown.Name}";
        rank.Text = $"{shown.TotalRank}";
        emblem.Picture = shown.EmblemSprite;
        name.Text = shown.Name;
        level.Text = Say.LevelOfFoundClub(shown.Level);
        flag.Picture = shown.FlagSprite;
        members.Text = shown.MemberText;
        joining.Text = shown.JoinText;
        points.Text = AmountText.ConvertNumberText(shown.TotalScore);
        IsChosen = isChosen;
        join.Kind = isChosen ? ButtonKind.Primary : ButtonKind.Secondary;
    }

    /// <summary>
    /// The pivot decides which edge lies at right: members start at 380 and reach 530, while points
    /// end at 640 and also begin at 530. Longer text shrinks to stay within its width.
    /// </summary>
    static Label Text(TextStyle style, float right, float down, int width, Pivot pivot = Pivot.Left) =>
        new("", style) { Pivot = pivot, At = sheet.Place(right, down), Sizing = TextSizing.Shrink, Size = (width, 24) };
}
