namespace Felthaven.Core.Data.Records;

/// <summary>Name of the table that holds these records, exactly as its file is called.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>For the number of a text, 0 for none. If the field is a string, it holds the number's digits.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextAttribute : Attribute;

/// <summary>For a string that holds the key of a text. An empty string means no text.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>Names a row of another table by its index, or a group of rows by one of their fields; 0 and below for none.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RowAttribute(Type record, string key = nameof(BS_BASE_DATA.index)) : Attribute
{
    public Type Record => record;
    public string Field => key;
}

/// <summary>For a number that a method of the record converts on reading.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ThroughAttribute(string method) : Attribute
{
    public string Method => method;
}

/// <summary>For a bool that any stored number but 0 makes true. Without this attribute only 1 does.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AnyNonZeroAttribute : Attribute;

/// <summary>For neighbouring arrays that are stored in turns: the first element of each, then the second of each.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class InterleavedAttribute : Attribute;

/// <summary>For the name of a sprite. In the pattern, {0} stands for the field's value.</summary>
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public sealed class PictureAttribute(string pattern = "{0}") : Attribute
{
    public string Pattern => pattern;
}

/// <summary>For a number or text that holds a value of this enumeration.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NumberOfAttribute(Type names) : Attribute
{
    public Type Names => names;
}

/// <summary>
/// For the number of a thing, such as a cue. Another column holds the kind of thing, and so decides in which table it is.
/// </summary>
/// <param name="kind">Name of the other column.</param>
/// <param name="kinds">How the other column numbers the kinds.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ThingAttribute(string kind, ThingKinds kinds) : Attribute
{
    public string Kind => kind;
    public ThingKinds Kinds => kinds;
}

/// <summary>For the name of a source file. In the pattern, {0} stands for the field's value.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SourceFileAttribute(string pattern) : Attribute
{
    public string Pattern => pattern;
}
