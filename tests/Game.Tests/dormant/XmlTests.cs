/*
 * Reads small XML texts through XmlParser: Load takes the document, then Next hands out its rows.
 */
using System.Text;

namespace Felthaven.Game.Tests.Dormant;

public class XmlTests
{
    [Fact]
    public void Xml_sheets_are_read_row_by_row_without_loading_other_files()
    {
        var parser = new XmlParser();
        Assert.True(parser.Load(Document("<book><sheet><row n='5' on='TRUE' /><row n='' /></sheet><sheet /></book>")));
        var row = parser.Next()!;
        var (number, isOn) = (1, false);
        Assert.True(row.GetInt32("n", ref number) && row.GetBool("on", ref isOn) && isOn && number == 5);
        Assert.False(row.GetInt32("missing", ref number));
        // An empty attribute counts as present and sets the number to 0, while a missing one
        // returns false.
        Assert.True(parser.Next()!.GetInt32("n", ref number) && number == 0);
        // The empty second sheet adds no row, and asking again after the end keeps giving null.
        Assert.Equal([null, null, null], new[] { parser.Next(), parser.Next(), parser.Next() });
        Assert.False(parser.Load(Document("<!DOCTYPE b [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><b><s><r n='1'>&e;</r></s></b>")));

        static TextAsset Document(string text) => new("sheets", Encoding.UTF8.GetBytes(text));
    }
}
