// Dormant until a desktop has a social network.
namespace Felthaven.Game.Dormant;

/// <summary>What a menu's row of share buttons does: one for stories, one for messages, and one that only its menu knows.</summary>
/// <param name="pressed">Runs with every press.</param>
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
