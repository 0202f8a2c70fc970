using Felthaven.Engine.Services.Host;

namespace Felthaven.Game.Tests.App.Device;

/// <summary>A desktop that records which of its methods the game has called.</summary>
sealed class AskedHost : DesktopHost
{
    public List<string> Asked { get; } = [];

    public override void Call(string method, params ReadOnlySpan<object> arguments)
    {
        Asked.Add(method);
        base.Call(method, arguments);
    }
}
