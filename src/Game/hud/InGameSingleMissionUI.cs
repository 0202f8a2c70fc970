/*
 * Shows a mission stage's title, description and hint button on a panel, with a separate counter
 * for the tries. OnStart switches it all on only in a mission stage, and Show fills it from the
 * stage's data. Nothing is refreshed per frame, so another stage or wave needs a new call of Show.
 */
using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Hud;

/// <summary>Shows the task of a mission stage in the opponent's place, and the tries left in the middle.</summary>
public sealed class InGameSingleMissionUI : Component
{
    /// <summary>
    /// TextX is measured from the panel's middle: the panel reaches from -188 to 188, and the texts
    /// run from -166 to 96, short of the hint button at 150.
    /// </summary>
    const float X = 332f, Y = 308f, TextX = -166f;
    const int Wide = 376, TextWide = 262;

    readonly Label uiMissionTitle = new("", TextStyles.Money)
    {
        Name = "MissionTitle",
        Pivot = Pivot.Left,
        At = new(TextX, 20f),
        Sizing = TextSizing.Shrink,
        Size = (TextWide, 24),
    };
    readonly Label uiMissionDesc = new("", TextStyles.Caption)
    {
        Name = "MissionDesc",
        Pivot = Pivot.Left,
        At = new(TextX, -12f),
        Sizing = TextSizing.Shrink,
        Size = (TextWide, 38),
    };
    readonly IconButton uiHintButton = new("icon_help")
    {
        Name = "HintButton",
        At = new(150f, 0f),
        Clicked = ReferenceManager.ShowHintPopup,
    };
    /// <summary>
    /// Off at first, so CountsTries stays false until Show meets a stage with a limit.
    /// </summary>
    readonly TriesLeft tries = new() { At = new(0f, Y), On = false };

    public InGameSingleMissionUI()
    {
        Name = "InGameSingleMissionUI";
        Children =
        [
            new Slab(Planes.Panel, Wide, 80) { At = new(X, Y), Children = [uiMissionTitle, uiMissionDesc, uiHintButton] },
            tries,
        ];
    }

    /// <summary>Null outside a match.</summary>
    public static InGameSingleMissionUI? Instant { get; private set; }

    /// <summary>Whether the number of tries left takes the place of a clock.</summary>
    public bool CountsTries => On && tries.On;

    public void Show(MissionStageData stage)
    {
        uiMissionTitle.Text = stage.Title;
        uiMissionDesc.Text = stage.Desc;
        // Without a current wave the pattern fails, which hides the button just as nohintpopup
        // does.
        uiHintButton.On = stage.CurrentWave is { nohintpopup: false };
        tries.On = stage.HasTryLimit;
        tries.Count = stage.GetRemainTryCount;
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnStart() => On = MatchHelper.isMissionStage();
}
