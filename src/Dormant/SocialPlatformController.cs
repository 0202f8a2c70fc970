// Dormant until the game can use a social network on a desktop.
namespace Felthaven.Game.Dormant;

/// <summary>Actions for a menu's share buttons: one for stories, one for messages, and one that is left to the menu.</summary>
/// <param name="pressed">Called at every press, whichever the button.</param>
public sealed class SocialPlatformController(Action pressed)
{
    public void ShareStory(FacebookPlatform.PostType messageType) => Share(ReferenceManager.ShowKakaoStorySharePopup, messageType);

    public void ShareMessage(FacebookPlatform.PostType messageType) => Share(ReferenceManager.ShowKakaotalkSharePopup, messageType);

    public void ShareElsewhere() => pressed();

    void Share(Action<FacebookPlatform.PostType> open, FacebookPlatform.PostType messageType)
    {
        pressed();
        open(messageType);
    }
}
