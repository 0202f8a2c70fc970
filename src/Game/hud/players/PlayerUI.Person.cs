using System.Globalization;

namespace Felthaven.Game.Hud.Players;

/// <summary>Shows who the player is: name, level, league and picture. Also applies what the player's characters do for the cue.</summary>
public sealed partial class PlayerUI
{
    /// <summary>Smaller letters couldn't be read beside the table.</summary>
    const float SmallestName = 14f;

    string charPicture = "", ownFace = "", name = "";

    internal SceneObject ProfileRoot { get; set; } = null!;
    internal Portrait ProfileImage { get; set; } = null!;
    internal Portrait ProfileUser { get; set; } = null!;
    internal Sprite LeagueRing { get; set; } = null!;
    internal Sprite LevelMark { get; set; } = null!;
    internal Badge Level { get; set; } = null!;
    internal Label Nickname { get; set; } = null!;

    /// <summary>Sprite of the player's first character, or of the player's own face if there is none.</summary>
    public string GetCharacterPicture() => charPicture != "" ? charPicture : ownFace;

    /// <summary>Opens the player's profile, but only in a match against others.</summary>
    public void OpenProfile()
    {
        if (MatchHelper.isVideoReplay() || MatchHelper.isExerciseMatch() || MatchHelper.isTutorialMode()) return;
        UIButtonX.current!.ID = playerIndex == 1 ? NetData.Instant.GetMySerialID() : NetData.Instant.MatchPlayer.serialID;
        ReferenceManager.ShowProfilePopup();
    }

    /// <summary>Called when ownerPlayer has changed: shows that player.</summary>
    public void SetUserData()
    {
        if (!MatchHelper.isInstantValid()) return;
        bool alone = MatchHelper.isExerciseMatch() || MatchHelper.isRaceMatch() || MatchHelper.isClubRaceMatch();
        if (alone) InitCharacters(NetData.Instant.MyCharacters);
        if (ownerPlayer is not { } player) return;
        if (MatchHelper.isExerciseMatch())
        {
            // The second player of a practice has no account. The next serial number gives them another face.
            long face = MatchHelper.GetVideoReplay()?.FaceOf(player) ?? NetData.Instant.GetMySerialID() + player.arrayIndex;
            ShowPerson(MatchHelper.NameOf(player), player.grade, player.lv, face);
            return;
        }

        if (alone && player.arrayIndex == 1) return;
        ShowPerson(MatchHelper.NameOf(player), player.grade, player.lv, player.serialID);
        DownPicture(player.userProfile);
        ChangeCushion3Money();
        CardManager.Owner = player;
        if (!alone) InitCharacters(player.arrayIndex == 0 ? NetData.Instant.MyCharacters : NetData.Instant.MatchPlayer.Characters);
    }

    /// <summary>Fills the panel from the accounts, for the time until the match sets its player.</summary>
    void InitUserData()
    {
        if (!MatchHelper.isInstantValid() || MatchHelper.isExerciseMatch()) return;
        bool race = MatchHelper.isRaceMatch() || MatchHelper.isClubRaceMatch();
        MoneySet.On = MatchHelper.IsBetting();
        // Once the match has set the panel's player, the accounts no longer count.
        if (race && playerIndex == 2 || MatchHelper.isVideoReplay() || ownerPlayer != null) return;
        NetData state = NetData.Instant;
        if (playerIndex == 2)
        {
            MatchPlayerInfo other = state.MatchPlayer;
            ShowPerson(other.nickName, other.grade, other.lv, other.serialID);
            DownPicture(other.profileURL);
            if (MoneySet.On) ShowMoney(other.havingMoney, other.takeMyMoney);
        }
        else
        {
            ProfileAccount account = state.AccountProfile.account;
            ShowPerson(account.nickName, account.grade, account.lv, account.serialID);
            DownPicture(account.profileURL);
            if (MoneySet.On) ShowMoney(state.AccountProfile.money.MatchHavingCoin, 0);
        }

        if (MoneySet.On && state.matchRejoin != null) ChangeCushion3Money();
    }

    void ShowPerson(string name, int grade, int level, long serial)
    {
        this.name = name;
        FitName();
        ProfileImage.Face = ownFace = DrawnFaces.Of(serial);
        LevelMark.Picture = SpriteNames.GradeSprite(grade);
        LeagueRing.Picture = LeagueArt.LeagueOf(grade).Ring(sights: true);
        Level.Text = level.ToString(CultureInfo.InvariantCulture);
        Level.On = level > 0;
    }

    /// <summary>Cuts off what has no room on the line, and ends the name with an ellipsis.</summary>
    void FitName()
    {
        Nickname.Text = name;
        for (int length = name.Length - 1; length > 0 && Nickname.Writing.SizeInUse < SmallestName; length--)
            Nickname.Text = $"{name[..length].TrimEnd()}…";
    }

    void DownPicture(string? url) => NetData.Instant.DownloadPicture(url ?? "", ProfileUser, ShowOwnPicture);

    void ShowOwnPicture(Texture? picture)
    {
        if (picture == null) return;
        ProfileUser.Picture = picture;
        ProfileUser.On = true;
        ProfileImage.On = false;
    }

    /// <summary>
    /// Takes the portrait and the cue's bonuses from the player's characters. In a replay they come from the stored shot.
    /// </summary>
    void InitCharacters(IReadOnlyList<MatchCharacter> characters)
    {
        if (MatchHelper.isVideoReplay())
        {
            if (ownerPlayer is { tableCharPortrait: not 0 } stored) LoadCharPicture(stored.tableCharPortrait);
            return;
        }

        if (characters.Count > 0)
        {
            LoadCharPicture(characters[0].Index);
            if (ownerPlayer != null) ownerPlayer.tableCharPortrait = characters[0].Index;
        }

        if (ownerPlayer != null) CharacterHelp.Give(ownerPlayer, characters);
    }

    void LoadCharPicture(int character) => charPicture = TableUtil.Find<BS_CHAR_GLOBAL>(character)?.Portrait_name ?? charPicture;
}
