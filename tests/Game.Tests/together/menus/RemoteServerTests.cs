using Felthaven.Server.Connections;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Anna plays over real sockets on a friend's server, with somebody on the way.</summary>
public sealed class RemoteServerTests : TogetherTest
{
    readonly Client anna;
    readonly int server;
    readonly Tap tap;

    public RemoteServerTests()
    {
        server = Server.Listen(0);
        tap = new(server);
        anna = Enter("Anna");
    }

    /// <summary>Without encryption, the listener could sign in as Anna from then on.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_listener_to_a_sign_in_learns_neither_secret_of_the_account(bool isEncrypted)
    {
        Visit(tap.Port, isEncrypted);
        string[] ids = [Id("public"), Id("private")];
        Assert.All(ids, static id => Assert.Equal(64, id.Length));
        Assert.Equal(isEncrypted ? [] : ids, tap.FindIds().Distinct());
    }

    [Fact]
    public void A_player_has_the_same_account_at_every_address_of_a_server()
    {
        Visit(server);
        long account = anna.Ask(Seat.Account);
        Visit(tap.Port);
        Assert.Equal(account, anna.Ask(Seat.Account));
        // Web addresses write this one as 127.0.0.1.
        Visit(server, address: "127.1");
        Assert.Equal(account, anna.Ask(Seat.Account));

        // A former version has stored the account by the server's address.
        anna.Do(static () =>
        {
            PlayerSetting server = PlayerSetting.Instant;
            foreach (string id in new[] { "public id", "private id" })
            {
                Stage.Secrets.Set($"{id} 127.0.0.1:{server.GetServerPort()}", Stage.Secrets.Get($"{id} {server.ServerName}", ""));
                Stage.Secrets.Delete($"{id} {server.ServerName}");
            }

            Stage.Secrets.Delete($"server at 127.0.0.1:{server.GetServerPort()}");
        });
        Visit(tap.Port);
        Visit(server);
        Assert.Equal(account, anna.Ask(Seat.Account));
    }

    /// <summary>The friend serves the accounts of the own game, where the player has an account already.</summary>
    [Fact]
    public void A_player_goes_on_with_the_own_games_account_when_its_server_serves_others_too()
    {
        Until("she is in the lobby", IsInLobby);
        long account = anna.Ask(Seat.Account);
        Visit(tap.Port, ownKey: ServerKey.NameIn(Folder));
        Assert.Equal(account, anna.Ask(Seat.Account));
    }

    [Fact]
    public void The_own_games_server_may_take_an_address_where_the_player_knows_another_one()
    {
        anna.Do(static port => Stage.Secrets.Set($"server at 127.0.0.1:{port}", "another server's key"), $"{server}");
        Visit(server, isEncrypted: false);
    }

    [Fact]
    public void A_player_whose_server_has_never_answered_reads_its_address()
    {
        tap.Dispose();
        Start(tap.Port);
        Until("she reads it", () => Sees($"127.0.0.1:{tap.Port}", Seat.ReadsWords), seconds: 60);
    }

    [Fact]
    public void A_player_who_declines_a_false_server_goes_on_with_the_true_one()
    {
        Visit(tap.Port);
        long account = anna.Ask(Seat.Account);
        // It mustn't get round the question by signing her in itself.
        List<sbyte> id = [.. new sbyte[32]];
        tap.Unasked.Add(new rs_regist_account { result = 1, publicId = id, privateId = id });
        tap.Unasked.Add(new rs_login { result = 1, userSerial = 5 });
        ReconnectToFalseServer();
        Until("she is asked", () => Sees(Say.ThisIsntTheServerOfLastTime), seconds: 60);
        Assert.Equal(account, anna.Ask(Seat.Account));
        anna.Do(Seat.Press, Say.NoAnswer);
        tap.FalseKey = null;
        Answer(Say.YouAreNotConnected, Say.Ok);
        Until("she plays on", IsInLobby, seconds: 60);
        Assert.Equal(account, anna.Ask(Seat.Account));
    }

    [Fact]
    public void A_player_who_agrees_to_another_server_just_as_the_last_one_is_back_plays_on_there()
    {
        Visit(tap.Port);
        long account = anna.Ask(Seat.Account);
        ReconnectToFalseServer();
        Until("she is asked", () => Sees(Say.ThisIsntTheServerOfLastTime), seconds: 60);
        tap.FalseKey = null;
        anna.Do(Seat.Press, Say.YesAnswer);
        Until("she plays on", IsInLobby, seconds: 60);
        Assert.Equal(account, anna.Ask(Seat.Account));
    }

    /// <summary>She hasn't signed in on the false server, so nothing is asked when the true one is back.</summary>
    [Fact]
    public void A_player_who_has_only_seen_another_servers_title_gets_the_last_servers_texts_back()
    {
        Visit(tap.Port);
        anna.Do(Seat.TakeTime);
        ReconnectToFalseServer();
        Answer(Say.ThisIsntTheServerOfLastTime, Say.YesAnswer);
        Until("she could sign in there", () => Sees(Say.PlayAsGuest), seconds: 60);
        // Stands for the texts of the false server.
        anna.Do(static () => Texts.Load(new TextAsset(Texts.Language, [])));
        tap.FalseKey = null;
        tap.Cut();
        Answer(Say.TheConnectionWasLostPressOK, Say.Ok);
        Until("she reads the true texts", () => Sees("Continue", Seat.ReadsWords), seconds: 60);
    }

    [Fact]
    public void A_false_server_gets_neither_secrets_nor_its_data_into_the_game_before_the_player_agrees()
    {
        Visit(tap.Port);
        long account = anna.Ask(Seat.Account);
        string[] ids = [Id("public"), Id("private")];
        string[] stored = StoredData();

        PutFalseServer();
        Start(tap.Port);
        Until("she is asked", () => Sees(Say.ThisIsntTheServerOfLastTime), seconds: 60);
        Assert.Empty(tap.FindIds());
        Assert.Equal(stored, StoredData());
        anna.Do(Seat.Press, Say.YesAnswer);
        Until("she begins anew", () => Sees(Say.WhoIsPlaying) || IsInLobby(), seconds: 60);
        Assert.NotEqual(account, anna.Ask(Seat.Account));
        Assert.NotEmpty(tap.FindIds());
        Assert.Empty(tap.FindIds().Intersect(ids));
        Assert.Equal(stored.Length + 1, StoredData().Length);
        // Stands for the texts that her menus have from the false server.
        anna.Do(static () => ResourceManager.Instant.BuiltMenus.First().obj.Name = "False words");
        // The false server also changes a parameter that the true one doesn't send.
        anna.Do(static () => PAM.ParseConfigText("MAKERS_PAGE_URL\thttps://false.example"));
        string question = anna.Ask(static () => Texts.Get(Say.ThisIsntTheServerOfLastTime));

        // Now the true server is another one than last time, although she has an account there.
        tap.FalseKey = null;
        tap.Cut();
        Answer(Say.TheConnectionWasLostPressOK, Say.Ok);
        anna.Do(static () => Texts.Load(new TextAsset(Texts.Language, "11110042\tCollect your gift?"u8.ToArray())));
        Until("she is asked in the game's own words", () => Sees(question, Seat.ReadsWords), seconds: 60);
        anna.Do(static () => Seat.Hand.Press("Yes"));
        Until("she is in the lobby", IsInLobby, seconds: 60);
        Assert.Equal(account, anna.Ask(Seat.Account));
        Assert.False(anna.Ask(static () => ResourceManager.Instant.BuiltMenus.Any(static menu => menu.obj.Name == "False words")));
        Assert.Equal("", anna.Ask(static () => PAM.Instant.MakersPageURL));
    }

    [Fact]
    public void A_player_who_goes_on_to_another_server_takes_no_news_or_requests_along()
    {
        Visit(tap.Port);
        Server.RunCommand("announce Welcome");
        Until("she reads it", () => Sees("Welcome", Seat.ReadsWords));
        Server.RunCommand("withhold all rs_share_shot_recommand");
        // Nothing on the screen waits for this answer, so the request would be sent again after the next login.
        anna.Do(static () => new ServerCall<rs_share_shot_recommand>("").On_rq_share_shot_recommand(1));
        ReconnectToFalseServer();
        Answer(Say.ThisIsntTheServerOfLastTime, Say.YesAnswer);
        Until("the game begins anew", () => Now(static () => Seat.Scene() == "SplashScene"));
        Assert.Equal(0, anna.Ask(static () => NetworkSession.Instant.OpenCalls.Count));
        Assert.Empty(anna.Ask(static () => string.Join(' ', NetData.Instant.queuedGlobalAnnounceDataTexts)));
    }

    [Fact]
    public void A_player_who_goes_on_to_another_server_while_the_game_starts_gets_its_texts_and_tables()
    {
        Start(tap.Port);
        // The first server has sent its data, but not yet which versions it accepts.
        Until("the data is there", () => Now(static () =>
        {
            NetData.Instant.versionState = 0;
            return NetData.Instant.localCrcPatchValue != 0;
        }), seconds: 60);
        anna.Do(static () => PlayerSetting.Instant.KeepServer());
        ReconnectToFalseServer();
        Answer(Say.ThisIsntTheServerOfLastTime, Say.YesAnswer);
        Until("she can sign in", () => Now(static () => Seat.Scene() == "TitleScene"), seconds: 60);
        Assert.Equal(2, StoredData().Length);
        Assert.True(anna.Ask(static () => TableUtil.Rooms.GameTable8Ball.All(static room => room == TableUtil.Find<BS_GAMETABLE>(room.index))));
    }

    [Fact]
    public void A_game_that_was_given_the_servers_key_plays_on_no_other_one()
    {
        // She has said which server she wants, so she isn't asked about the one that was here last time.
        anna.Do(static port => Stage.Secrets.Set($"server at 127.0.0.1:{port}", "another server's key"), $"{tap.Port}");
        PutFalseServer();
        Start(tap.Port, key: Tls.ReadShortName(Tls.ShortName(ServerKey.NameIn(Folder)))!);
        Until("she reads that it is another one", () => Sees(Say.TheDigitsDontMatchTheServer), seconds: 60);
        tap.FalseKey = null;
        anna.Do(Seat.Press, Say.Ok);
        Until("she is in the lobby", IsInLobby, seconds: 60);
    }

    public override void Dispose()
    {
        tap.Dispose();
        base.Dispose();
    }

    /// <summary>Starts Anna's game for a server at this port, and waits until she is in the lobby.</summary>
    void Visit(int port, bool isEncrypted = true, string ownKey = "", string address = "127.0.0.1")
    {
        Start(port, isEncrypted, ownKey, address);
        Until("she is in the lobby", IsInLobby, seconds: 60);
    }

    void Start(int port, bool isEncrypted = true, string ownKey = "", string address = "127.0.0.1", string key = "")
    {
        anna.Do(Seat.StartAgain);
        anna.Do(
            static place =>
            {
                string[] parts = place.Split(' ');
                bool isEncrypted = bool.Parse(parts[1]);
                PlayerSetting.Instant.UseServer(parts[3], int.Parse(parts[0], null), isEncrypted);
                ServerAccess.Current = isEncrypted ? new RemoteServer(() => parts[2], hasOwnAccounts: true, parts[4]) : new ServerAccess();
            }, $"{port} {isEncrypted} {ownKey} {address} {key}");
    }

    /// <summary>From now on a server with another key answers Anna.</summary>
    void PutFalseServer() => tap.FalseKey = ServerKey.Open(Directory.CreateDirectory(Path.Combine(Folder, "false")).FullName);

    void ReconnectToFalseServer()
    {
        PutFalseServer();
        tap.Cut();
        Answer(Say.TheConnectionWasLostPressOK, Say.Ok);
    }

    void Answer(string question, string button)
    {
        Until("she reads it", () => Sees(question), seconds: 60);
        anna.Do(Seat.Press, button);
    }

    string[] StoredData() =>
        anna.Ask(static () => string.Join(' ', Directory.GetFiles(Path.Combine(Stage.Folders.Data, "Patch")))).Split(' ');

    bool IsInLobby() => Now(static () => Seat.Scene() == "LobbyScene2" && Seat.IsPlaying());

    bool Now(Func<bool> isSo)
    {
        // Sockets take real time, while the frames of a test take almost none.
        Thread.Sleep(1);
        return anna.Ask(isSo);
    }

    bool Sees(string key) => Sees(key, Seat.Reads);

    bool Sees(string text, Func<string, bool> reads)
    {
        Thread.Sleep(10);
        return anna.Ask(reads, text);
    }

    string Id(string which) => anna.Ask(static which => Stage.Secrets.Get($"{which} id {PlayerSetting.Instant.ServerName}", ""), which);
}
