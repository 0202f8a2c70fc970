namespace Felthaven.Server.Accounts;

/// <summary>How the next login ends, whoever comes.</summary>
public sealed class NextLogin : Passing
{
    public int? Result { get; set; }

    public int? Take()
    {
        int? result = Result;
        Result = null;
        return result;
    }
}
