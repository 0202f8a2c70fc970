namespace Felthaven.Game.Hud.Look;

/// <summary>Says why no character helps, although the shooter's luck ring was full.</summary>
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

    /// <param name="portrait">Sprite of the face beside the text.</param>
    /// <param name="why">The text: why no character helps.</param>
    public void ShowAway(string portrait, string why)
    {
        face.Face = portrait;
        Show(why);
    }
}
