/*
 * Checks the countdown and the picture of a box in the draw shop. The card is put on the stage
 * below a root with a camera, because its countdown and requests go on only as frames run. Time
 * comes from a replaced server clock and pictures from a WebFolder, so the tests decide when the
 * end comes and when a download succeeds.
 */
using Felthaven.Game.Tests.Ui.Pictures;

namespace Felthaven.Game.Tests.Shop;

public sealed class DrawCardTests : GameTest
{
    [Theory]
    [InlineData(125, 7, 3, "125:07:03")]
    [InlineData(1, 0, 0, "01:00:00")]
    [InlineData(0, 59, 59, "59:59")]
    [InlineData(0, 0, 45, "45")]
    [InlineData(0, 0, 0, "")]
    public void A_countdown_begins_with_its_first_part_that_isnt_zero(int hours, int minutes, int seconds, string text) =>
        Assert.Equal(text, DrawCard.CountdownOf(new TimeSpan(hours, minutes, seconds)));

    [Fact]
    public void A_sold_out_box_counts_down_and_reports_the_end_once()
    {
        int ended = 0;
        DateTime now = new(2030, 1, 1);
        // Replaced before ServerTime.In is called, so that the period of two seconds is counted
        // from this clock and passes only when now is moved.
        ServerTime.Clock = () => now;
        ShopProductsData product = new() { data = new BS_SHOPTABLE(), remainPeriodTime = ServerTime.In(2) };
        DrawCard card = new(product) { Ended = () => ended++ };
        InterfaceRoot root = InterfaceRoot.WithCamera("Draws");
        root.Children = [new Panel { Children = [card] }];
        Stage.Add(root);
        card.Refresh();
        Run(0.1);
        Assert.Equal(0, ended);
        now = now.AddSeconds(2);
        Run(0.1);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void The_picture_of_a_box_is_requested_again_until_the_server_sends_it()
    {
        using WebFolder web = new();
        DrawCard card = new(new() { data = new BS_SHOPTABLE() });
        InterfaceRoot root = InterfaceRoot.WithCamera("Draws");
        root.Children = [new Panel { Children = [card] }];
        Stage.Add(root);
        card.Art = web.Link("art.png");
        web.Answer("art.png");
        // Ends after 500 tries if the picture never comes. The short sleep gives the request real
        // time, which running frames alone doesn't.
        for (int tries = 0; tries < 500 && Shown() == null; tries++)
        {
            // The file is missing until the second request, so the card has to ask again after a
            // failure.
            if (web.Asked == 2) web.Files["art.png"] = new Texture(30, 20).ToPng();
            Run(0.05);
            Thread.Sleep(2);
        }

        Assert.Equal((30, 20), (Shown()!.Width, Shown()!.Height));
        // At least two requests prove the repetition; the upper bound shows that the card doesn't
        // ask in every frame.
        Assert.InRange(web.Asked, 2, 4);

        static Picture? Shown() =>
            Stage.FindAll<Picture>().FirstOrDefault(static picture => picture.ActiveAndEnabled && picture.Texture?.Width == 30);
    }
}
