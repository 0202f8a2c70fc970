/*
 * Checks the engine's dealings with the world around it: archives, links, web requests, the native
 * host and the system's language. Where possible the other side is played by the test: it packs
 * its own archives, collects links in a list instead of opening them, and runs a small web server
 * on the local machine. Refusals show as exceptions for archives and packed data, but as plain
 * results for links and web requests.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Felthaven.Engine.Services.Archives;
using Felthaven.Engine.Services.Host;
using Felthaven.Engine.Services.Web;

namespace Felthaven.Engine.Tests.Services;

/// <summary>Exchange with other programs: archives, links, web servers, the native host.</summary>
public sealed class OutsideTests : StageTest
{
    /// <summary>
    /// The last case leads to a neighbour whose name begins like the target's, so comparing only
    /// the beginning of the paths would let it through.
    /// </summary>
    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("/tmp/outside.txt")]
    [InlineData("good/../../outside.txt")]
    [InlineData("../unpacked2/outside.txt")]
    public void An_archive_that_leads_outside_is_refused_whole(string bad)
    {
        using TestFolder folder = new();
        string archive = folder.At("patch.zip");
        string target = folder.At("unpacked");
        Zip(archive, "Table/a.txt", "b.txt");
        Archive.Unpack(archive, target);
        Assert.Equal("Table/a.txt", File.ReadAllText(Path.Combine(target, "Table", "a.txt")));

        // Removes what the good archive has left, so that anything found at the end comes from the
        // refused one.
        Directory.Delete(target, recursive: true);
        File.Delete(archive);
        // The good entry comes first, so an unpacker that checks each entry only when it reaches
        // it would already have written a file.
        Zip(archive, "fine.txt", bad);
        Assert.Throws<InvalidDataException>(() => Archive.Unpack(archive, target));
        // Not even the target folder may have been made.
        Assert.Equal([archive], Directory.GetFileSystemEntries(folder.Path));
    }

    [Fact]
    public void BZip2_unpacks_what_it_has_packed()
    {
        byte[] plain = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("{\"match\":1}", 500)));
        byte[] packed = BZip2.Pack(plain);
        // The usual beginning of bzip2 data; the 9 stands for blocks of 900,000 bytes.
        Assert.Equal("BZh9", Encoding.ASCII.GetString(packed, 0, 4));
        Assert.True(packed.Length < plain.Length / 10);
        Assert.Equal(plain, BZip2.Unpack(packed, plain.Length));
        // The length must match exactly: one byte more than the 5500 that are there is refused, as
        // is data whose end is cut off.
        Assert.Throws<InvalidDataException>(() => BZip2.Unpack(packed, plain.Length + 1));
        Assert.Throws<InvalidDataException>(() => BZip2.Unpack(packed[..^20], plain.Length));
    }

    [Theory]
    [InlineData("https://example.com/a b?x=\"1\"&y=2", "https://example.com/a%20b?x=%221%22&y=2")]
    [InlineData("mailto:help@example.com", "mailto:help@example.com")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("/usr/bin/true", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("--help", null)]
    [InlineData("", null)]
    public void Only_web_and_mail_links_open_with_spaces_and_quotes_escaped(string link, string? opened)
    {
        List<string> seen = [];
        // The list's Add takes the place of the system's opener, so no program is started.
        Assert.Equal(opened != null, new LinkOpener(seen.Add).Open(link));
        Assert.Equal(opened == null ? [] : [opened], seen);
    }

    [Fact]
    public async Task Web_answers_tell_status_headers_and_failures_without_throwing()
    {
        using HttpListener server = new();
        using TcpListener free = new(IPAddress.Loopback, 0);
        // Port 0 lets the system choose a free one. The listener only finds it out and has to let
        // go of it before the server can take it.
        free.Start();
        string address = $"http://{free.LocalEndpoint}/";
        free.Stop();
        server.Prefixes.Add(address);
        server.Start();
        // As if one were named in the environment: the game must not ask it.
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9");
        // Answers exactly two requests, the Get and the Post below. It sends back the body and the
        // token it has received, so the answer shows what the client really sent.
        Task serving = Task.Run(async () =>
        {
            for (int i = 0; i < 2; i++)
            {
                HttpListenerContext call = await server.GetContextAsync();
                string body = await new StreamReader(call.Request.InputStream).ReadToEndAsync();
                call.Response.StatusCode = call.Request.HttpMethod == "GET" ? 404 : 200;
                call.Response.Headers["Location"] = call.Request.Headers["X-Token"];
                call.Response.Close(Encoding.UTF8.GetBytes(body), false);
            }
        });
        WebAnswer missing = await Stage.Web.Get(address);
        Assert.Equal((404, false), (missing.Status, missing.Good));
        WebAnswer posted = await Stage.Web.Post(
            address, new WebForm().Add("name", "ä&b"), new Dictionary<string, string> { ["X-Token"] = "abc" });
        // The form is escaped as UTF-8, where ä takes two bytes, and the header is found although
        // it was set with a capital letter.
        Assert.Equal(("name=%C3%A4%26b", "abc", true), (posted.Text, posted.Headers["location"], posted.Good));
        // Brings up any failure inside the server, which would otherwise go unnoticed.
        await serving;
        server.Stop();

        // Nobody listens any more: the answer has status 0, and nothing is thrown.
        Assert.Equal(0, (await Stage.Web.Get(address)).Status);
        Assert.False((await Stage.Web.Get("file:///etc/hostname")).Good);
    }

    [Fact]
    public void The_host_answers_on_a_later_frame()
    {
        Listener listener = new() { Name = "Bridge" };
        Stage.Add(listener);
        // The receiver is found by its name, so this has to equal the listener's Name.
        Stage.Host = new DesktopHost { Receiver = "Bridge" };
        Stage.Host.Call("CheckPermission");
        Stage.Host.Call("PurchaseItem", 1, "cue");
        Assert.False(Stage.Host.Can("PurchaseItem"));
        // Nothing may arrive during the call itself; the answers wait for the next frame.
        Assert.Empty(listener.Heard);
        Stage.RunFrame(0.02);
        Assert.Equal(
            [$"ZVRAndroid_NotifyISOCountryCode {Stage.Machine.Country}", "ZVRAndroid_NextProcessByPermission All_Permission_Have"],
            listener.Heard);
    }

    [Theory]
    [InlineData("pt_BR.UTF-8", "pt", "br")]
    [InlineData("es_MX@latin", "es", "mx")]
    [InlineData("C.UTF-8", "en", "xx")]
    public void The_systems_language_also_tells_the_country(string locale, string language, string country)
    {
        if (!OperatingSystem.IsLinux()) return;
        string? before = Environment.GetEnvironmentVariable("LC_ALL");
        Environment.SetEnvironmentVariable("LC_ALL", locale);
        Machine machine = new();
        // Put back before the assertion, so that a failure can't leave the changed variable to
        // other tests. The machine therefore has to read it while it is being created.
        Environment.SetEnvironmentVariable("LC_ALL", before);
        // Encoding and variant are cut off and the country is in small letters. "C" names neither,
        // which gives "en" and "xx".
        Assert.Equal((language, country), (machine.Language, machine.Country));
    }

    static void Zip(string path, params string[] entries)
    {
        using ZipArchive zip = ZipFile.Open(path, ZipArchiveMode.Create);
        // Names go in unchanged, even those that lead outside. The writer is closed at the end of
        // each round, as a new archive allows only one open entry at a time.
        foreach (string entry in entries)
        {
            using StreamWriter writer = new(zip.CreateEntry(entry).Open());
            writer.Write(entry);
        }
    }

    sealed class Listener : Component
    {
        public List<string> Heard { get; } = [];

        protected override bool OnMessage(string message, object? argument)
        {
            // A message without an argument would end in a space.
            Heard.Add($"{message} {argument}");
            return true;
        }
    }
}
