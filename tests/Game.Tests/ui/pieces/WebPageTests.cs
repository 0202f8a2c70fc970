/*
 * Checks that WebPage turns an HTML resource into the game's marked-up text, and that Load returns
 * false for a missing one.
 */
namespace Felthaven.Game.Tests.Ui.Pieces;

public sealed class WebPageTests : GameTest
{
    [Fact]
    public void A_page_of_the_web_is_read_as_people_see_it()
    {
        AddResource("Rules.html", """
            <!DOCTYPE html>
            <html><head><title>not shown</title></head><body>
            <h1>Rules</h1>
            <p>One ball
            at a time, &amp; <b>no</b> elbows.</p>
            <ul>
            <li>8 last</li>
            <li>1 &lt; 2</li>
            </ul>
            <p>Done.</p>
            </body></html>
            """);
        WebPage page = new();
        Assert.True(page.Load("Rules.html"));
        // Line breaks inside a paragraph become spaces, entities become signs, and the title is
        // left out.
        Assert.Equal("[b]Rules[/b]\nOne ball at a time, & [b]no[/b] elbows.\n\n• 8 last\n• 1 < 2\n\nDone.", page.Text);
        Assert.False(page.Load("Missing.html"));
    }
}
