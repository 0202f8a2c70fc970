using System.Text;
using Felthaven.Core.Data;

namespace Felthaven.Core.Tests.Data;

public class TextsTests
{
    [Fact]
    public void Texts_are_found_by_key_and_filled()
    {
        TextBook texts = new(new("English", Encoding.UTF8.GetBytes("10000001\t wins {0}\\n\r\n10000002\t{0:00} of {1}\n")));
        Assert.Equal(" wins {0}\n", texts.Get(" 10000001 "));
        Assert.Equal("10000009", texts.Get(10000009));
        Assert.Equal("no key", texts.Get("no key"));
        Assert.Equal("05 of 7", texts.Format("10000002", 5, 7));
        // Placeholders without an argument stay: an odd text is better than a menu that fails to open.
        Assert.Equal("{0:00} of {1}", texts.Format("10000002"));
    }
}
