using System.Text.Json.Nodes;

namespace Felthaven.Game.Social;

/// <summary>
/// What a social network's own kit does for the game. A desktop has none: this one has begun, nobody is signed in, whoever tries thinks better
/// of it, and all that is asked there fails.
/// </summary>
public class SocialNetwork
{
    /// <summary>There is one that players can sign in to; else no button leads there.</summary>
    public virtual bool IsThere => false;

    public virtual bool IsLoggedIn => false;

    /// <summary>The player may have the game write in his name.</summary>
    public virtual bool MayPublish => false;

    /// <summary>By which our server finds the player there.</summary>
    public virtual (string Token, string User) Access => ("", "");

    /// <param name="shown">Hears when a window of the network covers the game, and when it is gone.</param>
    public virtual void Begin(Action<bool> shown) { }

    static SocialAnswer Missing => new() { Error = "There is no social network." };

    public virtual void Login(string permission, Action<SocialAnswer> then) => then(new SocialAnswer { IsCancelled = true });

    public virtual void Logout() { }

    public virtual void Get(string path, Action<SocialAnswer> then) => then(Missing);

    /// <summary>Writes something where the player's friends read it.</summary>
    public virtual void Post(string message, Action<SocialAnswer> then) => then(Missing);

    /// <summary>Sends one of the player's friends a message from the game.</summary>
    public virtual void Ask(string friend, string message, Action<SocialAnswer> then) => then(Missing);

    /// <summary>Lets the player choose whom to invite.</summary>
    public virtual void Invite(string link, Action<SocialAnswer> then) => then(Missing);

    /// <summary>Shows a link on a friend's page.</summary>
    public virtual void Share(string friend, SharedLink link, Action<SocialAnswer> then) => then(Missing);

    public virtual void LogPurchase(float price, string currency) { }
}

/// <summary>A link as others see it.</summary>
public sealed record SharedLink(string Address, string Name, string Caption, string Description);

/// <summary>What has become of it.</summary>
public sealed record SocialAnswer
{
    public JsonNode? Data { get; init; }

    /// <summary>Empty when it went well.</summary>
    public string Error { get; init; } = "";

    public bool IsCancelled { get; init; }

    public bool IsDone => !IsCancelled && Error == "";

    /// <summary>What lies there, one name below the other; nothing where one of them is missing. A value on the way ends it.</summary>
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
