namespace Felthaven.Game.Ui.Names;

/// <summary>Names under which the game remembers things.</summary>
public static partial class UIDefine
{
    public const string MessageIndex = "MessageOrderIndex";
    public const string MessageHidden = "MessageOrderHidden";
    public const string SliderOptionStates = "SliderStates";
    public const string ToggleOptionStates = "ToggleStates";
    public const string CueSensitivityState = "CueSensitivityState";
    public const string NotifcationUpdateID = "NotifcationUpdateID";
    public const string likeSaveClipTime = "likeSaveClipTime";
    public const string likeSaveClipSerial = "likeSaveClipSerial";
    public const string GuideStraightRewardCheck = "GuideStraightRewardCheck";
}
