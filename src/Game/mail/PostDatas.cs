namespace Felthaven.Game.Mail;

/// <summary>A mail.</summary>
public sealed class PostDatas
{
    public required long PostSerial { get; init; }

    /// <summary>0 when no player has sent it.</summary>
    public required long FromSerial { get; init; }

    public required string FromNickname { get; init; }
    public required string FromProfileImageUrl { get; init; }

    /// <summary>The text, or its key after an @.</summary>
    public required string Message { get; init; }

    public required int Grade { get; init; }
    public required int Lvl { get; init; }

    /// <summary>With <see cref="ItemIndex"/> it tells what the mail brings.</summary>
    public required int PostType { get; init; }

    public required int ItemIndex { get; init; }
    public required int ItemAmount { get; init; }

    /// <summary>Seconds until it is thrown away.</summary>
    public required long RemainTime { get; init; }

    /// <summary>It brings a box of characters.</summary>
    public required bool GachaTypeIsCharacter { get; init; }

    /// <summary>The player has taken what was in it.</summary>
    public bool Received { get; set; }

    public ReceiveItemType Kind => ReceivePostMenuModel.PostItemParase(PostType, ItemIndex);

    /// <summary>It is opened by itself.</summary>
    public bool IsBox => Kind == ReceiveItemType.GACHA;

    /// <summary>The message in the player's language.</summary>
    public string Text => Texts.Told(Message);
}
