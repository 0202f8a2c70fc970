namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// At the start of a match a player may learn where something is that he hasn't found yet. He reads it while the other one aims: his own
/// time is for his shot, and for what helps him with it. Nobody is told the same more often than a few times.
/// </summary>
public sealed class HintDisplayUI : Component
{
    /// <summary>It lies on the rail between two pockets: whoever reads it still sees all balls and where they may fall.</summary>
    const int Wide = 412, High = 64, PictureWide = 70, PictureHigh = 49, Edge = 5;
    const float Before = 2f, Fade = 0.4f, Stay = 3f;

    /// <summary>So many of a hundred matches tell about the cue.</summary>
    const int OfTheCue = 69;

    /// <summary>Cues and saved shots are found in the menu of the match.</summary>
    static readonly Spot menu = new(RightRail, new(556f, 269f), 40f);

    static readonly Spot fineAim = new(LeftRail, new(-590f, 206f), 90f);

    static readonly Hint[] hints =
    [
        new("CUE_CHANGE", Say.YouCanChangeYourCue, "ingame_ex_01", menu, CanChangeCue),
        new("CUE_ADJUST1", Say.YouCanChangeYourCue, "ingame_ex_02", menu, CanChangeCue),
        new("CUE_ADJUST2", Say.AimFinelyHere, "ingame_ex_04", fineAim, static () => true, InOwnTurn: true),
        new("VIDEO", Say.SaveYourBestShotsHere, "ingame_ex_03", menu, static () => PauseUI.CanSaveShots && NetData.Instant.AccountProfile.account.HasWon),
    ];

    readonly Sprite hintTexture = new("", PictureWide, PictureHigh) { Name = "HintTexture", At = new((PictureWide - Wide) / 2f + Edge, 3f) };
    readonly Label hintUiInfo = new("", Letters.Label.OnChalk())
    {
        Name = "HintInfo",
        At = new((PictureWide + Edge) / 2f, 3f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - PictureWide - 4 * Edge, PictureHigh),
        LineWidth = Wide - PictureWide - 4 * Edge,
    };

    readonly Sprite arrow = new("tutorial_arrow", 54, 42) { Name = "HintArrow" };
    readonly AlphaTween coming = new() { From = 0f, Delay = Before, Duration = Fade, Curve = Curve.EaseIn, Enabled = false };
    readonly AlphaTween leaving = new() { To = 0f, Duration = Fade, Curve = Curve.EaseIn, Enabled = false };
    readonly Slab banner;

    /// <summary>What this match will tell, as soon as the right one has his turn.</summary>
    int? drawn;
    bool endsWithTurn;

    public HintDisplayUI()
    {
        Name = "HintDisplayUI";
        leaving.WhenFinished = Leave;
        Children =
        [
            banner = new Slab(Planes.ChalkCard, Wide, High)
            {
                Name = "HintBanner",
                On = false,
                With = [coming, leaving],
                Children = [hintTexture, hintUiInfo, arrow],
            },
        ];
    }

    /// <summary>Middles of the upper rail's halves.</summary>
    internal static Vector2 LeftRail => RailHalf(-1);
    static Vector2 RightRail => RailHalf(1);

    /// <param name="side">-1 for the left one, 1 for the right one.</param>
    internal static Vector2 RailHalf(int side) => new(side * 248f, 225f);

    /// <summary>The player has his turn and nothing rolls: what he reads of he finds at once.</summary>
    public static bool IsReading => MatchHelper.GetMatchState() == MatchState.ShotWait && MatchHelper.isMyTurn();

    /// <summary>The other one has his turn and aims.</summary>
    public static bool IsWatching => MatchHelper.GetMatchState() == MatchState.ShotWait && !MatchHelper.isMyTurn();

    /// <summary>Something can be read there, or will be at once; or the player reads a menu, and what a hint points at lies below it.</summary>
    public bool IsBusy => banner.On || InGameUI.Instant is { HasOpenMenu: true };

    /// <summary>One draw a match: where it falls on what the player knows by now, he is told nothing.</summary>
    public void ShowHintUI()
    {
        // Whoever comes back to a match has lost time enough.
        if (NetData.Instant.matchRejoin != null) return;
        if (!GlobalGameData.Instant.givesHints || MatchHelper.isTutorialMode() || MatchHelper.isVideoReplay()) return;
        int first = Stage.Random.Whole(0, 100) < OfTheCue ? 0 : 2;
        int kind = Stage.Random.Whole(first, first + 2);
        Hint hint = hints[kind];
        int count = PrefsX.GetInt(hint.Key);
        if (count >= PAM.Instant.InGameHintShowLimitCount || !hint.IsTrue()) return;
        PrefsX.SetInt(hint.Key, count + 1);
        drawn = kind;
    }

    protected override void OnFrame()
    {
        if (endsWithTurn && banner.On && !IsReading) TakeBack();
        if (drawn is not { } kind || IsBusy || !(hints[kind].InOwnTurn ? IsReading : IsWatching)) return;
        drawn = null;
        Show(kind);
    }

    /// <summary>Whether the player needs it or not.</summary>
    /// <param name="kind">0 and 1 are about the cue, 2 about aiming, 3 about saved shots.</param>
    public void Show(int kind) => Show(hints[kind].Text, hints[kind].Picture, hints[kind].Spot);

    internal void Show(string text, string picture, Spot spot)
    {
        hintTexture.Picture = picture;
        hintUiInfo.Text = Texts.Get(text);
        banner.At = spot.Banner;
        arrow.On = spot.Arrow != null;
        if (spot.Arrow is { } tip) arrow.At = tip - spot.Banner;
        arrow.Object.Angles = new Vector3(0f, 0f, spot.Angle);
        CuePowerUI.Instant?.Title.On = spot != fineAim;
        banner.On = true;
        endsWithTurn = IsReading;
        (leaving.Delay, leaving.From) = (Before + Fade + Stay, 1f);
        banner.Object.RestartTweens();
        banner.Alpha = 0f;
    }

    /// <summary>A rule that has just mattered.</summary>
    public void Explain(string text, string picture) => Show(text, picture, new Spot(LeftRail));

    void TakeBack()
    {
        endsWithTurn = false;
        (leaving.Delay, leaving.From) = (0f, banner.Alpha);
        coming.Enabled = false;
        leaving.Reset();
        leaving.PlayForward();
    }

    static bool CanChangeCue() => MyCuesPopupController.CanOpen && CueModel.MyCueData.Count > 1;

    void Leave()
    {
        banner.On = false;
        CuePowerUI.Instant?.Title.On = true;
    }

    /// <param name="Arrow">None where the words say enough.</param>
    /// <param name="Angle">Of the arrow, in degrees counter-clockwise from the right.</param>
    internal sealed record Spot(Vector2 Banner, Vector2? Arrow = null, float Angle = 0f);

    /// <param name="Key">Counts on this computer how often it was shown.</param>
    /// <param name="IsTrue">The player finds there what he is told of.</param>
    /// <param name="InOwnTurn">While the other one aims, it is grey.</param>
    sealed record Hint(string Key, string Text, string Picture, Spot Spot, Func<bool> IsTrue, bool InOwnTurn = false);
}
