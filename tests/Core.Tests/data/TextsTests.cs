using System.Text;
using Felthaven.Core.Data;
using Felthaven.Core.Dormant;

namespace Felthaven.Core.Tests.Data;

public class TextsTests
{
    [Fact]
    public void Texts_are_found_by_key_and_filled()
    {
        Texts.Load(new("English", Encoding.UTF8.GetBytes("10000001\t wins {0}\\n\r\n10000002\t{0:00} of {1}\n")));
        Assert.Equal(" wins {0}\n", Texts.Get(" 10000001 "));
        Assert.Equal("10000009", Texts.Get(10000009));
        Assert.Equal("no key", Texts.Get("no key"));
        Assert.Equal("05 of 7", Texts.Format("10000002", 5, 7));
        // Placeholders without an argument stay: an odd text is better than a menu that fails to open.
        Assert.Equal("{0:00} of {1}", Texts.Format("10000002"));
    }

    [Fact]
    public void Xml_sheets_are_read_row_by_row_without_loading_other_files()
    {
        var parser = new XmlParser();
        Assert.True(parser.Load(Document("<book><sheet><row n='5' on='TRUE' /><row n='' /></sheet><sheet /></book>")));
        var row = parser.Next()!;
        var (number, isOn) = (1, false);
        Assert.True(row.GetInt32("n", ref number) && row.GetBool("on", ref isOn) && isOn && number == 5);
        Assert.False(row.GetInt32("missing", ref number));
        Assert.True(parser.Next()!.GetInt32("n", ref number) && number == 0);
        Assert.Equal([null, null, null], new[] { parser.Next(), parser.Next(), parser.Next() });
        Assert.False(parser.Load(Document("<!DOCTYPE b [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><b><s><r n='1'>&e;</r></s></b>")));

        static TextAsset Document(string text) => new("sheets", Encoding.UTF8.GetBytes(text));
    }
}
