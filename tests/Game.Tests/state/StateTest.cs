using Felthaven.Game.Tests.Net.Session;

namespace Felthaven.Game.Tests.State;

/// <summary>A player who has just signed in. The test plays the server at the other end of the connection.</summary>
public abstract class StateTest : GameTest
{
    protected const long Me = 1001, Other = 2002;

    readonly OtherEnd server = new();

    protected StateTest()
    {
        Document.Instant.Initialize();
        Stage.Add(GlobalUIRoot.Build());
        ServerAccess.Current = server;
        NetworkSession.Instant.Initialize();
        NetData.Instant.Initialize();
        NetworkSession.Instant.Connect();
        Run(0.02);
        SignIn(Me);
    }

    protected static NetData State => NetData.Instant;

    protected static ProfileAccount Account => State.AccountProfile.account;

    /// <summary>There the player's account, club and shots happen to have the same numbers.</summary>
    protected static void ChangeServer()
    {
        PlayerSetting.Instant.UseServer("192.168.1.5", 20100, isEncrypted: true);
        PlayerSetting.Instant.MeetServer("another server's key", own: "", hasOwnAccounts: false, isCertain: true);
    }

    protected void SignIn(long serial)
    {
        Hear(new rs_login { result = 1, userSerial = serial });
        server.Take();
    }

    protected void Hear(params Response[] answers)
    {
        foreach (Response answer in answers) server.Send(answer);
        Run(0.02);
    }

    /// <summary>Names of the requests that the game has sent since the last call.</summary>
    protected string[] Asked() => server.Take();

    protected T Request<T>() where T : Request => Requests<T>()[^1];

    /// <summary>The requests of this kind since the last call of <see cref="Asked"/>.</summary>
    protected T[] Requests<T>() where T : Request
    {
        Assert.True(server.IsConnected);
        return [.. server.Heard.OfType<T>()];
    }
}
