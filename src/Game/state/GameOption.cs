/*
 * Holds the options as plain mutable fields, which are false or 0 in a new object until other code
 * fills them.
 */
namespace Felthaven.Game.State;

/// <summary>The player's choices in the options menu.</summary>
public sealed class GameOption
{
    public bool SoundOn;
    public int CueSensitivity;
    public bool VibrationOn;
    public bool PowerBarLeft;
    public bool PowerBarVertical;
    public bool PushNotificationOn;
    public bool AutoRotationOn;
    public bool ChatMessageOff;
    public bool GameFriendAddOn;
    public bool FriendMatchAll;
    public bool BGSoundOn;
}
