namespace Felthaven.Server.Requests;

/// <summary>This function handles the request that it takes: <c>static void Name(RequestContext context, rq_… asked)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AnswersAttribute : Attribute
{
    /// <summary>Whether clients may send the request before the player has signed in.</summary>
    public bool BeforeLogin { get; init; }

    /// <summary>
    /// Whether clients send the request only once, and then wait for what follows, as in a match. If it can't be stored, as on a full disk,
    /// it is tried again until it can, instead of failing.
    /// </summary>
    public bool IsSentOnce { get; init; }
}
