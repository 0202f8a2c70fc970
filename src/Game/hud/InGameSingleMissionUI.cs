using System.Globalization;
using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Hud;

/// <summary>Where an opponent would sit stands what a mission stage asks for, and between the players how many tries are left.</summary>
public sealed class InGameSingleMissionUI : Component
{
    const float X = 332f, Y = 308f, TextX = -166f;
    const int Wide = 376, TextWide = 262;

    readonly Label uiMissionTitle = new("", Letters.Money) { Name = "MissionTitle", Pivot = Pivot.Left, At = new(TextX, 20f), Sizing = TextSizing.Shrink, Size = (TextWide, 24) };
    readonly Label uiMissionDesc = new("", Letters.Caption) { Name = "MissionDesc", Pivot = Pivot.Left, At = new(TextX, -12f), Sizing = TextSizing.Shrink, Size = (TextWide, 38) };
    readonly IconButton uiHintButton = new("icon_help") { Name = "HintButton", At = new(150f, 0f), Clicked = ReferenceManager.ShowHintPopup };
    readonly Sprite uiRemainTryCount = new("", 40, 51) { Name = "RemainTryCount", At = new(0f, 14f) };
    readonly SceneObject objRemainTryCount;

    public InGameSingleMissionUI()
    {
        Name = "InGameSingleMissionUI";
        Children =
        [
            new Slab(Planes.Panel, Wide, 80) { At = new(X, Y), Children = [uiMissionTitle, uiMissionDesc, uiHintButton] },
            objRemainTryCount = new SceneObject("RemainTries")
            {
                Position = new Vector3(0f, Y, 0f),
                On = false,
                Children = [uiRemainTryCount, new Label("", Letters.Caption) { Key = Say.TriesLeft, At = new(0f, -24f) }],
            },
        ];
    }

    /// <summary>None outside a match.</summary>
    public static InGameSingleMissionUI? Instant { get; private set; }

    /// <summary>They stand where a clock could.</summary>
    public bool CountsTries => On && objRemainTryCount.On;

    public void Show(MissionStageData stage)
    {
        const int Most = 99;
        uiMissionTitle.Text = stage.Title;
        uiMissionDesc.Text = stage.Desc;
        uiHintButton.On = stage.CurrentWave is { nohintpopup: false };
        objRemainTryCount.On = stage.HasTryLimit;
        uiRemainTryCount.Picture = "InGame_Combo_" + Math.Clamp(stage.GetRemainTryCount, 0, Most).ToString(CultureInfo.InvariantCulture);
        uiRemainTryCount.Width = stage.GetRemainTryCount > 9 ? 62 : 40;
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnStart() => On = MatchHelper.isMissionStage();
}
