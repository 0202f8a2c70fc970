namespace Felthaven.Server.Connections;

/// <summary>Faults that the server shows on a connection, set by commands to imitate bad connections and servers.</summary>
sealed record Faults
{
    /// <summary>Whether the server handles requests, but sends nothing more.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Whether the server sends only messages that the client ignores.</summary>
    public bool IsObscure { get; set; }

    public TimeSpan Delay { get; set; }

    /// <summary>Name of a message that is never sent.</summary>
    public string Withheld { get; set; } = "";

    public bool Allows(Response message) =>
        !IsSilent && !(IsObscure && Catalogue.DecodedResponses.Contains(message.Id)) && message.GetType().Name != Withheld;
}
