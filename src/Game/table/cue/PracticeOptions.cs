namespace Felthaven.Game.Table.Cue;

/// <summary>A button that opens the options for practice; absent in a match.</summary>
public sealed class PracticeOptions : Component
{
    readonly PracticePanel panel;

    public PracticeOptions()
    {
        Name = "Practice options";
        Children =
        [
            new IconButton("icon_settings")
            {
                Name = "Practice options button",
                Size = (FineAimButton.Wide, FineAimButton.High),
                At = new Vector2(24f, 0f),
                Clicked = OnExerModeClick,
            },
            panel = new PracticePanel { At = new Vector2(216f, -232f), On = false },
        ];
    }

    /// <summary>Null outside a match.</summary>
    public static PracticeOptions? Instant { get; private set; }

    public static bool AreOffered =>
        MatchHelper.isExerciseMatch() && !MatchHelper.isVideoReplay() && !MatchHelper.isMissionStage() && !MatchHelper.isTutorialMode();

    public bool IsOpen => panel.On;

    public void Fold() => panel.On = false;

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    protected override void OnStart() => On = AreOffered;

    void OnExerModeClick()
    {
        bool opens = !panel.On;
        CueMasseUI.Instant?.HideControl();
        // The table stands still while the match's menu is open, so balls that are taken back wouldn't move.
        PauseUI.Instant?.Hide();
        panel.On = opens;
    }
}
