namespace Felthaven.Core.Net.Protocol;

/// <summary>Tokens, receipts and whatever else identifies an account: text dumps leave the value out.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SecretAttribute : Attribute;
