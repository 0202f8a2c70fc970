namespace Felthaven.Game.Ui.Navigation;

/// <summary>
/// Declares beside a method what it hears. The build then writes <c>Listen()</c> and <c>StopListening()</c> into its class, which
/// begin and end all of them; calling one twice does no harm.
/// <code>
/// [Hears] void OnPostCount(rs_post_count message) => ...                  // a server's answer: the type names it
/// [Hears(nameof(ReferenceManager.OpenClubMenu))] void Open() => ...       // a signal of the hub: its event's name
/// </code>
/// Components call them from <c>OnEnabled</c> and <c>OnDestroyed</c>, menus from <c>Subscribe</c> and <c>Unsubscribe</c>, and what
/// lives for the run listens once. Handlers run in the order in which their objects began to listen.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class HearsAttribute(string? signal = null) : Attribute
{
    public string? Signal => signal;
}
