/*
 * Builds an emblem that can be clicked and a hidden message card, and switches the emblem on only
 * when the match type is ClubRace. From OnCreated to OnDestroyed it listens for club chat lines.
 * Each line fills the card, switches it on and restarts its fade, and when the fade ends,
 * ChatMsgFinish switches the card off.
 */
namespace Felthaven.Game.Hud.Races;

/// <summary>
/// The emblem of the player's club, beside the table during a club race. It opens the club's chat, and new messages appear below it.
/// </summary>
public sealed partial class InGameClubUI : Pressable
{
    const float MessageTime = 3f;

    readonly Sprite mark = new("", 44, 44) { Name = "ClubMark" };
    readonly Label text = new("", TextStyles.Label.OnChalk())
    {
        Name = "MsgText",
        Sizing = TextSizing.Shrink,
        Size = (280, 26),
    };
    readonly Slab message;

    public InGameClubUI()
    {
        Name = "InGameClubUI";
        Size = (56, 56);
        Clicked = ReferenceManager.ShowClubChat;
        message = new Slab(Planes.Notice, 304, 40)
        {
            Name = "ClubMsg",
            On = false,
            At = new(180f, -50f),
            With =
            [
                new AlphaTween { From = 1f, To = 0f, Delay = MessageTime, Duration = 0.14f, WhenFinished = ChatMsgFinish, Enabled = false },
            ],
            Children = [text],
        };
        Children = [mark, message];
    }

    protected override void OnCreated()
    {
        On = GlobalGameData.Instant.matchType == MatchType.ClubRace;
        mark.Picture = SpriteNames.ClubEmblemSprite(MyClubMenuModel.Instant.MyClubData.Emblem);
        Listen();
    }

    protected override void OnDestroyed() => StopListening();

    [Hears(nameof(ReferenceManager.ClubChatLine))]
    void ShowChatMsg(GuildChatMessageStruct line)
    {
        // Listening starts in every type of match, so lines that come while the emblem is off must
        // be dropped here.
        if (!On) return;
        text.Text = $"{line.nickName}: {line.msg}";
        message.On = true;
        // A line that comes while an older one is shown starts the wait of 3 seconds again, so the
        // newer text gets its full time.
        message.Object.RestartTweens();
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Icon, Area, Colour);

    void ChatMsgFinish() => message.On = false;
}
