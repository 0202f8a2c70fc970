namespace Felthaven.Game.Hud.Look;

/// <summary>The ring of luck was full, but nobody of the team helps. One of them is seen.</summary>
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
    /// <param name="why">What he does instead.</param>
    public void ShowAway(string portrait, string why)
    {
        face.Face = portrait;
        Show(why);
    }
}
