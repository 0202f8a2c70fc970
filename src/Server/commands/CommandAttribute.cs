namespace Felthaven.Server.Commands;

/// <summary>
/// Lets developers call this function with a command: its name, and a word for each parameter after the <see cref="RequestContext"/>. For a
/// <see cref="Player"/> they give a name, a serial, or "all" for everybody online; a text at the end takes all words that are left.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CommandAttribute(string what) : Attribute
{
    public string What => what;
}
