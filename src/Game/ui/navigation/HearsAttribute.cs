namespace Felthaven.Game.Ui.Navigation;

/// <summary>
/// Marks a method that handles a server message or a signal of the <see cref="ReferenceManager"/>. The build then adds <c>Listen()</c> and
/// <c>StopListening()</c> to its class, which start and stop all its handlers; calling one twice does no harm.
/// <code>
/// [Hears] void OnPostCount(rs_post_count message) => ...                  // a server message, known by its type
/// [Hears(nameof(ReferenceManager.OpenClubMenu))] void Open() => ...       // a signal, by the name of its event
/// </code>
/// Components call these two in <c>OnCreated</c> and <c>OnDestroyed</c>, for example, and menus in <c>Subscribe</c> and <c>Unsubscribe</c>;
/// objects that last until the program ends needn't stop. Handlers run in the order in which their objects began to listen.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class HearsAttribute(string? signal = null) : Attribute
{
    public string? Signal => signal;
}
