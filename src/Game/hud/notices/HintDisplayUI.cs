namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// Some matches show one hint about something that the player may have missed. It appears while the opponent aims, unless it helps with the
/// player's own shot or the player is alone at the table. Each hint is shown only a few times.
/// </summary>
public sealed class HintDisplayUI : Component
{
    /// <summary>Sized for the rail between two pockets, so that the hint covers neither balls nor pockets.</summary>
    const int Wide = 412, High = 64, PictureWide = 70, PictureHigh = 49, Edge = 5;
    const float Before = 2f, Fade = 0.4f, Stay = 3f;

    /// <summary>Chance in percent that a match's hint is about the cue.</summary>
    const int OfTheCue = 69;

    /// <summary>Points at the button of the match's menu, where players change cues and save shots.</summary>
    static readonly Spot menu = new(RightRail, new(556f, 269f), 40f);

    static readonly Spot fineAim = new(LeftRail, new(-590f, 206f), 90f);

    static readonly Hint[] hints =
    [
        new("CUE_CHANGE", Say.YouCanChangeYourCue, "ingame_ex_01", menu, CanChangeCue),
        new("CUE_ADJUST1", Say.YouCanChangeYourCue, "ingame_ex_02", menu, CanChangeCue),
        new("CUE_ADJUST2", Say.AimFinelyHere, "ingame_ex_04", fineAim, static () => true, InOwnTurn: true),
        new("VIDEO", Say.SaveYourBestShotsHere, "ingame_ex_03", menu, static () =>
            PauseUI.CanSaveShots && NetData.Instant.AccountProfile.account.HasWon),
    ];

    readonly Sprite hintTexture = new("", PictureWide, PictureHigh)
    {
        Name = "HintTexture",
        At = new((PictureWide - Wide) / 2f + Edge, 3f),
    };
    readonly Label hintUiInfo = new("", TextStyles.Label.OnChalk())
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

    /// <summary>Index of this match's hint until the player has seen it; null for none.</summary>
    int? drawn;
    bool endsWithTurn, showsDrawn;

    public HintDisplayUI()
    {
        Name = "HintDisplayUI";
        coming.WhenFinished = CountDrawn;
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

    /// <summary>The middle of the upper rail's left half.</summary>
    internal static Vector2 LeftRail => RailHalf(-1);
    static Vector2 RightRail => RailHalf(1);

    /// <param name="side">-1 for the left half, 1 for the right one.</param>
    internal static Vector2 RailHalf(int side) => new(side * 248f, 225f);

    /// <summary>Whether it is the player's turn and no ball rolls, so that the player can try at once what a hint says.</summary>
    public static bool IsReading => MatchHelper.GetMatchState() == MatchState.ShotWait && MatchHelper.isMyTurn();

    /// <summary>Whether the opponent is aiming.</summary>
    public static bool IsWatching => MatchHelper.GetMatchState() == MatchState.ShotWait && !MatchHelper.isMyTurn();

    /// <summary>Whether a hint is already shown, or an open menu would cover what a hint points at.</summary>
    public bool IsBusy => banner.On || InGameUI.Instant is { HasOpenMenu: true };

    /// <summary>
    /// Picks one hint for this match by chance. If the player has seen it often enough or can't use it now, the match has none.
    /// </summary>
    public void ShowHintUI()
    {
        // A player who returns to a match has already lost time, and shouldn't have to read a hint.
        if (NetData.Instant.matchRejoin != null) return;
        if (!GlobalGameData.Instant.givesHints || MatchHelper.isTutorialMode() || MatchHelper.isVideoReplay()) return;
        int first = Stage.Random.Whole(0, 100) < OfTheCue ? 0 : 2;
        int kind = Stage.Random.Whole(first, first + 2);
        Hint hint = hints[kind];
        if (PrefsX.GetInt(hint.Key) < PAM.Instant.InGameHintShowLimitCount && hint.IsTrue()) drawn = kind;
    }

    protected override void OnFrame()
    {
        if (endsWithTurn && banner.On && !IsReading) TakeBack();
        if (drawn is not { } kind || IsBusy) return;
        bool isInOwnTurn = hints[kind].InOwnTurn || !MatchHelper.hasTurnOverMatch();
        if (!(isInOwnTurn ? IsReading : IsWatching)) return;
        Show(kind);
        showsDrawn = true;
    }

    /// <summary>Shows a hint at once, even if the player has seen it often enough.</summary>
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
        showsDrawn = false;
        endsWithTurn = IsReading;
        (leaving.Delay, leaving.From) = (Before + Fade + Stay, 1f);
        banner.Object.RestartTweens();
        banner.Alpha = 0f;
    }

    /// <summary>Shows a rule of the game that has just mattered.</summary>
    public void Explain(string text, string picture) => Show(text, picture, new Spot(LeftRail));

    /// <summary>
    /// Called when the banner has faded in. A shot may take it away before that: then the hint comes again in the next turn.
    /// </summary>
    void CountDrawn()
    {
        if (!showsDrawn || drawn is not { } kind) return;
        drawn = null;
        PrefsX.SetInt(hints[kind].Key, PrefsX.GetInt(hints[kind].Key) + 1);
    }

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

    /// <param name="Arrow">Place of the arrow; null for none.</param>
    /// <param name="Angle">Direction of the arrow, in degrees counter-clockwise from the right.</param>
    internal sealed record Spot(Vector2 Banner, Vector2? Arrow = null, float Angle = 0f);

    /// <param name="Key">The setting that counts how often this computer has shown the hint.</param>
    /// <param name="IsTrue">Whether the player can do now what the hint says.</param>
    /// <param name="InOwnTurn">Whether the hint is about a button that works only in the player's own turn.</param>
    sealed record Hint(string Key, string Text, string Picture, Spot Spot, Func<bool> IsTrue, bool InOwnTurn = false);
}
