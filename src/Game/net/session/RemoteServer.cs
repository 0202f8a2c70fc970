using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Net.Session;

/// <summary>
/// A server that the player has named at the start. It may be on another machine, so the connection is encrypted, and the server is known by
/// its key.
/// </summary>
/// <param name="findOwnKey">Returns the key of the game's own server, "" if it has none yet.</param>
/// <param name="hasOwnAccounts">Whether the game's own server has ever run.</param>
/// <param name="firstDigits">The digits with which the server's key has to begin; "" if the player hasn't given any.</param>
public sealed class RemoteServer(Func<string> findOwnKey, bool hasOwnAccounts, string firstDigits = "") : ServerAccess
{
    string ownKey = "";
    bool hasAnswered, isWrong;

    public override string StartError =>
        isWrong ? Texts.Get(Say.TheDigitsDontMatchTheServer)
        : hasAnswered ? ""
        : Say.NoServerAnswersAt($"{PlayerSetting.Instant.GetServerIp()}:{PlayerSetting.Instant.GetServerPort()}");

    public override Task Open() => Task.Run(() => ownKey = findOwnKey());

    public override void Connect(MessageConnection connection)
    {
        PlayerSetting.Instant.OtherServer = "";
        isWrong = false;
        connection.Connect(PlayerSetting.Instant.GetServerIp(), PlayerSetting.Instant.GetServerPort(), isEncrypted: true);
    }

    public override bool Accepts(MessageConnection connection)
    {
        isWrong = !connection.ServerKey.StartsWith(firstDigits, StringComparison.Ordinal);
        if (isWrong || !PlayerSetting.Instant.MeetServer(connection.ServerKey, ownKey, hasOwnAccounts, isCertain: firstDigits != ""))
            return false;
        hasAnswered = true;
        if (Stage.Web.ServerKey == connection.ServerKey) return true;
        // Also ends the requests to the last server, so that nothing waits for their answers.
        Stage.Web.Dispose();
        Stage.Web = new WebClient { ServerKey = connection.ServerKey };
        return true;
    }
}
