namespace Felthaven.Engine.Services.Web;

/// <summary>A server that is known by its key, the name of which <see cref="Core.Net.Protocol.Tls"/> makes.</summary>
public sealed record TrustedServer(string Host, string Key);
