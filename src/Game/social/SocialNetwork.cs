using System.Text.Json.Nodes;

namespace Felthaven.Game.Social;

/// <summary>
/// The device's access to a social network. A desktop has none, so here nobody is signed in, each login counts as cancelled, and every
/// request fails.
/// </summary>
public class SocialNetwork
{
    /// <summary>Whether players can sign in to a network. If not, no menu offers it.</summary>
    public virtual bool IsThere => false;

    public virtual bool IsLoggedIn => false;

    /// <summary>Whether the player allows the game to post in their name.</summary>
    public virtual bool MayPublish => false;

    /// <summary>Token and user id, by which the game's server recognises the player's account in the network.</summary>
    public virtual (string Token, string User) Access => ("", "");

    /// <param name="shown">Called with false when a window of the network covers the game, and with true when that has closed.</param>
    public virtual void Begin(Action<bool> shown) { }

    static SocialAnswer Missing => new() { Error = "There is no social network." };

    public virtual void Login(string permission, Action<SocialAnswer> then) => then(new SocialAnswer { IsCancelled = true });

    public virtual void Logout() { }

    public virtual void Get(string path, Action<SocialAnswer> then) => then(Missing);

    /// <summary>Posts a message for the player's friends.</summary>
    public virtual void Post(string message, Action<SocialAnswer> then) => then(Missing);

    /// <summary>Sends one of the player's friends a message from the game.</summary>
    public virtual void Ask(string friend, string message, Action<SocialAnswer> then) => then(Missing);

    /// <summary>Lets the player choose whom to invite.</summary>
    public virtual void Invite(string link, Action<SocialAnswer> then) => then(Missing);

    /// <summary>Shows a link on a friend's page, or on the player's own.</summary>
    public virtual void Share(string friend, SharedLink link, Action<SocialAnswer> then) => then(Missing);

    public virtual void LogPurchase(float price, string currency) { }
}

/// <summary>A link as readers of a post see it.</summary>
public sealed record SharedLink(string Address, string Name, string Caption, string Description);

/// <summary>The result of a request to a social network.</summary>
public sealed record SocialAnswer
{
    public JsonNode? Data { get; init; }

    /// <summary>Empty if nothing went wrong.</summary>
    public string Error { get; init; } = "";

    public bool IsCancelled { get; init; }

    public bool IsDone => !IsCancelled && Error == "";

    /// <summary>
    /// Returns the value at the end of a path of names; null if a name is missing. A value that isn't an object ends the path early.
    /// </summary>
    public JsonNode? Find(params ReadOnlySpan<string> path) => Find(Data, path);

    /// <inheritdoc cref="Find(ReadOnlySpan{string})"/>
    public static JsonNode? Find(JsonNode? from, params ReadOnlySpan<string> path)
    {
        JsonNode? found = from;
        foreach (string name in path)
        {
            if (found is not JsonObject here) return found;
            found = here[name];
        }

        return found;
    }
}
