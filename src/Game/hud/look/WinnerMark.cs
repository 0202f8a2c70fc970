/*
 * Stays hidden until Show fills the card from the winner's data, switches it on and restarts its
 * tween, which is disabled until then.
 */
namespace Felthaven.Game.Hud.Look;

/// <summary>Portrait, name and level of the player who has won the race.</summary>
sealed class WinnerMark : Slab
{
    readonly Portrait portrait = new("", 56) { Name = "Profile", At = new(-104f, 0f), Sights = false };
    /// <summary>
    /// Runs from x = -62 to 128, inside the card's edge at 145; longer names shrink.
    /// </summary>
    readonly Label name = new("", TextStyles.Name.OnChalk())
    {
        Name = "WinnerName",
        Pivot = Pivot.Left,
        At = new(-62f, 12f),
        Sizing = TextSizing.Shrink,
        Size = (190, 26),
    };
    readonly Label level = new("", TextStyles.Label.OnChalk()) { Name = "WinnerLevel", Pivot = Pivot.Left, At = new(-62f, -14f) };

    public WinnerMark()
        : base(Planes.ChalkCard, 290, 84)
    {
        Name = "Winner";
        On = false;
        With = [new ScaleTween { From = new Vector3(1.2f, 1.2f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false }];
        Children = [portrait, name, level];
    }

    public void Show(Player winner)
    {
        name.Text = winner.nickName ?? "";
        level.Text = LevelText.Of(winner.lv);
        portrait.Face = DrawnFaces.Of(winner.serialID);
        // Requested after the drawn face is set, because both write to the same portrait and the
        // downloaded picture should win.
        NetData.Instant.DownloadPicture(winner.userProfile ?? "", portrait);
        On = true;
        Object.RestartTweens();
    }
}
