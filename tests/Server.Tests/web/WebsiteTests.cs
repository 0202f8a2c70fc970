/*
 * Tests the server's website with real HTTP requests to this machine: the data patch and its
 * checksum, the pictures, and the welcome paths by which a client finds the server of its folder
 * and build. The constructor lets the server listen and keeps the address that the requests start
 * with. The website gets the archive from the test folder and Draw, which the tests can hold back
 * through mayDraw. Idle time passes by PassSeconds, so the tests about ending needn't wait for it.
 */
using System.Net;
using System.Text.Json;
using Felthaven.Core.Data;
using Felthaven.Server.Web;

namespace Felthaven.Server.Tests.Web;

public sealed class WebsiteTests : ServerTest
{
    static readonly byte[] built = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "patch", "gamedata.zip"));

    readonly HttpClient browser = new();
    readonly string address;
    /// <summary>
    /// Open from the start, so pictures are drawn at once unless a test calls Reset.
    /// </summary>
    readonly ManualResetEventSlim mayDraw = new(true);
    Website? website;
    int drawings;

    /// <summary>
    /// Port 0 lets the system choose a free port, and Listen returns the one chosen, so tests that
    /// run side by side don't compete for it.
    /// </summary>
    public WebsiteTests() => address = $"http://127.0.0.1:{Server.Listen(0)}";

    /// <summary>
    /// Made on first use, because a field initializer can't refer to the instance method Draw. The
    /// fields it needs are set before the base constructor runs, so it may be read from there too.
    /// </summary>
    protected override Website Website => website ??= new(built, Draw);

    [Fact]
    public async Task The_patch_is_what_its_checksum_says()
    {
        (uint sum, byte[] archive) = await Load();
        Assert.Equal(sum, DataPatch.Checksum(archive));
        Assert.Contains(DataPatch.Read(archive), file => file.Name == "CueTable");

        // A changed patch must come with a new checksum, or a game that compares them would keep
        // its old data.
        Server.RunCommand("patch change");
        Assert.NotEqual(sum, (await Load()).Sum);
        Server.RunCommand("patch wrong");
        (sum, archive) = await Load();
        Assert.NotEqual(sum, DataPatch.Checksum(archive));
        // A download that breaks off has to surface as an error, not as a shorter archive.
        Server.RunCommand("patch cut");
        await Assert.ThrowsAsync<HttpRequestException>(Load);
        Server.RunCommand("patch fine");
        // Only one failure is ordered: the first Load throws, and the next goes through without
        // another command.
        Server.RunCommand("patch fail 1");
        await Assert.ThrowsAsync<HttpRequestException>(Load);
        await Load();

        // Takes the link from the info, as a game would, so a failure of either request ends up in
        // the caller.
        async Task<(uint Sum, byte[] Archive)> Load()
        {
            JsonElement info = JsonDocument.Parse(
                await browser.GetStringAsync($"{address}/billiard/gameinfo/fileInfo.1.19.php")).RootElement;
            string link = $"{info.GetProperty("server")}/{info.GetProperty("filename")}";
            return (info.GetProperty("crc").GetUInt32(), await browser.GetByteArrayAsync(link));
        }
    }

    /// <summary>A friend may come through a tunnel, or over another of this machine's addresses.</summary>
    [Fact]
    public async Task Data_and_pictures_are_where_the_game_has_found_the_server()
    {
        // Nobody has to listen here. The requests go to the real address and merely name this one
        // in their Host header.
        const string Other = "127.0.0.2:5000";
        using HttpRequestMessage request = new(HttpMethod.Get, $"{address}/billiard/gameinfo/fileInfo.1.19.php")
        {
            Headers = { Host = Other },
        };
        JsonElement info = JsonDocument.Parse(await (await browser.SendAsync(request)).Content.ReadAsStringAsync()).RootElement;
        Assert.Equal($"http://{Other}/billiard", info.GetProperty("server").GetString());
        using HttpRequestMessage second = new(HttpMethod.Get, $"{address}/billiard/{info.GetProperty("filename")}")
        {
            Headers = { Host = Other },
        };
        // Packing takes long, so no stranger may cause it by naming other addresses.
        Assert.Equal(built, await (await browser.SendAsync(second)).Content.ReadAsByteArrayAsync());
        Assert.Equal(info.GetProperty("crc").GetUInt32(), DataPatch.Checksum(built));

        using MessageConnection game = new(new(Settings.Scramble), static _ => true);
        List<Message> heard = [];
        game.Received += heard.Add;
        game.Connect("127.0.0.1", new Uri(address).Port);
        Until(() => game.IsConnected);
        game.Send(new rq_handshake());
        // Any answer to the handshake will do. It shows that the server knows this connection
        // before SendToAll is called.
        Until(() => heard.Count > 0);
        Server.Do(context => context.SendToAll(new rs_user_info { profile = context.PictureLink("face.jpg") }));
        Until(() => heard.OfType<rs_user_info>().Any());
        // The link follows the address that this game connected to, and not the Host named by the
        // earlier web requests.
        Assert.Equal($"{address}/pictures/face.jpg", heard.OfType<rs_user_info>().Single().profile);

        // Checks first and sleeps only if it must, so a condition that already holds costs no
        // time. Polling between the tries lets the messages come in.
        void Until(Func<bool> isSo)
        {
            // Half a minute, for busy machines.
            for (int tries = 0; tries < 3000 && !isSo(); tries++)
            {
                Thread.Sleep(10);
                game.Poll();
            }

            Assert.True(isSo());
        }
    }

    [Fact]
    public async Task A_request_for_a_page_keeps_the_server_from_ending()
    {
        PassSeconds(14);
        Assert.Equal(14, Server.IdleTime.TotalSeconds);
        await browser.GetStringAsync($"{address}/billiard/gameinfo/fileInfo.1.19.php");
        Assert.Equal(0, Server.IdleTime.TotalSeconds);
    }

    [Fact]
    public async Task A_server_makes_way_for_another_build_once_nobody_plays_on_it_or_is_about_to()
    {
        // Keeps what stands before the first dash and replaces the rest: "abc-5-7" would become
        // "abc-1-1". That names the same folder with a different build.
        string welcome = Website.Welcome(Path.GetDirectoryName(Database)!), anotherBuild = welcome[..welcome.IndexOf('-')] + "-1-1";
        TestGame anna = SignIn("Anna");
        Assert.Equal(HttpStatusCode.OK, await Ask(anotherBuild));
        anna.Disconnect();
        Assert.Equal(HttpStatusCode.OK, await Ask(welcome));
        // Gone doesn't mean that the server has ended: TryEnd still refuses right after the
        // welcome, and agrees only after the five seconds below.
        Assert.Equal(HttpStatusCode.Gone, await Ask(anotherBuild));
        Assert.False(Server.TryEnd());
        anna = SignInAgain(anna);
        // Anna's return takes the earlier Gone back, since somebody plays again.
        Assert.Equal(HttpStatusCode.OK, await Ask(anotherBuild));
        anna.Disconnect();
        PassSeconds(5);
        Assert.Equal(HttpStatusCode.Gone, await Ask(anotherBuild));
        Assert.True(Server.TryEnd());
    }

    [Fact]
    public async Task A_server_that_is_about_to_end_invites_nobody()
    {
        string welcome = Website.Welcome(Path.GetDirectoryName(Database)!);
        PassSeconds(14);
        Assert.Equal(HttpStatusCode.OK, await Ask(welcome));
        // The welcome starts the count anew. 28 seconds after the start, but only 14 after the
        // welcome, the server stays; 2 more make 16, and it may end.
        PassSeconds(14);
        Assert.False(Server.TryEnd());
        PassSeconds(2);
        Assert.True(Server.TryEnd());
        Assert.Equal(HttpStatusCode.Gone, await Ask(welcome));
    }

    [Fact]
    public async Task A_client_finds_the_server_of_its_folder_by_any_path_but_not_that_of_a_copy()
    {
        string folder = Path.GetDirectoryName(Database)!, link = folder + "-link", copy = folder + "-copy";
        Directory.CreateDirectory(copy);
        Assert.Equal(HttpStatusCode.NotFound, await Ask(Website.Welcome(copy)));
        // Elsewhere the test stops with the check of the copy, as creating symbolic links can need
        // special rights.
        if (!OperatingSystem.IsLinux()) return;
        Directory.CreateSymbolicLink(link, folder);
        Assert.Equal(HttpStatusCode.OK, await Ask(Website.Welcome(link)));
    }

    [Fact]
    public async Task Only_existing_pictures_are_served()
    {
        Assert.Equal([1, 2, 3], await browser.GetByteArrayAsync($"{address}/pictures/face.jpg"));
        // Draw knows "face", so it is the ending alone that refuses face.GIF. The last path, an
        // empty one, asks for the root.
        foreach (string path in new[] { "pictures/other.jpg", "pictures/face.GIF", "pictures/%2e%2e/accounts.db", "accounts.db", "" })
            Assert.Equal(HttpStatusCode.NotFound, (await browser.GetAsync($"{address}/{path}")).StatusCode);
    }

    [Fact]
    public async Task Each_picture_is_drawn_once_and_the_data_does_not_wait_for_it()
    {
        // Closed before the first request, so that all five pictures are still waiting when the
        // data is asked for. The time limit below turns a blocked server into a failure instead of
        // a test that hangs.
        mayDraw.Reset();
        Task<byte[]>[] pictures = [.. Enumerable.Range(0, 5).Select(_ => browser.GetByteArrayAsync($"{address}/pictures/face.jpg"))];
        await browser.GetStringAsync($"{address}/billiard/gameinfo/fileInfo.1.19.php").WaitAsync(TimeSpan.FromSeconds(30));
        mayDraw.Set();
        foreach (byte[] picture in await Task.WhenAll(pictures)) Assert.Equal([1, 2, 3], picture);
        Assert.Equal(1, drawings);
    }

    /// <summary>
    /// Gets the name without its ending. Null means that there is no such picture, which the
    /// website answers with NotFound.
    /// </summary>
    byte[]? Draw(string name)
    {
        mayDraw.Wait();
        drawings++;
        return name == "face" ? [1, 2, 3] : null;
    }

    /// <summary>
    /// GetAsync returns refusals as a status, where GetStringAsync would throw. The path follows
    /// the port directly, so it has to bring its own slash.
    /// </summary>
    async Task<HttpStatusCode> Ask(string path) => (await browser.GetAsync(address + path)).StatusCode;
}
