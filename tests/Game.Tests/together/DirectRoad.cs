using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Tests.Together;

/// <summary>To a server in the same process. What the game sends has arrived when it goes on.</summary>
sealed class DirectRoad(Func<Action<byte[]>, Action<byte[]>?> join) : ServerRoad
{
    public override void Connect(MessageConnection connection) => connection.Connect(join);

    public override Task<WebAnswer> Fetch(string path) => Task.FromResult(new WebAnswer { Error = "No web here" });
}
