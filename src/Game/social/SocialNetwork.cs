using System.Text.Json.Nodes;

namespace Felthaven.Game.Social;

/// <summary>
/// What a social network's own kit does for the game. A desktop has none: this one has begun, nobody is signed in, whoever tries thinks better
/// of it, and all that is asked there fails.
/// </summary>
public class SocialNetwork
{
    public virtual bool IsLoggedIn => false;

    /// <summary>The player may have the game write in his name.</summary>
    public virtual bool MayPublish => false;

    /// <summary>By which our server finds the player there.</summary>
    public virtual (string Token, string User) Access => ("", "");

    public virtual void Login(string permission, Action<SocialAnswer> then) => then(new SocialAnswer { IsCancelled = true });

    public virtual void Logout() { }

    public virtual void Get(string path, Action<SocialAnswer> then) => then(new SocialAnswer { Error = "There is no social network." });

    /// <summary>Writes something where the player's friends read it.</summary>
    public virtual void Post(string message, Action<SocialAnswer> then) => then(new SocialAnswer { Error = "There is no social network." });

    public virtual void LogPurchase(float price, string currency) { }
}

/// <summary>What has become of it.</summary>
public sealed record SocialAnswer
{
    public JsonNode? Data { get; init; }

    /// <summary>Empty when it went well.</summary>
    public string Error { get; init; } = "";

    public bool IsCancelled { get; init; }

    public bool IsDone => !IsCancelled && Error == "";

    /// <summary>What lies there, one name below the other; nothing where one of them is missing. A value on the way ends it.</summary>
    public JsonNode? Find(params ReadOnlySpan<string> path)
    {
        JsonNode? found = Data;
        foreach (string name in path)
        {
            if (found is not JsonObject here) return found;
            found = here[name];
        }

        return found;
    }
}
