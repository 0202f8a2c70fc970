using System.Globalization;

namespace Felthaven.Game.Net.Session;

/// <summary>Links that players send to friends.</summary>
public sealed partial class NetworkSession
{
    const int FirstShareLink = 10;

    public void On_rq_invite_link() => this.On_rq_invite_link(1, GetInviteKey());

    /// <param name="shareType">The network: 2, 3 or 4.</param>
    public void On_rq_share_link(int shareType) => this.On_rq_invite_link(unchecked((sbyte)(shareType + FirstShareLink)), GetInviteKey());

    /// <summary>Makes a new key each time, so that no two links share one.</summary>
    public static string GetInviteKey()
    {
        string now = Clock.Wall.ToString("yyyy/MM/dd hh:mm:ss", CultureInfo.InvariantCulture);
        string text = string.Create(CultureInfo.InvariantCulture, $"{NetData.Instant.GetMySerialID()}-{now}-{Clock.Wall.UtcTicks}");
        return LoginCipher.DigestText(text);
    }
}
