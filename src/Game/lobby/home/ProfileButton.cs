/*
 * Fills a row of widgets from one account in Show, and places them from the left edge in OnLayout.
 * The name label and the naming button share one slot: for a guest the label is emptied and the
 * button turned on, for others the reverse.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>Shows the player's face, level, name, league and progress to the next level, and opens the profile.</summary>
sealed class ProfileButton : Pressable
{
    readonly Portrait portrait = new("", 60) { Name = "Face" };
    readonly Badge level = Badge.Level(1);
    readonly Label name = new("", TextStyles.Item) { Name = "Nickname", Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (176, 30) };
    readonly Pressable naming = new NamingButton { On = false };
    readonly Label league = new("", TextStyles.Detail) { Name = "League", Pivot = Pivot.Left };
    readonly Sprite emblem = new("", 18, 18);
    readonly Rail experience = new ThinRail(96, 5) { Name = "Experience", Pivot = Pivot.Left };

    public ProfileButton()
    {
        Name = "Profile";
        Size = (288, 72);
        Children = [portrait, level, name, naming, emblem, league, experience];
    }

    public void Show(ProfileAccount player)
    {
        naming.On = player.IsGuest;
        name.Text = naming.On ? "" : player.nickName;
        level.Text = $"{player.lv}";
        // A level without a table row, or one that needs no experience, leaves the rail empty and
        // avoids a division by zero. With 150 of 600 points it stands at 0.25.
        experience.Value = TableUtil.Find<BS_LVLTABLE>(player.lv) is { lvl_NeedEXP: > 0 and var needed }
            ? player.lvExp / (float)needed
            : 0f;
        league.Text = Wording.LeagueNameNoSuffix(player.grade);
        League ring = LeagueArt.LeagueOf(player.grade);
        // Set before the download below, which gets the same portrait; in the other order this
        // face could replace a picture that has already arrived.
        portrait.Face = DrawnFaces.Of(player.serialID);
        portrait.League = ring;
        emblem.Picture = ring.Emblem();
        NetData.Instant.DownloadPicture(player.profileURL, portrait);
    }

    protected override void OnLayout()
    {
        Vector2 left = new(Area.Left, Area.Centre.Y);
        portrait.At = left + new Vector2(36f, 0f);
        level.At = left + new Vector2(62f, -22f);
        name.At = left + new Vector2(88f, 15f);
        // Placed by its centre, unlike the name: 176 wide around 176, it covers 88 to 264, just as
        // the label does.
        naming.At = left + new Vector2(176f, 15f);
        emblem.At = left + new Vector2(95f, -10f);
        league.At = left + new Vector2(112f, -10f);
        experience.At = left + new Vector2(88f, -31f);
    }

    protected override void Paint(Canvas canvas) { }
}
