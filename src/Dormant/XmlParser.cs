// Dormant until tables come as XML; today's source tables are separated by tabs.
using System.Xml;
using System.Xml.Linq;
using Felthaven.Core;

namespace Felthaven.Game.Dormant;

/// <summary>Tables kept as XML: the top element holds sheets, a sheet holds rows, and a row has its fields as attributes.</summary>
public sealed class XmlParser
{
    // A document mustn't load other files or addresses, nor expand without end.
    static readonly XmlReaderSettings safe = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    readonly Queue<Queue<XElement>> sheets = [];

    /// <summary>False when there is no document or it is damaged.</summary>
    public bool Load(TextAsset? document)
    {
        if (document == null)
            return false;
        try
        {
            using var reader = XmlReader.Create(new StringReader(document.Text), safe);
            sheets.Clear();
            foreach (var sheet in XElement.Load(reader).Elements())
                sheets.Enqueue(new(sheet.Elements()));
            return true;
        }
        catch (XmlException problem)
        {
            Log.Error($"{document.Name}: {problem.Message}");
            return false;
        }
    }

    /// <summary>The next row; null once at the end of each sheet, and always after the last one.</summary>
    public XmlElementReader? Next()
    {
        if (!sheets.TryPeek(out var rows))
            return null;
        if (rows.TryDequeue(out var row))
            return new(row);
        sheets.Dequeue();
        return null;
    }
}
