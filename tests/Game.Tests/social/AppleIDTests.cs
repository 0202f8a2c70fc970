/*
 * Signs in with a made-up Apple service and checks when a stored login counts. SaveData keeps the
 * user and token, AppleID_Authorized then asks the service about that user, and the values must
 * survive a restart.
 */
using Felthaven.Game.Dormant;
using static Felthaven.Game.Dormant.AppleIDManager.CredentialState;

namespace Felthaven.Game.Tests.Social;

public class AppleIDTests : GameTest
{
    [Fact]
    public void The_login_token_is_stored_secretly_and_counts_only_while_its_owner_allows_that()
    {
        List<string> log = [], asked = [];
        Stage.Log.Heard += entry => log.Add(entry.Text);
        LogFile.LOG_FILEWRITE_ENABLE = true;
        AppleIDManager manager = AppleIDManager.Instant;
        AppleIDManager.CredentialState state = Authorized;
        // Answers at once with whatever state holds at that moment, so the assignments below
        // change later answers.
        manager.SignInWithApple = (user, answer) =>
        {
            asked.Add(user);
            answer(state);
        };
        Assert.False(IsAuthorized());
        // Without a stored user the service must not even be asked.
        Assert.Empty(asked);

        manager.SaveData("user 7", "sesame");
        Assert.True(IsAuthorized());
        state = Revoked;
        Assert.False(IsAuthorized());
        state = NotFound;
        Assert.False(IsAuthorized());
        // From here on Instant has to be read again, as the values must come from the disk.
        Restart();
        Assert.Equal(("user 7", "sesame"), (AppleIDManager.Instant.UserId, AppleIDManager.Instant.AccessToken));
        Assert.DoesNotContain(log, static line => line.Contains("sesame", StringComparison.Ordinal));
        Assert.DoesNotContain("sesame", File.ReadAllText(Path.Combine(DataFolder, "preferences")), StringComparison.Ordinal);
    }

    static bool IsAuthorized()
    {
        bool? heard = null;
        AppleIDManager.Instant.AppleID_Authorized(answer => heard = answer);
        // Stays null if no answer came during the call, and then this throws.
        return heard!.Value;
    }
}
