namespace Felthaven.Game.Lobby;

/// <summary>Lets the player take another name.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/NicknameRegisterPopup")]
sealed partial class NicknameRegisterPopupController : PopupController
{
    readonly NamePanel names = new(isNewcomer: false);

    public NicknameRegisterPopupController()
    {
        names.Chosen = OnClickNicknameRegisterButton;
        Window = [names, new IconButton("icon_close") { At = new(280, 175), Clicked = HideView }];
    }

    protected override void InitData()
    {
        ProfileAccount account = NetData.Instant.AccountProfile.account;
        names.Show(account.IsGuest ? "" : account.nickName);
    }

    [Hears(nameof(ReferenceManager.OpenNicknameRegisterPopup))] void Open() => ShowView();

    /// <summary>
    /// Called when the server has answered. If it agrees, the account has the new name already, even if the player has closed the pop-up
    /// meanwhile.
    /// </summary>
    [Hears(nameof(ReferenceManager.NicknameData))]
    void NicknameRegistered(rs_create_nickname answer)
    {
        Nicknames.ShowResult(answer.result);
        if (answer.result != 1) return;
        ReferenceManager.NicknameChanged();
        HideView();
    }

    void OnClickNicknameRegisterButton() => Nicknames.Ask(names.Nickname);
}
