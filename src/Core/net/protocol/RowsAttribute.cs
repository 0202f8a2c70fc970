namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// The lists of this message, or of this line, are the columns of one table: items with the same index belong together. Reading
/// cuts them to the shortest, so that a row is always whole.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class RowsAttribute : Attribute;
