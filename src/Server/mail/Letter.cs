using Felthaven.Server.Goods;

namespace Felthaven.Server.Mail;

/// <summary>A mail, and what is in it.</summary>
public sealed class Letter
{
    public long Serial { get; set; }

    /// <summary>The sender's serial; 0 for mail from the game itself.</summary>
    public long From { get; set; }

    /// <summary>The message itself, or an @ and the key of a text.</summary>
    public string Text { get; set; } = "";

    /// <summary>When the mail expires, in seconds as messages carry them.</summary>
    public long Ends { get; set; }

    /// <summary>Null if the mail brings a <see cref="Coupon"/> instead.</summary>
    public Item? Gift { get; set; }

    /// <summary>Row of the shop whose box the player may open; 0 for none.</summary>
    public int Coupon { get; set; }

    /// <summary>What the coupon's box held, once it is open.</summary>
    public List<Item> Drawn { get; set; } = [];

    /// <summary>What the mail brings. Messages about mail number the types of items in a way of their own.</summary>
    internal (int Type, int Index, int First, int Second) Contents => Gift switch
    {
        null => (8, Coupon, 1, 0),
        { Kind: ItemKind.Money } => (1, Gift.Index, Gift.Amount, 0),
        { Kind: ItemKind.Cue } => (2, Gift.Index, Gift.Parameters.First, Gift.Parameters.Second),
        { Kind: ItemKind.CuePiece } => (5, Gift.Index, Gift.Amount, 0),
        { Kind: ItemKind.Material } => (6, Gift.Index, Gift.Amount, 0),
        _ => (7, Gift.Index, Gift.Grade, Gift.Amount),
    };
}
