namespace Felthaven.Core.Data.Records;

/// <summary>Name of the table that holds these records, exactly as its file is called.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Number of a text, 0 for none. A string holds its digits, ready to be looked up.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextAttribute : Attribute;

/// <summary>Key of a text, stored as text; empty for none.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>Names a row of another table by its index, or a group of rows by one of their fields; 0 and below for none.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RowAttribute(Type record, string key = nameof(BS_BASE_DATA.index)) : Attribute
{
    public Type Record => record;
    public string Field => key;
}

/// <summary>The stored number passes through this method of the record when it is read.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ThroughAttribute(string method) : Attribute
{
    public string Method => method;
}

/// <summary>A switch that any number but 0 turns on; all others need exactly 1.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AnyNonZeroAttribute : Attribute;

/// <summary>Neighbouring arrays stored entry by entry: the first of each, then the second of each.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class InterleavedAttribute : Attribute;

/// <summary>Names a sprite; {0} in the pattern is the field itself.</summary>
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public sealed class PictureAttribute(string pattern = "{0}") : Attribute
{
    public string Pattern => pattern;
}

/// <summary>Holds numbers of this enumeration, though the field is a plain number or text.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NumberOfAttribute(Type names) : Attribute
{
    public Type Names => names;
}

/// <summary>Names a row of a table that depends on what another column holds beside it.</summary>
/// <param name="kind">The other column.</param>
/// <param name="kinds">How that one counts.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ThingAttribute(string kind, ThingKinds kinds) : Attribute
{
    public string Kind => kind;
    public ThingKinds Kinds => kinds;
}

/// <summary>Names a file among the sources; {0} in the pattern is the field itself.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SourceFileAttribute(string pattern) : Attribute
{
    public string Pattern => pattern;
}
