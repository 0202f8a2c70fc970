using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Tests.Together;

/// <summary>Leads to a server in the same process. What the game sends arrives before the call returns.</summary>
sealed class DirectAccess(Func<Action<byte[]>, Action<byte[]>?> join, Func<string, byte[]?> fetch, Action<string>? command) : ServerAccess
{
    public override void RunCommand(string words) => command?.Invoke(words);

    public override void Connect(MessageConnection connection) => connection.Connect(join);

    public override Task<WebAnswer> Fetch(string path)
    {
        byte[]? page = fetch(path);
        return Task.FromResult(page == null ? new WebAnswer { Error = "Nothing there" } : new WebAnswer { Status = 200, Bytes = page });
    }
}
