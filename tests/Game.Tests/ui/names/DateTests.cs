/*
 * Loads the shipped text table of a language and checks that dates then follow that language's
 * culture.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests.Ui.Names;

public sealed class DateTests : GameTest
{
    [Theory]
    [InlineData("English", "3/5/2027", "March 5, 2027")]
    [InlineData("Portuguese", "05/03/2027", "5 de março de 2027")]
    [InlineData("Spanish", "5/3/2027", "5 de marzo de 2027")]
    public void Dates_are_written_as_the_players_language_does(string language, string small, string full)
    {
        Texts.Load(new(language, File.ReadAllBytes(Path.Combine(UserFolders.Shipped, "Table", $"{language}.txt"))));
        // Day and month differ and have one digit each, so swapped parts and missing or needless
        // zeros show.
        DateTime day = new(2027, 3, 5);
        Assert.Equal((small, full), (day.ToString("d", UIDefine.CultureInfo), day.ToString("D", UIDefine.CultureInfo)));
    }
}
