namespace Felthaven.Server.Requests;

/// <summary>This function runs when a player's connection has ended, for whatever reason: <c>static void Name(Player player)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnDisconnectAttribute : Attribute;
