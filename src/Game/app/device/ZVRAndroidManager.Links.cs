using System.Globalization;

namespace Felthaven.Game.App.Device;

/// <summary>Sends links that invite friends to the game, through other programs on the player's phone.</summary>
public sealed partial class ZVRAndroidManager
{
    /// <summary>The program or site that a link is sent through.</summary>
    public enum SNS_SHARELINK_TYPE
    {
        All,
        Facebook,
        Twitter,
        Band,
        GooglePlus,
        KakaoLink,
    }

    /// <param name="serverParam">Shows the server which player has sent the link.</param>
    /// <param name="nickName">Of the player who invites.</param>
    public void Open_SNS_ShareLink(SNS_SHARELINK_TYPE type, string serverParam, string nickName)
    {
        const string PictureSize = "800|450";
        string invitedBy = Texts.Get(Say.InvitedBy) + nickName;
        if (type == SNS_SHARELINK_TYPE.KakaoLink)
        {
            string words = $"{Texts.Get(Say.PlayPoolAndCaromWithMeInFelthaven)}\n {invitedBy}|{Texts.Get(Say.PlayNowLink)}";
            string picture = $"{PlayerSetting.Instant.Pictures}profile_dummy01.jpg";
            Stage.Host.Call("Open_KakaoLink", $"{words}|{picture}|{PictureSize}|{Action("inviteinstall")}");
            return;
        }

        string target = type == SNS_SHARELINK_TYPE.GooglePlus ? "google+" : type.ToString().ToLowerInvariant();
        Stage.Host.Call(
            "Open_SNS_ShareLink",
            $"{target}|{Texts.Get(Say.PlayPoolAndCaromWithMe)}\n{invitedBy}|{PlayerSetting.GetMarketUrl()}|{Action("shareinstall")}");

        string Action(string name) =>
            string.Create(CultureInfo.InvariantCulture, $"action={name}&param={serverParam}&userkey={NetData.Instant.GetMySerialID()}");
    }
}
