namespace Felthaven.Server.Accounts;

/// <summary>The result that a command has set for the next login, whoever signs in.</summary>
public sealed class NextLogin : TransientEntity
{
    public int? Result { get; set; }

    public int? Take()
    {
        int? result = Result;
        Result = null;
        return result;
    }
}
