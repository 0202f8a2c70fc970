/*
 * Shows one entry of the club's history in a row of the same size as a member's; Show can refill
 * it with another entry.
 */
namespace Felthaven.Game.Clubs;

/// <summary>Something that has happened in the club, and when.</summary>
sealed class ClubHistoryRow : Slab
{
    /// <summary>
    /// Measured from the row's middle: 24 from the left edge gives 24 - 396 = -372.
    /// </summary>
    readonly Label date = new("", TextStyles.Detail) { Pivot = Pivot.Left, At = new(24f - ClubMemberRow.RowWidth / 2f, 0f) };
    readonly Label message = new("", TextStyles.Name)
    {
        Pivot = Pivot.Left,
        At = new(200f - ClubMemberRow.RowWidth / 2f, 0f),
        Sizing = TextSizing.Shrink,
        Size = (568, 26),
    };

    public ClubHistoryRow() : base(Planes.Row, ClubMemberRow.RowWidth, ClubMemberRow.RowHeight)
    {
        With = [new HitArea(), new DragHelper()];
        Children = [date, message];
    }

    public void Show(ClubHistoryData entry)
    {
        date.Text = Timestamp.ToDate(entry.Date).ToString("d", UIDefine.CultureInfo);
        message.Text = entry.Sentence;
    }
}
