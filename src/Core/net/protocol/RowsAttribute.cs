namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Marks the lists of a message, or of a line of fields, as the columns of one table: items with the same index belong together. Reading
/// cuts the lists to the shortest, so that every row is complete.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class RowsAttribute : Attribute;
