namespace Felthaven.Server.Connections;

/// <summary>How the server treats a line. Orders make it behave as bad lines and servers do.</summary>
sealed record Faults
{
    /// <summary>Hears, and says nothing more.</summary>
    public bool IsSilent { get; set; }

    public bool IgnoresHandshake { get; set; }

    /// <summary>Says only what the game doesn't understand.</summary>
    public bool IsObscure { get; set; }

    public TimeSpan Delay { get; set; }

    /// <summary>Name of a message that is never sent.</summary>
    public string Withheld { get; set; } = "";

    public bool Allows(Response message) =>
        !IsSilent && !(IsObscure && Catalogue.DecodedResponses.Contains(message.Id)) && message.GetType().Name != Withheld;
}
