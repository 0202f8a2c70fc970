// Dormant until the high-low game can be played.
namespace Felthaven.Core.Data.Records;

/// <summary>Prizes of the high-low game by rounds won.</summary>
[Table("HighLow")]
public partial class BS_HIGHLOWTABLE : BS_BASE_DATA
{
    public int cash_Value { get; init; }
    /// <summary>
    /// The prizes are long because an int such as cash_Value ends at 2,147,483,647. They are
    /// separate stored properties that are read in the order declared here, so sorting them by
    /// name, with win_Prize_Gold10 before win_Prize_Gold2, would put amounts under the wrong number
    /// of wins.
    /// </summary>
    public long win_Prize_Gold1 { get; init; }
    public long win_Prize_Gold2 { get; init; }
    public long win_Prize_Gold3 { get; init; }
    public long win_Prize_Gold4 { get; init; }
    public long win_Prize_Gold5 { get; init; }
    public long win_Prize_Gold6 { get; init; }
    public long win_Prize_Gold7 { get; init; }
    public long win_Prize_Gold8 { get; init; }
    public long win_Prize_Gold9 { get; init; }
    public long win_Prize_Gold10 { get; init; }
    public long win_Prize_Gold11 { get; init; }
    public long win_Prize_Gold12 { get; init; }
    public long win_Prize_Gold13 { get; init; }
    public long win_Prize_Gold14 { get; init; }
    public long win_Prize_Gold15 { get; init; }
    public long win_Prize_Gold16 { get; init; }
}
