/*
 * Gives saved values their keys as constants, so that the code that writes a value and the code
 * that reads it agree. Changing a text here would orphan whatever was saved under it.
 */
namespace Felthaven.Game.Ui.Names;

/// <summary>Keys under which the game saves settings and other things to remember.</summary>
public static partial class UIDefine
{
    public const string MessageIndex = "MessageOrderIndex";
    public const string MessageHidden = "MessageOrderHidden";
    public const string ToggleOptionStates = "ToggleStates";
    public const string CueSensitivityState = "CueSensitivityState";
    public const string NotifcationUpdateID = "NotifcationUpdateID";
    public const string likeSaveClipTime = "likeSaveClipTime";
    public const string likeSaveClipSerial = "likeSaveClipSerial";
    public const string GuideStraightRewardCheck = "GuideStraightRewardCheck";
}
