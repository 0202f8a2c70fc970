// Dormant until tables come as XML; today's source tables are separated by tabs.
using System.Xml;
using System.Xml.Linq;

namespace Felthaven.Game.Dormant;

/// <summary>Reads the fields of a row. Each method returns whether it has set the value; an empty number is 0.</summary>
public sealed class XmlElementReader(XElement element)
{
    public bool ReadString(string name, ref string value) => Read(name, text => text, "", ref value);

    public bool GetInt32(string name, ref int value) => Read(name, XmlConvert.ToInt32, 0, ref value);

    public bool GetUInt32(string name, ref uint value) => Read(name, XmlConvert.ToUInt32, 0u, ref value);

    public bool GetFloat(string name, ref float value) => Read(name, text => (float)XmlConvert.ToDouble(text), 0, ref value);

    /// <summary>Looks for "true" or "false" anywhere in the text, in upper or lower case.</summary>
    public bool GetBool(string name, ref bool value)
    {
        var text = (string?)element.Attribute(name) ?? "";
        var isTrue = text.Contains("true", StringComparison.OrdinalIgnoreCase);
        if (!isTrue && !text.Contains("false", StringComparison.OrdinalIgnoreCase))
            return false;
        value = isTrue;
        return true;
    }

    bool Read<T>(string name, Func<string, T> convert, T empty, ref T value)
    {
        if ((string?)element.Attribute(name) is not { } text)
            return false;
        value = text == "" ? empty : convert(text);
        return true;
    }
}
