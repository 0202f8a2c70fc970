// Dormant until the game runs where players sign in with an Apple ID.
namespace Felthaven.Game.Dormant;

/// <summary>Who the player is to Apple, from one run to the next.</summary>
public sealed class AppleIDManager : MonoSingleton<AppleIDManager>
{
    const string IdKey = "AppleUniqueID", TokenKey = "AppleAccessToken";

    /// <summary>As the service counts them.</summary>
    public enum CredentialState
    {
        Revoked,
        Authorized,
        NotFound,
    }

    /// <summary>The machine's own way to ask how things stand with an id; null where it has none.</summary>
    public Action<string, Action<CredentialState>>? SignInWithApple { get; set; }

    public string UserId => PrefsX.GetString(IdKey);

    /// <summary>It signs in whoever has it: nobody else on this machine may read it, and no log holds it.</summary>
    public string AccessToken => Stage.Secrets.Get(TokenKey, "");

    /// <summary>After a sign-in; two empty texts forget it.</summary>
    public void SaveData(string userId, string accessToken)
    {
        PrefsX.SetString(IdKey, userId);
        Stage.Secrets.Set(TokenKey, accessToken);
    }

    /// <param name="callback">Hears whether the player still lets the game use his id.</param>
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
