namespace Felthaven.Game.Profiles;

/// <summary>A player's picture with league and level, for lists. A press opens the player's profile.</summary>
public sealed class PlayerFace : Pressable
{
    readonly Portrait portrait;
    readonly Badge level = Badge.Level(0);

    public PlayerFace(int side = 63)
    {
        Size = (side + 8, side + 8);
        Clicked = ReferenceManager.ShowProfilePopup;
        Children = [portrait = new Portrait("", side), level];
        level.At = new Vector2(28f, -25f) * (side / 63f);
    }

    /// <summary>Place of the badge with the level, measured from the middle of the face.</summary>
    public Vector2 LevelAt
    {
        set => level.At = value;
    }

    public void Show(long player, string picture, int grade, int lv)
    {
        Button.ID = player;
        portrait.Face = DrawnFaces.Of(player);
        portrait.League = LeagueArt.LeagueOf(grade);
        NetData.Instant.DownloadPicture(picture, portrait);
        level.Text = $"{lv}";
    }

    protected override void Paint(Canvas canvas) { }
}
