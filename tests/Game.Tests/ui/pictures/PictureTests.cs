/*
 * Tests how NetData loads pictures over HTTP onto cards, against a WebFolder that holds each
 * answer back until the test names its file. A test puts bytes into Files, requests a link,
 * releases the answer with Answer, and runs frames until the card's Texture has changed. Pictures
 * are told apart by their width, such as 10, 20 or 3 for the default one.
 */
namespace Felthaven.Game.Tests.Ui.Pictures;

/// <summary>Players' pictures load from the web while lists scroll.</summary>
public sealed class PictureTests : GameTest, IDisposable
{
    readonly WebFolder web;

    public PictureTests() => web = new();

    /// <summary>
    /// The class lists IDisposable again, so a call through the interface arrives here. The
    /// unqualified Dispose is the inherited one, and runs after the web server has closed.
    /// </summary>
    void IDisposable.Dispose()
    {
        web.Dispose();
        Dispose();
    }

    [Fact]
    public void A_card_shows_the_picture_requested_last_and_broken_links_show_the_default_picture()
    {
        NetData state = NetData.Instant;
        state.defaultProfile = new Texture(3, 3);
        web.Files["slow.png"] = Png(10);
        web.Files["quick.png"] = Png(20);
        Picture card = new();
        Stage.Add(card);
        state.DownloadPicture(web.Link("slow.png"), card);
        state.DownloadPicture(web.Link("quick.png"), card);
        // The later request is answered first, so the slow picture arrives when the card no longer
        // wants it.
        web.Answer("quick.png");
        RunUntil(() => card.Texture!.Width == 20);
        web.Answer("slow.png");
        // The picture that came too late is kept for the next card that asks for it.
        Picture other = new();
        Stage.Add(other);
        // Nothing on the first card tells when the late picture has come, so the request is
        // repeated each frame until the other card has it.
        RunUntil(() =>
        {
            state.DownloadPicture(web.Link("slow.png"), other);
            return other.Texture!.Width == 10;
        });
        Assert.Equal(20, card.Texture!.Width);

        web.Files["elsewhere.png"] = Png(20);
        // WebFolder looks only at the file name, so it would send elsewhere.png from the tracks
        // folder as well. The card keeps the default picture only if the game refuses that link by
        // its path.
        foreach (string link in new[]
        {
            "", web.Link("quick.GIF"), "file:///etc/hostname", web.Link("missing.png"),
            web.Link("elsewhere.png").Replace("pictures", "tracks", StringComparison.Ordinal),
        })
        {
            state.DownloadPicture(link, card);
            web.Answer("missing.png");
            web.Answer("elsewhere.png");
            Run(0.1);
            Assert.Same(state.defaultProfile, card.Texture);
        }
    }

    [Fact]
    public void A_server_has_its_own_pictures_even_where_another_one_had_the_same_links()
    {
        foreach (int width in new[] { 10, 20 })
        {
            web.Files["face.png"] = Png(width);
            Picture card = new();
            Stage.Add(card);
            NetData.Instant.DownloadPicture(web.Link("face.png"), card);
            web.Answer("face.png");
            // A picture kept from the first round would end this wait too, and the next line would
            // then report 10 instead of 20.
            RunUntil(() => card.Texture is { Width: > 3 });
            Assert.Equal(width, card.Texture!.Width);
            NetData.Instant.ForgetServer();
        }
    }

    [Fact]
    public void Cards_show_the_default_picture_instead_of_huge_pictures()
    {
        NetData.Instant.defaultProfile = new Texture(3, 3);
        web.Files["wide.png"] = Png(5000);
        // The picture is only 30 wide, but 17 MB of zeros after it make the file heavy; the other
        // one is small in bytes and 5000 wide.
        web.Files["heavy.png"] = [.. Png(30), .. new byte[17 << 20]];
        Picture[] cards = [.. web.Files.Keys.Select(file =>
        {
            Picture card = new();
            Stage.Add(card);
            NetData.Instant.DownloadPicture(web.Link(file), card);
            web.Answer(file);
            return card;
        })];
        // A refused picture gives no sign, so the test waits a fixed time: one game second and at
        // least half a real one.
        for (int i = 0; i < 50; i++)
        {
            Run(0.02);
            Thread.Sleep(10);
        }

        Assert.All(cards, static card => Assert.Same(NetData.Instant.defaultProfile, card.Texture));
    }

    [Fact]
    public void Banners_stay_on_the_disk_and_a_damaged_one_comes_anew()
    {
        // The name must be the same in each run of the program, or pictures stored earlier
        // wouldn't be found again.
        Assert.Equal("1099313834", PictureStore.FileNameOf("abc"));
        string link = web.Link("banner.png"), file = Path.Combine(Stage.Folders.Data, PictureStore.FileNameOf(link));
        web.Files["banner.png"] = Png(30);
        web.Answer("banner.png");
        // The first run finds this text under the picture's name and has to replace it; the second
        // run finds the good file.
        File.WriteAllText(file, "not a picture");
        List<int> finished = [];
        for (int run = 0; run < 2; run++)
        {
            Textures banner = new(), twin = new();
            // Attached in each run because Restart drops listeners. If the old one stayed, 7 and 8
            // would be noted twice in the second run.
            NetData.FinishedDownload += finished.Add;
            NetData.Instant.DownloadPictureLocalCache(link, banner, 7);
            NetData.Instant.DownloadPictureLocalCache(link, twin, 8);
            Assert.Same(UIDefine.WhiteTexture, banner.Texture);
            RunUntil(() => banner.Texture!.Width == 30 && twin.Texture!.Width == 30);
            Restart();
        }

        Assert.Equal([7, 8, 7, 8], finished);
        // Four requests in two runs cost one download: the twin shares the first, and the second
        // run reads the disk.
        Assert.Equal(1, web.Asked);
        Assert.Equal(Png(30), File.ReadAllBytes(file));
    }

    static byte[] Png(int width) => new Texture(width, 1).ToPng();

    /// <summary>Also waits in real time, because pictures load on other threads.</summary>
    static void RunUntil(Func<bool> isSo)
    {
        // Gives up after 500 tries, which is 10 game seconds and at least one real second. The
        // condition is evaluated once more in the assertion.
        for (int tries = 0; tries < 500 && !isSo(); tries++)
        {
            Run(0.02);
            Thread.Sleep(2);
        }

        Assert.True(isSo());
    }
}
