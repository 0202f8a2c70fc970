namespace Felthaven.Game.Hud.Look;

/// <summary>The ring of luck was full, but the team has looked away. One of them is seen.</summary>
sealed class AwayBanner : TopBanner
{
    const int FaceSide = 60;
    const float FaceRoom = FaceSide + 12f;

    readonly Portrait face = new("", FaceSide) { At = new((FaceSide - Wide) / 2f + 14f, 3f) };

    public AwayBanner(Action gone) : base("LuckyFail", gone)
    {
        Text.At += new Vector2(FaceRoom / 2f, 0f);
        Text.Width -= (int)FaceRoom;
        Children = [face];
    }

    /// <param name="portrait">Sprite of his face.</param>
    public void ShowAway(string portrait)
    {
        face.Face = portrait;
        Show(Texts.Get("22010082"));
    }
}
