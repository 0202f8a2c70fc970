// Dormant until the game runs where players sign in with an Apple ID.
namespace Felthaven.Game.Dormant;

/// <summary>Keeps the player's sign-in with Apple from one run of the game to the next.</summary>
public sealed class AppleIDManager : MonoSingleton<AppleIDManager>
{
    const string IdKey = "AppleUniqueID", TokenKey = "AppleAccessToken";

    /// <summary>The values are the sign-in service's own.</summary>
    public enum CredentialState
    {
        Revoked,
        Authorized,
        NotFound,
    }

    /// <summary>The device's function that finds out the state of a user id; null if it has none.</summary>
    public Action<string, Action<CredentialState>>? SignInWithApple { get; set; }

    public string UserId => PrefsX.GetString(IdKey);

    /// <summary>
    /// Anyone who has this token can sign in as the player, so other users of the machine can't read it, and it is never logged.
    /// </summary>
    public string AccessToken => Stage.Secrets.Get(TokenKey, "");

    /// <summary>Saves a sign-in; two empty texts clear it.</summary>
    public void SaveData(string userId, string accessToken)
    {
        PrefsX.SetString(IdKey, userId);
        Stage.Secrets.Set(TokenKey, accessToken);
    }

    /// <param name="callback">Called with whether the player still lets the game use the id.</param>
    public void AppleID_Authorized(Action<bool> callback)
    {
        if (SignInWithApple == null || UserId == "") callback(false);
        else SignInWithApple(UserId, state =>
        {
            LogFile.Write($"SignInWithApple CredentialState : {state}");
            callback(state == CredentialState.Authorized);
        });
    }
}
