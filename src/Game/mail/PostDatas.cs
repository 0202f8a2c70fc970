namespace Felthaven.Game.Mail;

/// <summary>A mail in the player's mailbox.</summary>
public sealed class PostDatas
{
    public required long PostSerial { get; init; }

    /// <summary>0 for mail from the game itself, and for a sender whose account is deleted.</summary>
    public required long FromSerial { get; init; }

    public required string FromNickname { get; init; }
    public required string FromProfileImageUrl { get; init; }

    /// <summary>An @ and the key of a text, or several of these. Only a developer's mail may have plain words.</summary>
    public required string Message { get; init; }

    public required int Grade { get; init; }
    public required int Lvl { get; init; }

    /// <summary>Together with <see cref="ItemIndex"/>, this says what gift is in the mail.</summary>
    public required int PostType { get; init; }

    public required int ItemIndex { get; init; }
    public required int ItemAmount { get; init; }

    /// <summary>Seconds until the mail is deleted.</summary>
    public required long RemainTime { get => field - ServerTime.CurrentTime; init => field = value + ServerTime.CurrentTime; }

    /// <summary>Whether the gift is a box of characters.</summary>
    public required bool GachaTypeIsCharacter { get; init; }

    /// <summary>Whether the player has collected the gift.</summary>
    public bool Received { get; set; }

    public ReceiveItemType Kind => ReceivePostMenuModel.PostItemParase(PostType, ItemIndex);

    /// <summary>Whether the gift is a box. Mails with boxes are opened one by one, never all at once.</summary>
    public bool IsBox => Kind == ReceiveItemType.GACHA;

    /// <summary>The message in the player's language.</summary>
    public string Text => Texts.Translate(Message);
}
