namespace Felthaven.Game.Profiles;

/// <summary>A player's picture with his league and level, as it stands in lists. A press opens his profile.</summary>
public sealed class PlayerFace : Pressable
{
    const int OtherFaces = 5;

    readonly Portrait portrait;
    readonly Badge level = Badge.Level(0);

    public PlayerFace(int side = 63)
    {
        Size = (side + 8, side + 8);
        Clicked = ReferenceManager.ShowProfilePopup;
        Children = [portrait = new Portrait("", side), level];
        level.At = new Vector2(28f, -25f) * (side / 63f);
    }

    /// <summary>From the middle of the face.</summary>
    public Vector2 LevelAt
    {
        set => level.At = value;
    }

    /// <summary>
    /// Stands for those who have no picture; whoever is met again has the same face. Players who signed up one after the other
    /// are often a multiple of five apart, and still differ.
    /// </summary>
    public static string FaceOf(long player) =>
        NetData.Instant.isMySerialID(player) ? "face_1" : $"face_{2 + (player + player / OtherFaces) % OtherFaces}";

    public static League LeagueOf(int grade) => (League)Math.Clamp(grade - UIDefine.LeagueStartIndex - 1, 0, (int)League.Master);

    public void Show(long player, string picture, int grade, int lv)
    {
        Button.ID = player;
        portrait.Face = FaceOf(player);
        portrait.League = LeagueOf(grade);
        NetData.Instant.DownloadPicture(picture, portrait);
        level.Text = $"{lv}";
    }

    protected override void Paint(Canvas canvas) { }
}
